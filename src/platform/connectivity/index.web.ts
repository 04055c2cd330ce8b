/*
 * Answers questions about the connection from `navigator.onLine` and the window's online and
 * offline events, and asks the back end by `ping` where having a network proves too little.
 */
import { useSyncExternalStore } from 'react';
import type * as native from './index';
import { forgetAnswers, ping } from './ping';

export { followRequest, setPingAddress } from './ping';

export const checkConnection: typeof native.checkConnection = async () =>
  navigator.onLine && (await ping());

export const subscribeToNetworkChanges: typeof native.subscribeToNetworkChanges = (listener) => {
  const change = () => {
    // Comes first, so that a check started by the listener asks anew instead of relying on an
    // answer from before the change.
    forgetAnswers();
    listener();
  };
  window.addEventListener('online', change);
  window.addEventListener('offline', change);
  return () => {
    window.removeEventListener('online', change);
    window.removeEventListener('offline', change);
  };
};

/** A browser says only whether there is a network, not which. */
export const useConnectionType: typeof native.useConnectionType = () =>
  useSyncExternalStore(subscribeToNetworkChanges, () => (navigator.onLine ? undefined : 'none'));
