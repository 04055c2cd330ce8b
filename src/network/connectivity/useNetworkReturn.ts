import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { timeForOthers } from './others';
import { selectIsNetworkConnected } from './selectors';

/**
 * Calls `onReturn` each time the network comes back: at once where the user waits for it, and somewhat later
 * where something is only out of date. A screen that nobody looks at waits until it is opened.
 */
export function useNetworkReturn(onReturn: () => void, isWaiting = true) {
  const isOnline = useSelector(selectIsNetworkConnected);
  const screen = use(NavigationContext);
  const isDue = useRef(false);
  const tellReturn = useEffectEvent(() => {
    if (!isDue.current || screen?.isFocused() === false) return;
    isDue.current = false;
    onReturn();
  });
  const tellInTime = useEffectEvent(() => {
    if (!isWaiting) return setTimeout(tellReturn, timeForOthers());
    tellReturn();
  });
  useEffect(() => {
    if (!isOnline) {
      isDue.current = true;
      return;
    }
    const timer = tellInTime();
    const stopListening = screen?.addListener('focus', tellReturn);
    return () => {
      clearTimeout(timer);
      stopListening?.();
    };
  }, [isOnline, screen]);
}
