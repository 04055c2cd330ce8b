import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';

/**
 * Whether there is a network, for a screen that is taken away without one. While nobody looks at it, it
 * stays as it is: made anew when the network returns, all hidden screens would ask for all they show.
 */
export function useIsOnline() {
  const isOnline = useSelector(selectIsNetworkConnected);
  const [shown, setShown] = useState(isOnline);
  if (useIsFocused() && shown !== isOnline) setShown(isOnline);
  return shown;
}
