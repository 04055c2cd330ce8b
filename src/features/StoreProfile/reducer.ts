/*
 * Files the answers about stores in one entry per store. An action's meta says which entry is
 * meant, and mergeWithStore receives the state, that key and the part to fill. A load and a save
 * of the same part end in the same field, so what a save yields replaces what was loaded before.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { mergeWithStore } from '@/utils/lists';
import { availableTimezones } from '@/utils/timezones';
import {
  assetsFetch,
  assetsUpdate,
  configRoutineFetch,
  equipmentFetch,
  equipmentUpdate,
  scheduleFetch,
  scheduleUpdate,
  sensorsFetch,
  setIsEnabledIot,
  type TFetchMeta,
  timezonesFetch,
  timezoneUpdate,
} from './actions';
import { ALL_MY_OPPORTUNITIES } from './constants';
import { sortBySerialNo } from './equipment';
import type { TStoreProfileState } from './types';

/**
 * Stores have no entry before their first answer, hence the optional chaining where one is looked
 * up by id.
 */
const storeProfileInitialState: TStoreProfileState = {};

/** The id under which a store's answer is filed. */
const keyOf = ({ storeId, isAllMyOpportunities }: TFetchMeta) =>
  isAllMyOpportunities ? ALL_MY_OPPORTUNITIES : storeId;

/**
 * Redux Toolkit requires the addCase calls to come before addMatcher. A fetched time zone that the
 * list of available ones lacks becomes null, which differs from undefined, a zone that no answer
 * has filled yet. Switching sensors on or off works before any equipment is loaded, too, as
 * spreading undefined adds nothing.
 */
export const storeProfileReducer = createReducer(storeProfileInitialState, (builder) =>
  builder
    .addCase(timezonesFetch.success, (state, { payload, meta }) =>
      mergeWithStore(state, keyOf(meta), {
        timezone: availableTimezones.find(({ name }) => name === payload.name) ?? null,
      }),
    )
    .addCase(timezoneUpdate.success, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { timezone: payload }),
    )
    .addCase(sensorsFetch.success, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { sensors: sortBySerialNo(payload) }),
    )
    .addCase(configRoutineFetch.success, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { configRoutine: payload }),
    )
    .addCase(setIsEnabledIot, (state, { payload: { storeId, status } }) =>
      mergeWithStore(state, storeId, {
        storeEquipments: { ...state[storeId]?.storeEquipments, enabledIot: status },
      }),
    )
    .addMatcher(
      isAnyOf(scheduleFetch.success, scheduleUpdate.success),
      (state, { payload, meta }) => mergeWithStore(state, keyOf(meta), { schedule: payload }),
    )
    .addMatcher(isAnyOf(assetsFetch.success, assetsUpdate.success), (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { assets: payload }),
    )
    .addMatcher(
      isAnyOf(equipmentFetch.success, equipmentUpdate.success),
      (state, { payload, meta }) =>
        mergeWithStore(state, meta.storeId, { storeEquipments: payload }),
    ),
);
