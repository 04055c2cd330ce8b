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

/** The thermometers near by, the one in use, and what can be done with them. */
export function useMFTBluetooth() {
  const manager = use(MFTProviderContext);
  const { scan, connect, disconnect } = manager;
  return {
    ...useSyncExternalStore(manager.subscribe, manager.getState, manager.getState),
    scan,
    connect,
    disconnect,
  };
}

/** The thermometer that can be read now. Draws again only when that changes. */
export function useConnectedThermometer() {
  const { subscribe, getState } = use(MFTProviderContext);
  const read = () => {
    const { phase, device } = getState().link;
    return phase === 'connected' ? device : undefined;
  };
  return useSyncExternalStore(subscribe, read, read);
}
