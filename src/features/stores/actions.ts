import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TStoreFeatures, TStoreInfo } from './types';

const DOMAIN = EReducerBasename.Stores.toUpperCase();

export const storeFetch = makeApiActions<undefined, TStoreInfo, unknown, { storeId: number }>(
  'FETCH_STORE',
  DOMAIN,
);

/** Switches the app (features, requests, texts, icons) to the brand of the store with this id. */
export const setSelectedStorePrimaryBrand = createAction<number>(
  `SET_SELECTED_STORE_PRIMARY_BRAND@${DOMAIN}`,
);

/** The switch is over. Where it has failed, everything stays as it was, and this says why. */
export const handledSelectedStorePrimaryBrand = createAction(
  `HANDLED_SELECTED_STORE_PRIMARY_BRAND@${DOMAIN}`,
  (error?: unknown) => ({ payload: error }),
);

/** The content service has said what is on for a store. */
export const storeFeaturesFetched = createAction(
  `STORE_FEATURES_FETCHED@${DOMAIN}`,
  (payload: TStoreFeatures, meta: { storeId: number }) => ({ payload, meta }),
);
