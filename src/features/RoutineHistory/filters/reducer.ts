/*
 * Keeps, for each filter, what is on offer and what the user has accepted. Fetch results fill the
 * available side and leave accepted choices alone, while acceptSelectedFilters does the reverse.
 * Clearing the filters or the user's session puts back the whole initial state, offers and loaded
 * flags included, so the offers have to be fetched again after that.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import {
  acceptSelectedFilters,
  clearSelectedFilters,
  fetchAllStoresFail,
  fetchAllStoresSuccess,
  fetchHistoryFiltersFail,
  fetchHistoryFiltersSuccess,
} from './actions';
import { EFilters } from './constants';
import type { THistoryFilters } from './types';

/**
 * FilterPanel derives its cleared selection from this object, so a change of an accepted default
 * here also changes what "Clear" does.
 */
export const historyFiltersInitialState: THistoryFilters = {
  [EFilters.date]: { accepted: { from: null, to: null } },
  [EFilters.type]: { available: [], accepted: [], isLoaded: false },
  [EFilters.status]: { available: [], accepted: [], isLoaded: false },
  [EFilters.storeName]: { available: [], accepted: [], isLoaded: false },
  [EFilters.duration]: { available: [], accepted: '', isLoaded: false },
};

export const historyFiltersReducer = createReducer(historyFiltersInitialState, (builder) =>
  builder
    .addCase(fetchHistoryFiltersSuccess, (state, { payload }) => {
      state[EFilters.type].available = payload.availableTypeFilters;
      state[EFilters.type].isLoaded = true;
    })
    .addCase(fetchHistoryFiltersFail, (state) => {
      // A failure counts as loaded too: the flag says that a request has ended, not that it
      // succeeded. The offers from before stay in place.
      state[EFilters.type].isLoaded = true;
    })
    .addCase(fetchAllStoresSuccess, (state, { payload }) => {
      state[EFilters.storeName].available = payload.availableAllStores;
      state[EFilters.storeName].isLoaded = true;
    })
    .addCase(fetchAllStoresFail, (state) => {
      state[EFilters.storeName].isLoaded = true;
    })
    .addCase(acceptSelectedFilters, (state, { payload }) => {
      state[EFilters.date].accepted = payload[EFilters.date].accepted;
      state[EFilters.type].accepted = payload[EFilters.type].accepted;
      // A payload may leave out status, store or duration, which resets them to their empty value
      // and does not keep the old choice. Date and type are required.
      state[EFilters.status].accepted = payload[EFilters.status]?.accepted ?? [];
      state[EFilters.storeName].accepted = payload[EFilters.storeName]?.accepted ?? [];
      state[EFilters.duration].accepted = payload[EFilters.duration]?.accepted ?? '';
    })
    .addMatcher(
      isAnyOf(cleanUserSessionData, clearSelectedFilters),
      () => historyFiltersInitialState,
    ),
);
