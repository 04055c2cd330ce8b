import type { TStoreEquipment, TStoreIotDevice } from './types';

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
  storeIotDevices: (equipment.storeIotDevices ?? []).filter(({ order = 0 }) => order <= quantity),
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
