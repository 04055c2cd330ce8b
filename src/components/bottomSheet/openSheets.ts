import { useEffect, useEffectEvent } from 'react';

const closings = new Set<() => void>();

/** For what leads the user away from outside the screen: a sheet would cover the next one, too. */
export function closeSheets() {
  for (const close of [...closings]) close();
}

/** Has `closeSheets` close a sheet while it is open. */
export function useClosing(isOpen: boolean, close: () => void) {
  const closeNow = useEffectEvent(close);
  useEffect(() => {
    if (!isOpen) return;
    const closing = () => closeNow();
    closings.add(closing);
    return () => void closings.delete(closing);
  }, [isOpen]);
}
