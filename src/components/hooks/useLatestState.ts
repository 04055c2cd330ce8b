import { type SetStateAction, useCallback, useRef } from 'react';
import { useKeptState } from './useKeptState';

/**
 * State for handlers that go by what was set last: `getValue` knows it before it is drawn. A phone hands
 * on all touches and texts that waited for a busy thread at once, and draws only after the last of them.
 * With a name it outlives its screen when Android makes that anew (see `useKeptState`).
 */
export function useLatestState<Value>(initial: Value | (() => Value), name?: string) {
  const [value, draw] = useKeptState(name, initial);
  const latest = useRef(value);
  const setValue = useCallback(
    (next: SetStateAction<Value>) => {
      latest.current = next instanceof Function ? next(latest.current) : next;
      draw(() => latest.current);
    },
    [draw],
  );
  const getValue = useCallback(() => latest.current, []);
  return [value, setValue, getValue] as const;
}
