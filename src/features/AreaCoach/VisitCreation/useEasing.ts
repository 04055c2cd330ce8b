import { useCallback, useEffect, useRef, useState } from 'react';
import { SEC_IN_MS } from '@/utils/time';

/** Where something is after the time `t` that goes by `c` in the time `d`, from `b` on. */
export const easeLinear = (t: number, b: number, c: number, d: number) => (c * t) / d + b;

const STEPS = 100;

/** A number that rises evenly, for something of which nobody knows how far it is. */
export function useEasing({ duration = 10_000, min = 0, max = 100 }) {
  const [value, setValue] = useState(min);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const completeEasing = useCallback(() => clearInterval(timer.current), []);

  useEffect(() => {
    const step = Math.ceil(duration / STEPS);
    let elapsed = 0;
    timer.current = setInterval(() => {
      elapsed += step;
      const next = Math.ceil(easeLinear(elapsed / SEC_IN_MS, min, max, duration / SEC_IN_MS));
      if (next > max) completeEasing();
      setValue(Math.min(next, max));
    }, step);
    return completeEasing;
  }, [duration, min, max, completeEasing]);

  return { value, completeEasing };
}
