import { createSelector } from '@reduxjs/toolkit';
import { selectLoadingStatus, type TLoadingState } from '@/state/loading';
import { LOAD_HISTORY_CHECKLISTS_SIZE } from '../constants';
import { EFilters, SHIFT_NOTES_TRANSLATION_KEY } from './constants';
import type { TFilterSelection, THistoryFilters } from './types';

type TState = { historyFilters: THistoryFilters };

export const selectHistoryFilters = (state: TState) => state.historyFilters;

const selectTypes = (state: TState) => state.historyFilters[EFilters.type];
export const selectAvailableTypeFilters = createSelector([selectTypes], ({ available }) =>
  available.filter(({ key }) => key !== SHIFT_NOTES_TRANSLATION_KEY),
);
export const selectAvailableTypeFiltersNames = createSelector(
  [selectAvailableTypeFilters],
  (filters) => [...new Set(filters.map(({ value }) => value))],
);
export const selectIsTypeFiltersFetching = ({ loading }: { loading: TLoadingState }) =>
  selectLoadingStatus(loading, ['FETCH_HISTORY_FILTERS']);

const selectStores = (state: TState) => state.historyFilters[EFilters.storeName];
export const selectAvailableAllStoresFilter = (state: TState) => selectStores(state).available;
export const selectAvailableAllStoresFilterIsLoaded = (state: TState) =>
  selectStores(state).isLoaded;

export const selectAcceptedStoreIdsFilter = (state: TState) => selectStores(state).accepted;

export const selectAcceptedFilters = createSelector(
  [selectHistoryFilters],
  (filters): TFilterSelection => ({
    [EFilters.date]: { accepted: filters[EFilters.date].accepted },
    [EFilters.type]: { accepted: filters[EFilters.type].accepted },
    [EFilters.status]: { accepted: filters[EFilters.status].accepted },
    [EFilters.storeName]: { accepted: filters[EFilters.storeName].accepted },
    [EFilters.duration]: { accepted: filters[EFilters.duration].accepted },
  }),
);

/** What every page of a list is asked for by: the filters that hold now. */
export const selectHistorySearch = createSelector([selectHistoryFilters], (filters) => {
  const { from, to } = filters[EFilters.date].accepted;
  return {
    pageSize: LOAD_HISTORY_CHECKLISTS_SIZE,
    dateFrom: from,
    dateTo: to,
    name: filters[EFilters.type].accepted,
    status: filters[EFilters.status].accepted,
    duration: filters[EFilters.duration].accepted,
  };
});
