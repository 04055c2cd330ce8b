/*
 * Defines the actions for searching the history of checklists and for loading one of them in
 * detail. Each family is made once and its parts are exported under names of their own, so both
 * forms refer to the same actions.
 */
import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import type {
  THistoryChecklist,
  THistoryKey,
  THistoryPage,
  THistoryScope,
  THistorySearch,
} from './types';

export const historyFetch = makeApiActions<THistorySearch, THistoryPage, unknown, THistoryScope>(
  'FETCH_HISTORY_CHECKLISTS',
  'Checklists',
);
export const fetchHistoryChecklists = historyFetch.request;
export const fetchHistoryChecklistsSuccess = historyFetch.success;
export const fetchHistoryChecklistsFail = historyFetch.fail;
/**
 * The bare type strings, for code that matches on `type` and not on the action creator.
 */
export const FETCH_HISTORY_CHECKLISTS = historyFetch.request.type;
export const FETCH_HISTORY_CHECKLISTS_SUCCESS = historyFetch.success.type;
export const FETCH_HISTORY_CHECKLISTS_FAIL = historyFetch.fail.type;

export const CLEAR_HISTORY_FILTERS = 'CLEAR_HISTORY_FILTERS@Filters';
/** Empties the history lists; the chosen filters stay. */
export const clearHistoryFilters = createAction(CLEAR_HISTORY_FILTERS);

/**
 * The request has no payload: the `id` is part of the last type, together with the history's key.
 */
export const historyDetails = makeApiActions<
  undefined,
  THistoryChecklist,
  unknown,
  THistoryKey & { id: number }
>('FETCH_CHECKLIST_HISTORY_DETAILS', 'ChecklistHistoryDetails');
export const fetchChecklistHistoryDetails = historyDetails.request;
export const fetchChecklistHistoryDetailsSuccess = historyDetails.success;
export const fetchChecklistHistoryDetailsFail = historyDetails.fail;
