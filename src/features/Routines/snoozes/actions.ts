/*
 * Makes the request, success and fail actions for loading the snoozed questions, putting a
 * question off and restoring it. The sagas take the whole bundles, while reducers and components
 * use the creators taken out of them.
 */
import { makeApiActions } from '@/state/actions';
import { CHECKLIST_DETAILS_DOMAIN, CHECKLISTS_DOMAIN } from '../constants';
import type {
  TRestoreRequest,
  TSnoozeList,
  TSnoozeListQuery,
  TSnoozeRequest,
  TSnoozeResult,
} from './types';

/**
 * Success carries undefined when the user's store has changed during the request; the reducer then
 * leaves the list alone.
 */
export const snoozeListFetch = makeApiActions<TSnoozeListQuery, TSnoozeList | undefined>(
  'FETCH_SNOOZE_LIST',
  CHECKLISTS_DOMAIN,
);
export const fetchSnoozeList = snoozeListFetch.request;
export const fetchSnoozeListSuccess = snoozeListFetch.success;
export const fetchSnoozeListFail = snoozeListFetch.fail;
export const FETCH_SNOOZE_LIST = snoozeListFetch.actionBaseName;

export const snooze = makeApiActions<TSnoozeRequest, TSnoozeResult>(
  'SNOOZE_CHECKLIST_ITEM',
  CHECKLIST_DETAILS_DOMAIN,
);
export const snoozeChecklistItem = snooze.request;
export const snoozeChecklistItemSuccess = snooze.success;
export const snoozeChecklistItemFail = snooze.fail;
export const SNOOZE_CHECKLIST_ITEM = snooze.actionBaseName;

/**
 * Has the same result type as `snooze`, so that one reducer function can serve both.
 */
export const restore = makeApiActions<TRestoreRequest, TSnoozeResult>(
  'RESTORE_CHECKLIST_ITEM',
  CHECKLIST_DETAILS_DOMAIN,
);
export const restoreChecklistItem = restore.request;
export const restoreChecklistItemSuccess = restore.success;
export const restoreChecklistItemFail = restore.fail;
export const RESTORE_CHECKLIST_ITEM = restore.actionBaseName;
