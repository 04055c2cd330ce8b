import { createReducer } from '@reduxjs/toolkit';
import {
  clearCorrectiveActionsInfo,
  dropActionsDraft,
  keepActionsDraft,
  setCorrectiveActionInfo,
  toggleCAEditStatus,
  toggleCAFollowUpActions,
} from './actions';
import type { TActionsDraft, TCorrectiveActionsCopy, TDraftPlace } from './types';

export const correctiveActionsInitialState: TCorrectiveActionsCopy = {
  id: 1,
  unitType: '',
  value: null,
  outOfRange: false,
  comment: '',
  imageUrl: '',
  actions: [],
  canEdit: true,
};

/** One copy for the whole app: no more than one sheet of corrective actions is open at a time. */
export const correctiveActionsReducer = createReducer(correctiveActionsInitialState, (builder) => {
  builder
    .addCase(setCorrectiveActionInfo, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(clearCorrectiveActionsInfo, (state) => ({
      ...state,
      ...correctiveActionsInitialState,
    }))
    .addCase(toggleCAFollowUpActions, (state, { payload: id }) => {
      for (const action of state.actions) {
        if (action.actionId === id) action.selected = !action.selected;
      }
    })
    .addCase(toggleCAEditStatus, (state, { payload: canEdit }) => {
      state.canEdit = canEdit;
    });
});

/** Nobody comes back to the oldest ones: their routines are closed. */
const MOST_DRAFTS = 20;

const without = (drafts: readonly TActionsDraft[], { userId, question }: TDraftPlace) =>
  drafts.filter((draft) => draft.userId !== userId || draft.question !== question);

/** They outlive shifts and sessions: a form on demand stays open until it is submitted. */
export const actionsDraftsReducer = createReducer<readonly TActionsDraft[]>([], (builder) => {
  builder
    .addCase(keepActionsDraft, (drafts, { payload }) =>
      [...without(drafts, payload), payload].slice(-MOST_DRAFTS),
    )
    .addCase(dropActionsDraft, (drafts, { payload }) => without(drafts, payload));
});
