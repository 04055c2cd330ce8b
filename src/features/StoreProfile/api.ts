import { answerOf, done, foundOr, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { type TAssetsBody, toAssetFlags } from './assetsRecord';
import {
  configRoutine,
  serverAssets,
  serverTimezone,
  storeEquipments,
  storeIotDevice,
  storeSchedule,
  type TStoreEquipments,
  type TStoreSchedule,
  type TStoreTimezone,
} from './types';

/** A restaurant's weekly hours; none as long as nobody has entered any. */
export const getStoreSchedule = (storeId: number) =>
  foundOr({}, answerOf(storeSchedule, networkManager.get(pathOf`stores/${storeId}/schedule`)));

/** Saves the given days and answers with the whole week. */
export const patchStoreSchedule = (storeId: number, schedule: TStoreSchedule) =>
  answerOf(storeSchedule, networkManager.patch(pathOf`stores/${storeId}/schedule`, schedule));

const equipmentPath = (storeId: number, withSensors: boolean) =>
  withSensors ? pathOf`/v2/stores/${storeId}/equipment` : pathOf`stores/${storeId}/equipment`;

export const getEquipment = (storeId: number, withSensors = false) =>
  answerOf(storeEquipments, networkManager.get(equipmentPath(storeId, withSensors)));

export const putEquipment = (storeId: number, equipments: TStoreEquipments, withSensors = false) =>
  answerOf(
    storeEquipments,
    networkManager.put(equipmentPath(storeId, withSensors), Object.values(equipments)),
  );

/** What a restaurant has, as flags; nothing is on as long as nobody has entered anything. */
export const getStoreAssets = async (storeId: number) =>
  toAssetFlags(
    await foundOr(
      {},
      answerOf(serverAssets, networkManager.get(pathOf`/stores/${storeId}/assets`)),
    ),
  );

export const putStoreAssets = (storeId: number, assets: TAssetsBody, withSensors = false) =>
  answerOf(
    done,
    networkManager.put(
      withSensors ? pathOf`v2/stores/${storeId}/assets` : pathOf`stores/${storeId}/assets`,
      assets,
    ),
  );

export const getStoreTimezones = (storeId: number) =>
  foundOr(
    { name: null },
    answerOf(serverTimezone, networkManager.get(pathOf`stores/${storeId}/timezone`)),
  );

export const putStoreTimezone = (storeId: number, timezone: TStoreTimezone) =>
  answerOf(done, networkManager.put(pathOf`stores/${storeId}/timezone`, timezone));

/** The restaurant's sensors, those that units carry and those that are free. */
export const getIotDevices = (storeId: number) =>
  answerOf(listOf(storeIotDevice), networkManager.get(pathOf`/v1/stores/${storeId}/iot-devices`));

/** How often a restaurant's routines come round, by the clock of its time zone. */
export const getConfigRoutines = (storeId: number, storeTimeZone?: TStoreTimezone | null) =>
  answerOf(
    listOf(configRoutine),
    networkManager.get('/v1/checklists/schedules', { storeTimeZone, storeId }),
  );
