import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { validateShift } from '@/auth/launch/actions';
import { LoadFailed } from '@/components/status/LoadFailed';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { translate } from '@/i18n/translate';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';

/**
 * For a shift manager of whom nobody could say whether they lead a shift. To choose one, as if they
 * didn't, could take it from themselves. Another try leads on, or here anew.
 */
export function UnknownShift() {
  const dispatch = useDispatch();
  const [isAsking, setIsAsking] = useState(false);
  const ask = () => {
    if (isAsking) return;
    setIsAsking(true);
    dispatch(validateShift());
  };
  useNetworkReturn(ask);
  return isAsking ? (
    <LoadingScreen />
  ) : (
    <LoadFailed title={translate('mobile.shiftSelection.unknownShift')} onRetry={ask} />
  );
}
