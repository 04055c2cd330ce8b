import { TurboModuleRegistry } from 'react-native';
import type { TPushData } from './types';

/** The push service's own package is in builds that name the service's settings. */
const isBuiltIn = TurboModuleRegistry.get('NativeRNFBTurboMessaging') !== null;
const load = () => import('@react-native-firebase/messaging');

/** The device's address at the push service. Without the service's package, Apple's own serves. */
export async function getServiceToken(): Promise<string | undefined> {
  if (!isBuiltIn) return undefined;
  const { getMessaging, getToken } = await load();
  return getToken(getMessaging());
}

/** Tells messages that bring only data: an iPhone tells nobody else of them. Returns the end of it. */
export function hearDataMessages(tell: (data: TPushData) => void): () => void {
  if (!isBuiltIn) return () => {};
  const listening = load().then(({ getMessaging, onMessage }) =>
    onMessage(getMessaging(), ({ notification, data }) => {
      if (!notification && data) tell(data);
    }),
  );
  return () => void listening.then((stop) => stop());
}
