/*
 * Builds the actions that fetch and save a restaurant's hours, equipment, assets, time zone,
 * sensors and routines. In each set the type arguments run from the request's payload over the
 * result to the meta. Fetches have no payload, so what they are for travels in the meta.
 */
import { createAction } from '@reduxjs/toolkit';
import type { TStoreMeta } from '@/features/stores/types';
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

/**
 * Serves as the domain of the sensor and routine fetches and of the plain action at the end.
 */
const DOMAIN = EReducerBasename.StoreProfile.toUpperCase();

/** The results can be filed for the list of all the user's stores instead of one store. */
export type TFetchMeta = TStoreMeta & { isAllMyOpportunities?: boolean };

export const scheduleFetch = makeApiActions<undefined, TStoreSchedule, unknown, TFetchMeta>(
  'FETCH_STORE_SCHEDULE',
  'StoreSchedule',
);

/** With the record as its user saw it when they began to change it. */
type TSaveMeta<Saved> = TStoreMeta & { seen?: Saved };

/** Saves the days that it carries; the other days stay. */
export const scheduleUpdate = makeApiActions<
  TStoreSchedule,
  TStoreSchedule,
  unknown,
  TSaveMeta<TStoreSchedule>
>('UPDATE_STORE_SCHEDULE', 'StoreSchedule');

/**
 * Results wrap the record under a key, while the update's request carries it bare, so the two
 * payloads can't be swapped.
 */
type TEquipmentResult = { equipments: TStoreEquipments };

export const equipmentFetch = makeApiActions<undefined, TEquipmentResult, unknown, TStoreMeta>(
  'FETCH_EQUIPMENT',
  'Equipment',
);
/**
 * The same action creators under shorter names, not further actions.
 */
export const fetchEquipment = equipmentFetch.request;
export const fetchEquipmentSuccess = equipmentFetch.success;

export const equipmentUpdate = makeApiActions<
  TStoreEquipments,
  TEquipmentResult,
  unknown,
  TSaveMeta<TStoreEquipments>
>('UPDATE_EQUIPMENT', 'Equipment');

export const assetsFetch = makeApiActions<undefined, TStoreAssets, unknown, TStoreMeta>(
  'FETCH_STORE_ASSETS',
  'StoreAssets',
);
export const assetsUpdate = makeApiActions<
  TStoreAssets,
  TStoreAssets,
  unknown,
  TSaveMeta<TStoreAssets>
>('UPDATE_STORE_ASSETS', 'StoreAssets');

/**
 * The name is null where getStoreTimezones falls back to its default.
 */
export const timezonesFetch = makeApiActions<
  undefined,
  { name: string | null },
  unknown,
  TFetchMeta
>('FETCH_STORE_TIMEZONES', 'StoreTimezones');
/**
 * Unlike the other three updates, this one carries no seen record to compare with.
 */
export const timezoneUpdate = makeApiActions<TStoreTimezone, TStoreTimezone, unknown, TStoreMeta>(
  'UPDATE_STORE_TIMEZONE',
  'StoreTimezones',
);

export const sensorsFetch = makeApiActions<undefined, TStoreIotDevice[], unknown, TStoreMeta>(
  'FETCH_STORE_SENSOR_EQUIPMENTS',
  DOMAIN,
);

export const configRoutineFetch = makeApiActions<undefined, TConfigRoutine[], unknown, TStoreMeta>(
  'FETCH_CONFIG_ROUTINE',
  DOMAIN,
);

/**
 * A single action without a request and its outcome; the restaurant's id is in the payload here,
 * not in the meta.
 */
export const setIsEnabledIot = createAction<{ storeId: number; status: boolean }>(
  `SET_ENABLED_IOT@${DOMAIN}`,
);
