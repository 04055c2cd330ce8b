import { useCallback, useLayoutEffect, useRef } from 'react';

/**
 * For presses that end something, such as "Save" or the way back: they act a moment later, as `handler` is
 * by then. A busy phone tells what was typed and the next press in one go, and draws only after that: at
 * once, a form would be saved or left as it was drawn last.
 */
export function useOnceDrawn<Args extends unknown[]>(
  handler: ((...args: Args) => unknown) | undefined,
) {
  const latest = useRef(handler);
  useLayoutEffect(() => {
    latest.current = handler;
  });
  return useCallback(async (...args: Args) => {
    await null;
    // A test draws a turn later than a device.
    await null;
    latest.current?.(...args);
  }, []);
}
