import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { selectIsNetworkConnected } from './selectors';

/** Calls `onReturn` each time the network comes back. */
export function useNetworkReturn(onReturn: () => void) {
  const isOnline = useSelector(selectIsNetworkConnected);
  const wasOnline = useRef(isOnline);
  const tellReturn = useEffectEvent(onReturn);
  useEffect(() => {
    if (isOnline && !wasOnline.current) tellReturn();
    wasOnline.current = isOnline;
  }, [isOnline]);
}
