import type { TPermission } from './createPermissions';

export type TBluetoothPermission = Extract<
  TPermission,
  'preciseLocation' | 'bluetoothScan' | 'bluetoothConnect'
>;
type TFacility = Record<'check' | 'ask', () => Promise<{ granted: boolean; canAskAgain: boolean }>>;

const isGranted = async () => ({ granted: true, canAskAgain: false });
const nobodyAsks: TFacility = { check: isGranted, ask: isGranted };

/** The system asks by itself when Bluetooth is first used. */
export const bluetoothFacilities: Record<TBluetoothPermission, TFacility> = {
  preciseLocation: nobodyAsks,
  bluetoothScan: nobodyAsks,
  bluetoothConnect: nobodyAsks,
};
