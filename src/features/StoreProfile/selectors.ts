/*
 * Reads the store profile slice. Each selector goes through `selectStoreProfile`, which picks one
 * store's entry, and then takes a single part of it, so an entry that isn't there gives undefined
 * all the way down instead of throwing. The equipment selectors go a step further: they turn the
 * stored list into a map by `item`, and then into a lookup function.
 */
import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { normalizeArray } from '@/utils/lists';
import type { EWeekDays } from './constants';
import type { TDaySchedule, TStoreEquipments, TStoreProfileState } from './types';

type TState = { storeProfile: TStoreProfileState; profile: TUserProfile };

/**
 * One shared object, so that a missing day gives the same reference on every call and doesn't look
 * like a change to a subscriber. Nothing may write to it.
 */
const noDay: TDaySchedule = {};

// What isn't known yet is undefined. Without a store id, the assigned store is meant.

export function selectStoreProfile(state: TState, storeId = selectAssignedStoreId(state)) {
  // Compared with undefined and not by truthiness, so an id of 0 is still looked up.
  return storeId === undefined ? undefined : state.storeProfile[storeId];
}

/**
 * Passing an undefined `storeId` on still brings in the default of `selectStoreProfile`, as a
 * default parameter applies to an explicit undefined too.
 */
export const selectStoreSchedule = (state: TState, storeId?: number) =>
  selectStoreProfile(state, storeId)?.schedule;
/**
 * A schedule that isn't loaded and a day that the store lacks both come out as `noDay`; a caller
 * that must tell them apart needs `selectStoreSchedule`.
 */
export const selectDaySchedule = (state: TState, storeId: number, weekDay: EWeekDays) =>
  selectStoreSchedule(state, storeId)?.[weekDay] ?? noDay;

/** The store's equipment by its place in the list. */
export const selectEquipments = (state: TState, storeId?: number) =>
  selectStoreProfile(state, storeId)?.storeEquipments?.equipments;
/** The restaurant's equipment by its kind. */
export const selectEquipmentsMapByItem = createSelector(
  [selectEquipments],
  (equipments = {}): Partial<TStoreEquipments> =>
    normalizeArray(Object.values(equipments), { selectId: ({ item }) => item }),
);

/** Finds a store's equipment by its kind. */
export const selectEquipment = createSelector(
  [selectEquipmentsMapByItem],
  (byItem) => (item: string) => byItem[item],
);

export const selectStoreAssets = (state: TState, storeId?: number) =>
  selectStoreProfile(state, storeId)?.assets;
export const selectStoreTimezone = (state: TState, storeId?: number) =>
  selectStoreProfile(state, storeId)?.timezone;
export const selectStoreSensors = (state: TState, storeId?: number) =>
  selectStoreProfile(state, storeId)?.sensors;
export const selectConfigRoutines = (state: TState, storeId?: number) =>
  selectStoreProfile(state, storeId)?.configRoutine;
