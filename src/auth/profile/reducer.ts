/*
 * Holds the signed-in user's profile as one flat record, where the back end's data lies beside
 * what the app notes itself: the shift, the store, the picked brand and the units. Profile
 * payloads are merged over the record, so the app's own notes outlive a refresh. A cleaned profile
 * or a failed sign-in puts the initial state back, units included.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { authFail, cleanProfile } from '@/auth/session/actions';
import {
  assignShift,
  assignShiftFail,
  assignShiftSuccess,
  joinShift,
} from '@/features/ShiftSelection/actions';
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

const forgetJoining = (state: TUserProfile) => {
  state.isJoinedToShift = false;
};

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
    // The next launch trusts the stored shift unchecked only after a join that has succeeded.
    .addCase(assignShift, forgetJoining)
    .addCase(assignShiftFail, forgetJoining)
    .addCase(assignShiftSuccess, (state, { payload: { shift, removeUserStores = true } }) => {
      // A payload without the flag drops both lists, and just an explicit false keeps them. The
      // chosen store can still be found by its id afterwards, because selectUserStoreById looks at
      // assignedStore first.
      if (removeUserStores) {
        delete state.stores;
        delete state.franchiseeStores;
      }
      state.assignedShift = shift;
      state.assignedStore = shift.store;
    })
    .addCase(cleanUserSessionData, (state, { payload }) => {
      delete state.assignedShift;
      delete state.assignedStore;
      // A shift's end doesn't take what an area coach has chosen.
      if (!payload?.keepVendorTool) delete state.selectedBrand;
      delete state.selectedBrandManagerApp;
      state.isJoinedToShift = false;
    })
    .addMatcher(isAnyOf(setProfile, setVelmoraProfile, updateProfile), (state, { payload }) => {
      // The merge is shallow: a key that the payload lacks keeps its old value, and one that it
      // has is replaced whole. A profile fetched without stores thus leaves assignedShift and
      // selectedBrand alone, while a new stores list takes the place of the old one.
      Object.assign(state, payload);
    })
    .addMatcher(isAnyOf(cleanProfile, authFail), () => profileInitialState),
);
