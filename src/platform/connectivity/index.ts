import NetInfo from '@react-native-community/netinfo';
import { useEffect, useState } from 'react';
import { forgetAnswers, ping } from './ping';

export { followRequest, setPingAddress } from './ping';

// The package would otherwise ask a server of its own whether there is an internet.
NetInfo.configure({ reachabilityShouldRun: () => false });

/** Whether the back end can be reached now. Never fails. */
export async function checkConnection(): Promise<boolean> {
  const state = await NetInfo.fetch().catch(() => undefined);
  return state?.isConnected !== false && (await ping());
}

/** Tells when the device joins, leaves or changes its network; worth a new check. */
export const subscribeToNetworkChanges = (listener: () => void): (() => void) =>
  NetInfo.addEventListener(() => {
    forgetAnswers();
    listener();
  });

/** The kind of network in use ("wifi", "cellular", "none"), as long as it is known. */
export function useConnectionType(): string | undefined {
  const [type, setType] = useState<string>();
  useEffect(() => NetInfo.addEventListener((state) => setType(state.type)), []);
  return type === 'unknown' ? undefined : type;
}
