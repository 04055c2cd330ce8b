import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/**
 * Runs the handler on the back key while enabled. The handler that was enabled last comes first;
 * it answers true to keep the key from the others.
 */
export function useBackKey(handler: () => boolean, isEnabled = true) {
  const current = useRef(handler);
  useEffect(() => {
    current.current = handler;
  });
  useEffect(() => {
    if (!isEnabled) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => current.current());
    return () => subscription.remove();
  }, [isEnabled]);
}
