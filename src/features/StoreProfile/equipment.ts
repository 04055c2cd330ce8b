import { isSame, keep, rebase } from '@/utils/records';
import type { TStoreEquipment, TStoreEquipments, TStoreIotDevice } from './types';

/** How many units there are: where nobody says it, one. */
export const unitsOf = ({ quantity }: TStoreEquipment) => quantity ?? 1;

/** A restaurant has the equipment (one unit, at first) or doesn't. */
export const tickEquipment = (equipment: TStoreEquipment, isOn: boolean): TStoreEquipment => ({
  ...equipment,
  quantity: isOn ? 1 : 0,
  storeIotDevices: [],
});

/** A unit that goes takes its sensor along. */
export const countEquipment = (
  equipment: TStoreEquipment,
  quantity: TStoreEquipment['quantity'],
): TStoreEquipment => ({
  ...equipment,
  quantity,
  storeIotDevices: (equipment.storeIotDevices ?? []).filter(
    ({ order }) => (order ?? 0) <= (quantity ?? Number.POSITIVE_INFINITY),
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

const toUnits = ({ storeIotDevices }: TStoreEquipment) =>
  Object.fromEntries((storeIotDevices ?? []).map((device) => [device.order ?? 0, device]));

/** What was changed of an item, over what somebody else has changed of it since. */
function rebaseEquipment(now: TStoreEquipment, before?: TStoreEquipment, after?: TStoreEquipment) {
  if (!after || isSame(before, after)) return now;
  if (!before) return after;
  const merged = rebase(now, before, after);
  if (!merged.storeIotDevices) return merged;
  const [known, edited] = [toUnits(before), toUnits(after)];
  const units: Partial<typeof known> = rebase(toUnits(now), known, edited);
  const storeIotDevices = Object.values(units).filter((device) => device !== undefined);
  // Somebody else may have taken away a unit that was given a sensor here.
  const given = Object.keys(edited).filter((order) => !isSame(edited[order], known[order]));
  const last = Math.max(0, ...given.map(Number));
  const isGone = unitsOf(merged) < last;
  return countEquipment({ ...merged, storeIotDevices }, isGone ? last : merged.quantity);
}

const findIn = (list: TStoreEquipments, { item, equipmentId }: TStoreEquipment) =>
  Object.values(list).find((one) => one.item === item && one.equipmentId === equipmentId);

/** The list as it is now, with what was changed in the copy that this device knew. */
export function rebaseEquipments(
  now: TStoreEquipments,
  known: TStoreEquipments = {},
  edited: TStoreEquipments,
): TStoreEquipments {
  const rebased = Object.entries(now).map(([index, equipment]) => [
    index,
    rebaseEquipment(equipment, findIn(known, equipment), findIn(edited, equipment)),
  ]);
  return keep(now, Object.fromEntries(rebased));
}

/** A sensor that two people have given to two units at the same time. */
export function findSharedSensor(equipments: TStoreEquipments) {
  const owners = new Map<string, TStoreEquipment>();
  for (const equipment of Object.values(equipments)) {
    for (const device of equipment.storeIotDevices ?? []) {
      const other = owners.get(device.deviceId);
      if (other) {
        const [one, two] = [other, equipment].map(({ name, item }) => name || item);
        return { sensor: getSensorName(device), one, two };
      }
      owners.set(device.deviceId, equipment);
    }
  }
  return undefined;
}
