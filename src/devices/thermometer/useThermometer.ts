import { useSyncExternalStore } from 'react';
import { useStore } from 'react-redux';
import type { TBluetoothConnectionState } from '../reducer';
import { ThermometerManager } from './ThermometerManager';

/** One for each store: it keeps its thermometer for all screens, and begins with the first that asks. */
const managers = new WeakMap<object, ThermometerManager>();

/** Finds, connects and reads thermometers. */
export function useThermometerManager() {
  const store = useStore<{ bluetoothConnection: TBluetoothConnectionState }>();
  const manager = managers.get(store) ?? new ThermometerManager(store);
  managers.set(store, manager);
  return manager;
}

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
