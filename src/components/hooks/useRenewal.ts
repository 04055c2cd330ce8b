import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useToday } from './useToday';

/**
 * Calls it when what a screen shows may have aged: the screen comes back to the front, or another day
 * has begun.
 */
export function useRenewal(renew: () => void) {
  const isFocused = useIsFocused();
  const today = useToday();

  const seen = useRef({ isFocused, today });
  const compare = useEffectEvent(() => {
    const { current } = seen;
    seen.current = { isFocused, today };
    if (isFocused && (!current.isFocused || current.today !== today)) renew();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what is compared
  useEffect(() => compare(), [isFocused, today]);
}
