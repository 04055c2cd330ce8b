import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { getDayDate } from '@/utils/dates';
import { MIN_IN_MS } from '@/utils/time';

/**
 * Calls it when what a screen shows may have aged: the screen comes back to the front, or another day
 * has begun. Devices stay on for days.
 */
export function useRenewal(renew: () => void) {
  const isFocused = useIsFocused();
  const [today, setToday] = useState(() => getDayDate());
  useEffect(() => {
    const timer = setInterval(() => setToday(getDayDate()), MIN_IN_MS);
    return () => clearInterval(timer);
  }, []);

  const seen = useRef({ isFocused, today });
  const compare = useEffectEvent(() => {
    const { current } = seen;
    seen.current = { isFocused, today };
    if (isFocused && (!current.isFocused || current.today !== today)) renew();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what is compared
  useEffect(() => compare(), [isFocused, today]);
}
