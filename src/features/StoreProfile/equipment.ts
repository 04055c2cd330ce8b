import { isSame } from '@/utils/records';
import type { TStoreEquipment, TStoreEquipments, TStoreIotDevice } from './types';

/** A restaurant has the equipment (one unit, at first) or doesn't. */
export const tickEquipment = (equipment: TStoreEquipment, isOn: boolean): TStoreEquipment => ({
  ...equipment,
  quantity: isOn ? 1 : 0,
  storeIotDevices: [],
});

/** A unit that goes takes its sensor along. */
export const countEquipment = (equipment: TStoreEquipment, quantity: number): TStoreEquipment => ({
  ...equipment,
  quantity,
  storeIotDevices: (equipment.storeIotDevices ?? []).filter(
    ({ order }) => (order ?? 0) <= quantity,
  ),
});

/** Gives the unit `device.order` another sensor, or none when the device has no id. */
export const assignSensor = (
  equipment: TStoreEquipment,
  device: TStoreIotDevice,
): TStoreEquipment => ({
  ...equipment,
  storeIotDevices: [
    ...(device.deviceId ? [device] : []),
    ...(equipment.storeIotDevices ?? []).filter(({ order }) => order !== device.order),
  ],
});

/** What stands on the sensor or, without a number there, what it is called. */
export const getSensorName = (device?: TStoreIotDevice) =>
  device?.serialNo || device?.displayName || '';

/** By serial number, "2" before "10"; devices without one come last. */
export const sortBySerialNo = (devices: readonly TStoreIotDevice[]) =>
  [...devices].sort((a, b) => {
    if (!a.serialNo || !b.serialNo) return Number(!a.serialNo) - Number(!b.serialNo);
    return a.serialNo.localeCompare(b.serialNo, undefined, { numeric: true });
  });

/** The list as it is now, with what was changed in the copy that this device knew. */
export function rebaseEquipments(
  now: TStoreEquipments,
  known: TStoreEquipments = {},
  edited: TStoreEquipments,
): TStoreEquipments {
  const changed = Object.keys(edited)
    .filter((index) => !isSame(edited[index], known[index]))
    .map((index) => edited[index]);
  const findChanged = ({ item, equipmentId }: TStoreEquipment) =>
    changed.find((one) => one?.item === item && one.equipmentId === equipmentId);
  return Object.fromEntries(
    Object.entries(now).map(([index, equipment]) => [index, findChanged(equipment) ?? equipment]),
  );
}
