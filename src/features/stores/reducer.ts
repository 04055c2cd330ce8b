import { createReducer } from '@reduxjs/toolkit';
import { shiftFetch } from '@/features/ShiftSelection/actions';
import { mergeWithStore } from '@/utils/lists';
import { storeFeaturesFetched, storeFetch } from './actions';
import type { TStoresState } from './types';

export const storesInitialState: TStoresState = {};

export const storesReducer = createReducer(storesInitialState, (builder) =>
  builder
    .addCase(storeFetch.success, (state, { payload, meta }) =>
      mergeWithStore(state, meta.storeId, { info: payload }),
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
