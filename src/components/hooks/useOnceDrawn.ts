import { useCallback, useLayoutEffect, useReducer, useRef } from 'react';

/**
 * For presses that end something, such as "Save" or the way back: they act once all that came before them is
 * drawn, as `handler` is by then. A busy phone tells what was typed and the next press in one go, and draws
 * only after that: at once, a form would be saved or left as it was drawn last. Of several presses in one go
 * the last one acts.
 */
export function useOnceDrawn<Args extends unknown[]>(
  handler: ((...args: Args) => unknown) | undefined,
) {
  const latest = useRef(handler);
  const pressed = useRef<Args>(undefined);
  const [, draw] = useReducer((turn: number) => turn + 1, 0);
  useLayoutEffect(() => {
    latest.current = handler;
    const args = pressed.current;
    pressed.current = undefined;
    // A form that was just drawn tells its screen first that something is unsaved.
    if (args) void Promise.resolve().then(() => latest.current?.(...args));
  });
  return useCallback((...args: Args) => {
    pressed.current = args;
    draw();
  }, []);
}
