import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { mergeWithStore, normalizeArray } from '@/utils/lists';
import { availableTimezones } from '@/utils/timezones';
import {
  fetchConfigRoutineSuccess,
  fetchEquipmentSuccess,
  fetchSensorEquipmentsSuccess,
  fetchStoreAssetsSuccess,
  fetchStoreScheduleSuccess,
  fetchStoreTimezonesSuccess,
  setIsEnabledIot,
  updateEquipmentSuccess,
  updateStoreAssetsSuccess,
  updateStoreScheduleSuccess,
  updateStoreTimezoneSuccess,
} from './actions';
import type { TStoreProfileState } from './types';

export const storeProfileInitialState: TStoreProfileState = {};

export const storeProfileReducer = createReducer(storeProfileInitialState, (builder) =>
  builder
    .addCase(fetchEquipmentSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, {
        storeEquipments: payload,
        equipmentMapByItem: normalizeArray(Object.values(payload.equipments), {
          selectId: ({ item }) => item,
        }),
      }),
    )
    .addCase(updateEquipmentSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { storeEquipments: payload }),
    )
    .addCase(fetchStoreTimezonesSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, {
        timezone: availableTimezones.find(({ name }) => name === payload.name),
      }),
    )
    .addCase(updateStoreTimezoneSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { timezone: payload }),
    )
    .addCase(fetchSensorEquipmentsSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { sensors: payload }),
    )
    .addCase(fetchConfigRoutineSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { configRoutine: payload }),
    )
    .addCase(setIsEnabledIot, (state, { payload: { storeId, status } }) =>
      mergeWithStore(state, storeId, {
        storeEquipments: { ...state[storeId]?.storeEquipments, enabledIot: status },
      }),
    )
    .addMatcher(
      isAnyOf(fetchStoreScheduleSuccess, updateStoreScheduleSuccess),
      (state, { payload, meta }) => mergeWithStore(state, meta.storeId, { schedule: payload }),
    )
    .addMatcher(
      isAnyOf(fetchStoreAssetsSuccess, updateStoreAssetsSuccess),
      (state, { payload, meta }) => mergeWithStore(state, meta.storeId, { assets: payload }),
    ),
);
