import { useDebouncedCallback } from 'use-debounce';
import { useLastWord } from './useLastWord';

/**
 * Passes a change on at once and, of those that follow within `wait` ms, the last one. None that
 * counts is lost: in the browser a press takes the focus from a field before it arrives, so that
 * what the field says on leaving and what the button says come together.
 */
export function useThrottledChange<Args extends unknown[]>(
  send: (...args: Args) => void,
  wait: number,
) {
  const change = useDebouncedCallback(send, wait, {
    leading: true,
    trailing: true,
    flushOnExit: true,
  });
  useLastWord(() => change.flush());
  return change;
}
