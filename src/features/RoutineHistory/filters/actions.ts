/*
 * Defines the actions of the history's filters: two request families, for routine types and for
 * restaurants, and two plain actions that accept or clear a selection. The short names below are
 * the same creators as in `typesFetch` and `storesFetch`, so either form can be dispatched or
 * matched.
 */
import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import type { THistoryScope } from '../types';
import type { TAcceptedFilters, TFilterStore, TTypeFilter } from './types';

const DOMAIN = 'Filters';

export const typesFetch = makeApiActions<
  undefined,
  { availableTypeFilters: TTypeFilter[] },
  unknown,
  { storeId?: number }
>('FETCH_HISTORY_FILTERS', DOMAIN);
export const fetchHistoryFilters = typesFetch.request;
export const fetchHistoryFiltersSuccess = typesFetch.success;
export const fetchHistoryFiltersFail = typesFetch.fail;
/**
 * Read from the creator itself, so the string can't drift from what is dispatched.
 */
export const FETCH_HISTORY_FILTERS = typesFetch.request.type;

export const storesFetch = makeApiActions<
  Record<string, string | number | undefined>,
  { availableAllStores: TFilterStore[] }
>('FETCH_ALL_STORES', DOMAIN);
export const fetchAllStores = storesFetch.request;
export const fetchAllStoresSuccess = storesFetch.success;
export const fetchAllStoresFail = storesFetch.fail;
export const FETCH_ALL_STORES = storesFetch.request.type;

/**
 * The domain becomes a suffix: 'ACCEPT_SELECTED_FILTERS@Filters'.
 */
export const ACCEPT_SELECTED_FILTERS = `ACCEPT_SELECTED_FILTERS@${DOMAIN}`;
/** Search the history with these filters. */
export const acceptSelectedFilters = createAction(
  ACCEPT_SELECTED_FILTERS,
  (payload: TAcceptedFilters, meta: THistoryScope) => ({ payload, meta }),
);

export const CLEAR_SELECTED_FILTERS = `CLEAR_SELECTED_FILTERS@${DOMAIN}`;
/**
 * Unlike accepting, clearing has no prepare function and so carries no scope in `meta`.
 */
export const clearSelectedFilters = createAction(CLEAR_SELECTED_FILTERS);
