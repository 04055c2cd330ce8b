import { createReducer } from '@reduxjs/toolkit';
import { mergeWithStore } from '@/utils/lists';
import { fetchStoreSuccess, storeFeaturesFetched } from './actions';
import type { TStoresState } from './types';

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
