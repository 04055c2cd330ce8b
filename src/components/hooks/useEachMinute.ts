import { useEffect, useReducer } from 'react';
import { MIN_IN_MS } from '@/utils/time';

/** Draws the caller anew each minute: what it says of the time isn't so for longer. */
export function useEachMinute() {
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const timer = setInterval(drawAgain, MIN_IN_MS);
    return () => clearInterval(timer);
  }, []);
}
