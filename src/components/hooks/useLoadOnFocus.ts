import { useIsFocused } from '@react-navigation/native';
import { useCallback } from 'react';

/** A `load` for `Loaded` that asks again each time its screen comes to the front. */
export function useLoadOnFocus(load: () => void) {
  const isFocused = useIsFocused();
  return useCallback(() => {
    if (isFocused) load();
  }, [isFocused, load]);
}
