/*
 * Reads the filter state for three uses: what can be offered, what has been accepted, and what a
 * search should ask for. Small selectors pick single fields, and createSelector combines them into
 * objects that stay the same until an input changes. selectAcceptedFilters gathers the choices for
 * the components, while selectHistorySearch turns them into request fields for the saga.
 */
import { createSelector } from '@reduxjs/toolkit';
import { makeSelectIsLoading } from '@/state/loading';
import { LOAD_HISTORY_CHECKLISTS_SIZE } from '../constants';
import { storesFetch, typesFetch } from './actions';
import { EFilters, SHIFT_NOTES_TRANSLATION_KEY } from './constants';
import type { TFilterSelection, THistoryFilters } from './types';

/**
 * Only this slice is required of the state, so a selector can also be run on a small object, as
 * FilterPanel does with the initial state.
 */
type TState = { historyFilters: THistoryFilters };

export const selectHistoryFilters = (state: TState) => state.historyFilters;

// What is on offer

const selectTypes = (state: TState) => state.historyFilters[EFilters.type];
/**
 * Compares the translation key and not the shown name, so the entry is left out in whatever
 * language the name arrives.
 */
export const selectAvailableTypeFilters = createSelector([selectTypes], ({ available }) =>
  available.filter(({ key }) => key !== SHIFT_NOTES_TRANSLATION_KEY),
);
/**
 * Different keys may share a shown name, and the user chooses by name, so repeats are dropped:
 * Opening, Closing, Opening becomes Opening, Closing, in order of first appearance.
 */
export const selectAvailableTypeFiltersNames = createSelector(
  [selectAvailableTypeFilters],
  (filters) => [...new Set(filters.map(({ value }) => value))],
);
/**
 * Also true after a failed fetch, so a true value with an empty list does not prove that there are
 * no types.
 */
export const selectAvailableTypeFiltersIsLoaded = (state: TState) => selectTypes(state).isLoaded;
export const selectIsTypeFiltersFetching = makeSelectIsLoading(typesFetch);

const selectStores = (state: TState) => state.historyFilters[EFilters.storeName];
export const selectAvailableAllStoresFilter = (state: TState) => selectStores(state).available;
export const selectAvailableAllStoresFilterIsLoaded = (state: TState) =>
  selectStores(state).isLoaded;
export const selectIsAllStoresFetching = makeSelectIsLoading(storesFetch);

// What the user has accepted

export const selectAcceptedDateFilters = ({ historyFilters }: TState) =>
  historyFilters[EFilters.date].accepted;
export const selectAcceptedTypeFilters = (state: TState) => selectTypes(state).accepted;
export const selectAcceptedStatusFilters = ({ historyFilters }: TState) =>
  historyFilters[EFilters.status].accepted;
/**
 * These ids are not part of selectHistorySearch. The components send them beside the accepted
 * filters.
 */
export const selectAcceptedStoreIdsFilter = (state: TState) => selectStores(state).accepted;
export const selectAcceptedDurationFilter = ({ historyFilters }: TState) =>
  historyFilters[EFilters.duration].accepted;

/**
 * Memoised because it builds a new object: without that, useSelector would see a changed value
 * after every action and render again.
 */
export const selectAcceptedFilters = createSelector(
  [
    selectAcceptedDateFilters,
    selectAcceptedTypeFilters,
    selectAcceptedStatusFilters,
    selectAcceptedStoreIdsFilter,
    selectAcceptedDurationFilter,
  ],
  (dates, types, statuses, storeIds, duration): TFilterSelection => ({
    [EFilters.date]: { accepted: dates },
    [EFilters.type]: { accepted: types },
    [EFilters.status]: { accepted: statuses },
    [EFilters.storeName]: { accepted: storeIds },
    [EFilters.duration]: { accepted: duration },
  }),
);

export function isFilterSet(filter: EFilters, filters: TFilterSelection) {
  // One length check serves lists and the duration string alike: [] and '' have length 0 and are
  // unset, while 'asc' has length 3 and is set.
  if (filter !== EFilters.date) return filters[filter].accepted.length > 0;
  // One end is enough to count as set. Null, undefined and an empty string all count as no date.
  const { from, to } = filters[filter].accepted;
  return Boolean(from || to);
}

/** Whether the list leaves out what there may be. Its order leaves out nothing. */
export const selectIsHistoryNarrowed = createSelector([selectAcceptedFilters], (filters) =>
  Object.values(EFilters).some(
    (filter) => filter !== EFilters.duration && isFilterSet(filter, filters),
  ),
);

/** What every page of a list is asked for by: the filters that hold now. */
export const selectHistorySearch = createSelector(
  [
    selectAcceptedDateFilters,
    selectAcceptedTypeFilters,
    selectAcceptedStatusFilters,
    selectAcceptedDurationFilter,
  ],
  ({ from, to }, name, status, duration) => ({
    pageSize: LOAD_HISTORY_CHECKLISTS_SIZE,
    dateFrom: from,
    dateTo: to,
    name,
    status,
    duration,
  }),
);
