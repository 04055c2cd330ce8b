import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import type { TStoresState } from './types';

type TState = { stores: TStoresState; profile: TUserProfile };

export const selectStores = (state: { stores: TStoresState }) => state.stores;

/** What is kept of the assigned store. */
export const selectStore = createSelector(
  [selectStores, selectAssignedStoreId],
  (stores, storeId) => (storeId === undefined ? undefined : stores[storeId]),
);
export const selectStoreName = (state: TState) => selectStore(state)?.info?.storeName ?? '';
export const selectStoreId = (state: TState) => selectStore(state)?.info?.id;
export const selectRegionId = (state: TState) => selectStore(state)?.info?.regionId;

/** The assigned store's address and, after an empty line, its telephone number. */
export const selectStoreAddress = createSelector([selectStore], (store) => {
  const { storeAddress, storeCity, storeCountry, storeZipCode, storePhone } = store?.info ?? {};
  return [storeAddress, storeCity, storeCountry, storeZipCode, '', storePhone]
    .map((line) => line ?? '')
    .join('\n')
    .replaceAll('"', '');
});

/** The shift that runs in a store that the user may choose; null when none does. */
export const selectStoreShift = (state: { stores: TStoresState }, storeId: number) =>
  state.stores[storeId]?.shift;
