/*
 * Keeps one entry per restaurant, filled piece by piece from store, dashboard, shift and feature
 * answers. Each action carries the store's id in its meta, which picks the entry to merge into.
 */
import { createReducer, type Reducer } from '@reduxjs/toolkit';
import { dashboardFetch } from '@/features/Dashboard/actions';
import { opportunitiesReducer } from '@/features/Opportunities/reducer';
import { shiftFetch } from '@/features/ShiftSelection/actions';
import { mergeWithStore } from '@/utils/lists';
import { storeFeaturesFetched, storeFetch } from './actions';
import type { TStoreInfo, TStoresState } from './types';

export const storesInitialState: TStoresState = {};

/** Not every call tells all of a store: what one leaves out stays. */
const addInfo = (state: TStoresState, storeId: number, info: TStoreInfo) =>
  mergeWithStore(state, storeId, { info: { ...state[storeId]?.info, ...info } });

/**
 * A request sets the shift to undefined, so undefined means "not answered yet" while null is an
 * answer: no shift runs. A dashboard without a STORE_PROFILE leaves the state as it is.
 */
const ownReducer = createReducer(storesInitialState, (builder) =>
  builder
    .addCase(storeFetch.success, (state, { payload, meta }) =>
      addInfo(state, meta.storeId, payload),
    )
    .addCase(dashboardFetch.success, (state, { payload, meta }) =>
      payload.STORE_PROFILE ? addInfo(state, meta.storeId, payload.STORE_PROFILE) : state,
    )
    // Each time a shift is to be chosen, what was known of it counts no longer.
    .addCase(shiftFetch.request, (state, { meta }) =>
      mergeWithStore(state, meta.storeId, { shift: undefined }),
    )
    .addCase(shiftFetch.success, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { shift: payload.shift }),
    )
    .addCase(storeFeaturesFetched, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { features: payload }),
    ),
);

/**
 * Both reducers see every action, one after the other: the opportunities are worked out on the
 * state that ownReducer has just returned.
 */
export const storesReducer: Reducer<TStoresState> = (state, action) =>
  opportunitiesReducer(ownReducer(state, action), action);
