/*
 * Writes a submission that succeeded into the lists: one kind of routine is removed, the other
 * stays and gets its time of submission.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { TChecklistsState } from '../types';
import { submitChecklistSuccess, submitChecklistV2Success } from './actions';

export const addSubmissionCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(submitChecklistSuccess, (state, { payload, meta: storeId }) => {
      // A store that isn't in the list changes nothing.
      const store = state.current.find((entry) => entry.storeId === storeId);
      if (store) store.data = store.data?.filter(({ id }) => id !== payload);
    })
    .addCase(submitChecklistV2Success, (state, { payload, meta }) => {
      // A bare store id doesn't say which list holds the routine, so there is nothing to mark.
      if (typeof meta === 'number' || !meta.stateKey) return;
      const { checklistAdapter: checklists } = state[meta.stateKey][meta.storeId] ?? {};
      const routine = checklists?.entities[payload.checklistId];
      if (routine) routine.submitTimestamp = payload.submitTimestamp;
    });
