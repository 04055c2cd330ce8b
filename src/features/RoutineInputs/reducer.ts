import { createReducer } from '@reduxjs/toolkit';
import {
  clearCorrectiveActionsInfo,
  setCorrectiveActionInfo,
  toggleCAEditStatus,
  toggleCAFollowUpActions,
} from './actions';
import type { TCorrectiveActionsCopy } from './types';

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
