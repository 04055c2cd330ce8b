import { useSyncExternalStore } from 'react';
import type * as native from './index';
import { ping } from './ping';

export { setPingAddress } from './ping';

export const checkConnection: typeof native.checkConnection = async () =>
  navigator.onLine && (await ping());

export const subscribeToNetworkChanges: typeof native.subscribeToNetworkChanges = (listener) => {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
  return () => {
    window.removeEventListener('online', listener);
    window.removeEventListener('offline', listener);
  };
};

/** A browser says only whether there is a network, not which. */
export const useConnectionType: typeof native.useConnectionType = () =>
  useSyncExternalStore(subscribeToNetworkChanges, () => (navigator.onLine ? undefined : 'none'));
