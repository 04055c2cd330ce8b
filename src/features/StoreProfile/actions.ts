import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type {
  TConfigRoutine,
  TStoreAssets,
  TStoreEquipments,
  TStoreIotDevice,
  TStoreSchedule,
  TStoreTimezone,
} from './types';

const DOMAIN = EReducerBasename.StoreProfile.toUpperCase();

type TStoreMeta = { storeId: number };
/** The results can be filed for the list of all the user's stores instead of one store. */
type TFetchMeta = TStoreMeta & { isAllMyOpportunities?: boolean };

export const scheduleFetch = makeApiActions<undefined, TStoreSchedule, unknown, TFetchMeta>(
  'FETCH_STORE_SCHEDULE',
  'StoreSchedule',
);
export const fetchStoreSchedule = scheduleFetch.request;
export const fetchStoreScheduleSuccess = scheduleFetch.success;
export const fetchStoreScheduleFail = scheduleFetch.fail;

export const scheduleUpdate = makeApiActions<TStoreSchedule, TStoreSchedule, unknown, TStoreMeta>(
  'UPDATE_STORE_SCHEDULE',
  'StoreSchedule',
);
/** Saves the days that it carries; the other days stay. */
export const updateStoreSchedule = scheduleUpdate.request;
export const updateStoreScheduleSuccess = scheduleUpdate.success;
export const updateStoreScheduleFail = scheduleUpdate.fail;

type TEquipmentResult = { equipments: TStoreEquipments };

export const equipmentFetch = makeApiActions<undefined, TEquipmentResult, unknown, TStoreMeta>(
  'FETCH_EQUIPMENT',
  'Equipment',
);
export const fetchEquipment = equipmentFetch.request;
export const fetchEquipmentSuccess = equipmentFetch.success;
export const fetchEquipmentFail = equipmentFetch.fail;

export const equipmentUpdate = makeApiActions<
  TStoreEquipments,
  TEquipmentResult,
  unknown,
  TStoreMeta
>('UPDATE_EQUIPMENT', 'Equipment');
export const updateEquipment = equipmentUpdate.request;
export const updateEquipmentSuccess = equipmentUpdate.success;
export const updateEquipmentFail = equipmentUpdate.fail;

export const assetsFetch = makeApiActions<undefined, TStoreAssets, unknown, TStoreMeta>(
  'FETCH_STORE_ASSETS',
  'StoreAssets',
);
export const fetchStoreAssets = assetsFetch.request;
export const fetchStoreAssetsSuccess = assetsFetch.success;
export const fetchStoreAssetsFail = assetsFetch.fail;

export const assetsUpdate = makeApiActions<TStoreAssets, TStoreAssets, unknown, TStoreMeta>(
  'UPDATE_STORE_ASSETS',
  'StoreAssets',
);
export const updateStoreAssets = assetsUpdate.request;
export const updateStoreAssetsSuccess = assetsUpdate.success;
export const updateStoreAssetsFail = assetsUpdate.fail;

export const timezonesFetch = makeApiActions<
  undefined,
  { name?: string; abbrev?: string },
  unknown,
  TFetchMeta
>('FETCH_STORE_TIMEZONES', 'StoreTimezones');
export const fetchStoreTimezones = timezonesFetch.request;
export const fetchStoreTimezonesSuccess = timezonesFetch.success;
export const fetchStoreTimezonesFail = timezonesFetch.fail;

export const timezoneUpdate = makeApiActions<TStoreTimezone, TStoreTimezone, unknown, TStoreMeta>(
  'UPDATE_STORE_TIMEZONE',
  'StoreTimezones',
);
export const updateStoreTimezone = timezoneUpdate.request;
export const updateStoreTimezoneSuccess = timezoneUpdate.success;
export const updateStoreTimezoneFail = timezoneUpdate.fail;

export const sensorsFetch = makeApiActions<number, TStoreIotDevice[], unknown, TStoreMeta>(
  'FETCH_STORE_SENSOR_EQUIPMENTS',
  DOMAIN,
);
/** Fetches the sensor devices of the store with this id. */
export const fetchSensorEquipments = sensorsFetch.request;
export const fetchSensorEquipmentsSuccess = sensorsFetch.success;
export const fetchSensorEquipmentsFail = sensorsFetch.fail;

export const configRoutineFetch = makeApiActions<undefined, TConfigRoutine[], unknown, TStoreMeta>(
  'FETCH_CONFIG_ROUTINE',
  DOMAIN,
);
/** Fetches how often the assigned store's routines come round. */
export const fetchConfigRoutine = configRoutineFetch.request;
export const fetchConfigRoutineSuccess = configRoutineFetch.success;
export const fetchConfigRoutineFail = configRoutineFetch.fail;

export const setIsEnabledIot = createAction<{ storeId: number; status: boolean }>(
  `SET_ENABLED_IOT@${DOMAIN}`,
);
