import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { authFail, cleanProfile } from '@/auth/session/actions';
import { assignShiftFail, assignShiftSuccess, joinShift } from '@/features/ShiftSelection/actions';
import {
  cleanUserStores,
  setProfile,
  setVelmoraProfile,
  updateOilMetric,
  updateProfile,
  updateSelectedBrand,
  updateTemperatureMetric,
  userStores,
} from './actions';
import { EOilTypeMetric, ETemperatureTypeMetric } from './constants';
import type { TUserProfile } from './types';

export const profileInitialState: TUserProfile = {
  temperatureUnit: ETemperatureTypeMetric.CELSIUS,
  oilUnit: EOilTypeMetric.TPM,
};

/** Not persisted: fetched again when they are needed. */
export const profilePersistenceBlacklists: (keyof TUserProfile)[] = ['stores', 'franchiseeStores'];

export const profileReducer = createReducer(profileInitialState, (builder) =>
  builder
    .addCase(userStores.success, (state, { payload }) => {
      state.stores = payload.stores;
      state.franchiseeStores = payload.franchiseeStores;
    })
    .addCase(cleanUserStores, (state) => {
      state.stores = [];
    })
    .addCase(updateTemperatureMetric, (state, { payload }) => {
      state.temperatureUnit = payload;
    })
    .addCase(updateOilMetric, (state, { payload }) => {
      state.oilUnit = payload;
    })
    .addCase(updateSelectedBrand, (state, { payload }) => {
      if (!payload.isRestaurants) state.selectedBrand = payload.brand;
    })
    .addCase(joinShift, (state) => {
      state.isJoinedToShift = true;
    })
    // A join that failed must not make the next launch trust the stored shift unchecked.
    .addCase(assignShiftFail, (state) => {
      state.isJoinedToShift = false;
    })
    .addCase(assignShiftSuccess, (state, { payload: { shift, removeUserStores = true } }) => {
      if (removeUserStores) {
        delete state.stores;
        delete state.franchiseeStores;
      }
      state.assignedShift = shift;
      state.assignedStore = shift.store;
    })
    .addCase(cleanUserSessionData, (state) => {
      delete state.assignedShift;
      delete state.assignedStore;
      delete state.selectedBrand;
      delete state.selectedBrandManagerApp;
      state.isJoinedToShift = false;
    })
    .addMatcher(isAnyOf(setProfile, setVelmoraProfile, updateProfile), (state, { payload }) => {
      Object.assign(state, payload);
    })
    .addMatcher(isAnyOf(cleanProfile, authFail), () => profileInitialState),
);
