/*
 * Adds to a reducer the cases that write answers into the state, for the list storage through
 * updateCurrentChecklistItem and for the dynamic one through the store that storeOf finds. An
 * answer is applied as soon as it is set, by changesOf; endOf then settles it on success or
 * failure, and withdrawalOf takes corrective actions back. When storeOf finds no store, the
 * dynamic cases change nothing.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { now } from '@/utils/clock';
import { CHECKLIST_STATUS_IN_PROGRESS, CHECKLIST_STATUS_NOT_STARTED } from '../questions/constants';
import { getItemKey } from '../questions/keys';
import type { TChecklistsState } from '../types';
import {
  clearChecklistItemCorrectiveActions,
  clearChecklistItemCorrectiveAdapterActions,
  setChecklistItemProperty,
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterFail,
  setChecklistItemPropertyAdapterSuccess,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
} from './actions';
import {
  changeItem,
  changesOf,
  endOf,
  finishItem,
  storeOf,
  updateCurrentChecklistItem,
  withdrawalOf,
} from './changes';

/** In the list storage and in the dynamic one. */
export const addAnswerCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(setChecklistItemProperty, (state, { payload, meta }) =>
      updateCurrentChecklistItem(state, meta, (item) => changesOf(payload, item)),
    )
    .addCase(setChecklistItemPropertySuccess, (state, { meta }) => {
      updateCurrentChecklistItem(state, meta, endOf(meta));
    })
    .addCase(setChecklistItemPropertyFail, (state, { meta }) =>
      updateCurrentChecklistItem(state, meta, endOf(meta, true)),
    )
    .addCase(clearChecklistItemCorrectiveActions, (state, { payload, meta }) =>
      updateCurrentChecklistItem(state, meta, (item) => withdrawalOf(payload, item)),
    )
    .addCase(setChecklistItemPropertyAdapter, (state, { payload, meta }) => {
      const store = storeOf(state, meta);
      if (!store) return;
      // The item is changed before the status is looked at, because the early return below also
      // ends the case for routines that have already begun.
      changeItem(store, getItemKey(meta), (item) => changesOf(payload, item));
      const routine = store.checklistAdapter.entities[meta.checklistId];
      if (routine?.status !== CHECKLIST_STATUS_NOT_STARTED) return;
      // A routine past its due date keeps its status. Without a due date isLate is falsy, so the
      // first answer starts the routine.
      const isLate = routine.dueDate && now() > Date.parse(routine.dueDate);
      if (!isLate) routine.status = CHECKLIST_STATUS_IN_PROGRESS;
    })
    .addCase(setChecklistItemPropertyAdapterSuccess, (state, { meta }) => {
      const store = storeOf(state, meta);
      if (store) finishItem(store, getItemKey(meta), endOf(meta));
    })
    .addCase(setChecklistItemPropertyAdapterFail, (state, { meta }) => {
      // Optional chaining covers a missing store, the check below a missing item.
      const item = storeOf(state, meta)?.itemsAdapter.entities[getItemKey(meta)];
      if (item) Object.assign(item, endOf(meta, true));
    })
    .addCase(clearChecklistItemCorrectiveAdapterActions, (state, { payload: { data, meta } }) => {
      const store = storeOf(state, meta);
      if (store) changeItem(store, getItemKey(meta), (item) => withdrawalOf(data, item));
    });
