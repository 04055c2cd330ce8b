import { useSelector } from 'react-redux';
import { useIsTransitionOver } from '@/components/hooks/useIsTransitionOver';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { LoadFailed } from '../../components/LoadFailed';
import { selectIsChecklistsFetchingV2 } from '../../lists/selectors';

type TProps = { isLoaded: boolean; onRetry: () => void };

/** Says why a list of routines is empty, unless there just are none. */
export function NoRoutines({ isLoaded, onRetry }: TProps) {
  const isOnline = useSelector(selectIsNetworkConnected);
  const isLoading = useSelector(selectIsChecklistsFetchingV2);
  // At first the request is still to come.
  const isSettled = useIsTransitionOver();
  if (isLoaded) return null;
  if (!isOnline) return <OfflineScreen />;
  return isLoading || !isSettled ? <LoadingScreen /> : <LoadFailed onRetry={onRetry} />;
}
