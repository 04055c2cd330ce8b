import { createReducer } from '@reduxjs/toolkit';
import { mergeWithStore } from '@/utils/lists';
import { fetchStoreSuccess, storeFeaturesFetched } from './actions';
import type { TStoreEntry } from './types';

/** Restaurants by their ids. */
export type TStoresState = Record<string, TStoreEntry>;

export const storesInitialState: TStoresState = {};

export const storesReducer = createReducer(storesInitialState, (builder) =>
  builder
    .addCase(fetchStoreSuccess, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { info: payload }),
    )
    .addCase(storeFeaturesFetched, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { features: payload }),
    ),
);
