import { createContext, type ReactNode, use, useState, useSyncExternalStore } from 'react';
import { useStore } from 'react-redux';
import type { TBluetoothConnectionState } from '../reducer';
import { ThermometerManager } from './ThermometerManager';

/** Outside the provider there is one that doesn't remember its thermometer. */
const MFTProviderContext = createContext(new ThermometerManager());

/** Keeps a thermometer for all screens. Mounted once, by the app's root. */
export function MFTProviderProvider({ children }: { children?: ReactNode }) {
  const store = useStore<{ bluetoothConnection: TBluetoothConnectionState }>();
  const [manager] = useState(() => new ThermometerManager(store));
  return <MFTProviderContext value={manager}>{children}</MFTProviderContext>;
}

/** Finds, connects and reads thermometers. */
export const useThermometerManager = () => use(MFTProviderContext);

/** The thermometers near by, and the one in use. */
export function useMFTBluetooth() {
  const { subscribe, getState } = useThermometerManager();
  return useSyncExternalStore(subscribe, getState, getState);
}

/** The thermometer that can be read now. Draws again only when that changes. */
export function useConnectedThermometer() {
  const { subscribe, getState } = useThermometerManager();
  const read = () => {
    const { phase, device } = getState().link;
    return phase === 'connected' ? device : undefined;
  };
  return useSyncExternalStore(subscribe, read, read);
}
