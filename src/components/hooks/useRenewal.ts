import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useToday } from './useToday';

/**
 * Calls it when what a screen shows may have aged: the screen comes back to the front, or another day
 * has begun. What is there shows first, and isn't drawn again for that.
 */
export function useRenewal(renew: () => void) {
  const today = useToday();
  const isNew = useRef(true);
  const renewNow = useEffectEvent(renew);
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: another day calls it, too
    useCallback(() => {
      if (isNew.current) return;
      const timer = setTimeout(() => renewNow());
      return () => clearTimeout(timer);
    }, [today]),
  );
  useEffect(() => {
    isNew.current = false;
  }, []);
}
