import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useToday } from './useToday';

/**
 * Calls it when what a screen shows may have aged: the screen comes back to the front, or another day
 * has begun. Nothing is drawn again for that.
 */
export function useRenewal(renew: () => void) {
  const today = useToday();
  const isNew = useRef(true);
  const renewOld = useEffectEvent(() => {
    if (!isNew.current) renew();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another day calls it, too
  useFocusEffect(useCallback(() => renewOld(), [today]));
  useEffect(() => {
    isNew.current = false;
  }, []);
}
