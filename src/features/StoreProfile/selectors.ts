import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import {
  assetsFetch,
  assetsUpdate,
  equipmentFetch,
  equipmentUpdate,
  scheduleFetch,
  scheduleUpdate,
  timezonesFetch,
  timezoneUpdate,
} from '@/features/StoreProfile/actions';
import { makeSelectIsLoading } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import type { EWeekDays } from './constants';
import type {
  TDaySchedule,
  TStoreEquipment,
  TStoreEquipments,
  TStoreProfileState,
  TStoreTimezone,
} from './types';

type TState = { storeProfile: TStoreProfileState; profile: TUserProfile };
/** Without a store id, the assigned store is meant. */
type TProps = { storeId?: number };

const noDay: TDaySchedule = {};
const noEquipments: TStoreEquipments = {};
const noTimezone: Partial<TStoreTimezone> = {};

export const selectStoreProfileById = (state: TState, props?: TProps) => {
  const storeId = props?.storeId ?? selectAssignedStoreId(state);
  return storeId === undefined ? undefined : state.storeProfile[storeId];
};
export const selectStoreProfile = (state: TState) => selectStoreProfileById(state);

export const selectStoreSchedule = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.schedule;
export const selectStoreScheduleDataByWeekDay = (
  state: TState,
  { weekDay, ...props }: TProps & { weekDay: EWeekDays },
) => selectStoreSchedule(state, props)?.[weekDay] ?? noDay;

/** The store's equipment by its place in the list. */
export const selectEquipments = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.storeEquipments?.equipments ?? noEquipments;
export const selectEquipmentsMapByItem = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.equipmentMapByItem ?? noEquipments;

/** Finds a store's equipment by its kind. */
export const selectEquipment = createSelector([selectEquipments], (equipments) => {
  const byItem = new Map<string, TStoreEquipment>();
  for (const equipment of Object.values(equipments)) {
    if (!byItem.has(equipment.item)) byItem.set(equipment.item, equipment);
  }
  return (item: string) => byItem.get(item);
});

export const selectStoreAssets = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.assets;
export const selectStoreTimezone = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.timezone ?? noTimezone;
export const selectStoreSensors = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.sensors ?? emptyArray;
export const selectConfigRoutine = (state: TState, props?: TProps) =>
  selectStoreProfileById(state, props)?.configRoutine;
/** How often the assigned store's routine of this name comes round. */
export const selectConfigRoutineItem = (state: TState, routineName: string) =>
  selectConfigRoutine(state)?.find(({ name }) => name === routineName);

export const selectIsStoreScheduleFetching = makeSelectIsLoading(scheduleFetch);
export const selectIsStoreScheduleUpdating = makeSelectIsLoading(scheduleUpdate);
export const selectIsEquipmentFetching = makeSelectIsLoading(equipmentFetch);
export const selectIsEquipmentUpdating = makeSelectIsLoading(equipmentUpdate);
export const selectIsStoreAssetsFetching = makeSelectIsLoading(assetsFetch);
export const selectIsStoreAssetsUpdating = makeSelectIsLoading(assetsUpdate);
export const selectIsStoreTimezoneFetching = makeSelectIsLoading(timezonesFetch);
export const selectIsStoreTimezoneUpdating = makeSelectIsLoading(timezoneUpdate);
