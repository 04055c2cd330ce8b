import type {
  TConfigRoutine,
  TStoreAssets,
  TStoreEquipment,
  TStoreEquipments,
  TStoreIotDevice,
  TStoreSchedule,
  TStoreTimezone,
} from '@/features/StoreProfile/types';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import {
  getNewAssetsObject,
  mapAssetsDataFromResponse,
  mapEquipmentToAPI,
  mapEquipmentToData,
  type TServerAssets,
} from './mappers';
import type { TShift, TStoreInfo } from './types';

/** The shift that the signed-in user works in, with its store; an empty answer when none runs. */
export const getCurrentShift = () => networkManager.get<TShift | undefined>('/my-current-shift');

/** The shifts that run in a store now. */
export const getShifts = (storeId: number) =>
  networkManager.get<TShift[] | undefined>(pathOf`stores/${storeId}/shifts`);

/** Makes the signed-in user the leader of a shift. */
export const postShiftAssignments = (storeId: number, shiftId: number) =>
  networkManager.post(pathOf`stores/${storeId}/shift-assignments`, { shiftId });

export const getStore = (storeId: number) =>
  networkManager.get<TStoreInfo>(pathOf`stores/${storeId}`);

export const getStoreSchedule = (storeId: number) =>
  networkManager.get<TStoreSchedule>(pathOf`stores/${storeId}/schedule`);

/** Saves the given days and answers with the whole week. */
export const patchStoreSchedule = (storeId: number, schedule: TStoreSchedule) =>
  networkManager.patch<TStoreSchedule>(pathOf`stores/${storeId}/schedule`, schedule);

const equipmentPath = (storeId: number, withSensors: boolean) =>
  withSensors ? pathOf`/v2/stores/${storeId}/equipment` : pathOf`stores/${storeId}/equipment`;

export async function getEquipment(storeId: number, withSensors = false) {
  const list = await networkManager.get<TStoreEquipment[]>(equipmentPath(storeId, withSensors));
  return { equipments: mapEquipmentToData(list) };
}

export async function putEquipment(
  storeId: number,
  equipments: TStoreEquipments,
  withSensors = false,
) {
  const list = await networkManager.put<TStoreEquipment[]>(
    equipmentPath(storeId, withSensors),
    mapEquipmentToAPI(equipments),
  );
  return { equipments: mapEquipmentToData(list) };
}

export async function getStoreAssets(storeId: number) {
  const assets = await networkManager.get<Partial<TServerAssets>>(
    pathOf`/stores/${storeId}/assets`,
  );
  return mapAssetsDataFromResponse(assets);
}

export const putStoreAssets = (
  storeId: number,
  assets: TStoreAssets,
  isQVR: boolean,
  withSensors = false,
) =>
  networkManager.put(
    withSensors ? pathOf`v2/stores/${storeId}/assets` : pathOf`stores/${storeId}/assets`,
    getNewAssetsObject(assets, isQVR),
  );

export const getStoreTimezones = (storeId: number) =>
  networkManager.get<{ name?: string; abbrev?: string }>(pathOf`stores/${storeId}/timezone`);

export const putStoreTimezone = (storeId: number, timezone: TStoreTimezone) =>
  networkManager.put(pathOf`stores/${storeId}/timezone`, timezone);

export const fetchSensorEquipmentsApi = (storeId: number) =>
  networkManager.get<TStoreIotDevice[]>(pathOf`/v1/stores/${storeId}/iot-devices`);

/** How often a store's routines come round, by the clock of its time zone. */
export const getConfigRoutineApi = (storeId: number, storeTimeZone: Partial<TStoreTimezone>) => {
  const zone = Object.entries(storeTimeZone).map(([field, value]) => [
    `storeTimeZone[${field}]`,
    value,
  ]);
  return networkManager.get<TConfigRoutine[]>('/v1/checklists/schedules', {
    ...Object.fromEntries(zone),
    storeId,
  });
};
