/*
 * Brings the state in line with finished snooze requests. A question in a routine gets or loses
 * its `snooze` through `setSnooze`, while a restore that names no routine takes its entry off the
 * snoozed list instead.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { changeItem } from '../answers/changes';
import { getStateKey, setKeyWithIds } from '../questions/keys';
import type { TChecklistsState } from '../types';
import {
  fetchSnoozeListSuccess,
  restoreChecklistItemSuccess,
  snoozeChecklistItemSuccess,
} from './actions';
import type { TSnoozeResult } from './types';

/** Puts a question off, or asks it again. */
function setSnooze(
  state: TChecklistsState,
  { routineDataType, storeId, checklistId, sectionId, snoozedItem }: TSnoozeResult,
  snooze?: TSnoozeResult,
) {
  // The data type and the store id can be missing, and the store may not be loaded; nothing
  // changes then.
  const store = routineDataType && storeId && state[getStateKey(routineDataType)][storeId];
  if (!store || !snoozedItem) return;
  changeItem(store, setKeyWithIds(checklistId, sectionId, snoozedItem.id), { snooze });
}

export const noSnoozes: TChecklistsState['snoozeList'] = {
  items: [],
  totalElements: 0,
  offset: 0,
};

export const addSnoozeCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(fetchSnoozeListSuccess, (state, { payload }) => {
      if (!payload) return;
      const { items, offset } = state.snoozeList;
      // With offset 0 held, a page at 20 is appended, while one at 0 replaces the list. An
      // undefined offset becomes NaN, compares as false and replaces it too.
      const isNextPage = Number(offset) < Number(payload.offset);
      const page = { ...payload, isLoaded: true };
      state.snoozeList = isNextPage ? { ...page, items: [...items, ...payload.items] } : page;
    })
    .addCase(snoozeChecklistItemSuccess, (state, { payload }) => {
      state.isRefreshChecklists = true;
      setSnooze(state, payload, payload);
    })
    .addCase(restoreChecklistItemSuccess, (state, { payload }) => {
      state.isRefreshChecklists = true;
      if (payload.checklistId && payload.sectionId) {
        // Without the third argument the question's `snooze` becomes undefined.
        setSnooze(state, payload);
        return;
      }
      const { snoozeList } = state;
      const items = snoozeList.items.filter(({ id }) => id !== payload.id);
      // The entry wasn't in the list, so the counts must stay as they are.
      if (items.length === snoozeList.items.length) return;
      snoozeList.items = items;
      // Later entries move up by one, and so does the offset: 20 becomes 19, but 0 stays 0.
      snoozeList.offset = Math.max(0, snoozeList.offset - 1);
      snoozeList.totalElements -= 1;
    });
