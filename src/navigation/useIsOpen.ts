import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

/**
 * Tells whether the screen is still open, for what comes late. One that slides away is drawn for a moment
 * longer, but the user has left it.
 */
export function useIsOpen() {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isDrawn = useRef(false);
  useEffect(() => {
    isDrawn.current = true;
    return () => {
      isDrawn.current = false;
    };
  }, []);
  return () =>
    isDrawn.current && navigation.getState()?.routes.some((route) => route.key === key) === true;
}
