import { type SetStateAction, useCallback, useRef, useState } from 'react';

/**
 * State for handlers that go by what was set last: `getValue` knows it before it is drawn. A phone hands
 * on all touches and texts that waited for a busy thread at once, and draws only after the last of them.
 */
export function useLatestState<Value>(initial: Value | (() => Value)) {
  const [value, draw] = useState(initial);
  const latest = useRef(value);
  const setValue = useCallback((next: SetStateAction<Value>) => {
    latest.current = next instanceof Function ? next(latest.current) : next;
    draw(() => latest.current);
  }, []);
  const getValue = useCallback(() => latest.current, []);
  return [value, setValue, getValue] as const;
}
