import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { otherUserSignedIn } from '@/auth/session/actions';
import {
  clearActionPlanActiveVisitId,
  clearActionPlanStoreId,
  createActionPlan,
  createActionPlanSuccess,
  dropUnsavedAction,
  fetchActionPlanFail,
  fetchActionPlanSuccess,
  keepUnsavedAction,
  setActionPlanActiveVisitId,
  setActionPlanStoreId,
  updateActionPlan,
  updateActionPlanSuccess,
} from './actions';
import { EActionPlanActionType, toActionKey } from './constants';
import { isSaved, putSavedAction, splitDeviations } from './deviations';
import type { TActionPlanState, TUnsavedActionsState } from './types';

export const actionPlanInitialState: TActionPlanState = { activeActionPlanVisitId: 0, storeId: 0 };

/** The plan that is open, and nothing while none is. */
export const actionPlanReducer = createReducer(actionPlanInitialState, (builder) =>
  builder
    .addCase(fetchActionPlanSuccess, (state, { payload }) => {
      // An answer that comes after the plan was closed is for nobody.
      if (!state.activeActionPlanVisitId) return;
      state.data = { ...payload, deviations: splitDeviations(payload.deviations) };
    })
    .addCase(fetchActionPlanFail, (state) => {
      delete state.data;
    })
    .addCase(setActionPlanActiveVisitId, (state, { payload }) => {
      state.activeActionPlanVisitId = payload;
    })
    .addCase(clearActionPlanActiveVisitId, (state) => {
      state.activeActionPlanVisitId = 0;
    })
    .addCase(setActionPlanStoreId, (state, { payload }) => {
      state.storeId = payload;
    })
    .addCase(clearActionPlanStoreId, (state) => {
      state.storeId = 0;
    })
    .addMatcher(isAnyOf(createActionPlanSuccess, updateActionPlanSuccess), (state, { payload }) => {
      if (state.data) state.data.deviations = putSavedAction(state.data.deviations, payload);
    }),
);

/**
 * What the coach has entered, until the back end has it: the form closes at once, and opens with it
 * again after a failure. It outlives their session, but isn't for the next coach.
 */
export const unsavedActionsReducer = createReducer<TUnsavedActionsState>({}, (builder) =>
  builder
    .addCase(otherUserSignedIn, () => ({}))
    // Of a change, perhaps only the answer got lost.
    .addCase(fetchActionPlanSuccess, (state, { payload }) => {
      for (const { id: deviationId, actions } of payload.deviations) {
        for (const saved of actions) {
          const key = toActionKey(deviationId, saved.id);
          if (isSaved(saved, state[key])) delete state[key];
        }
      }
    })
    .addCase(keepUnsavedAction, (state, { payload: { deviationId, actionId, ...texts } }) => {
      state[toActionKey(deviationId, actionId)] = texts;
    })
    .addCase(dropUnsavedAction, (state, { payload: { deviationId, actionId } }) => {
      delete state[toActionKey(deviationId, actionId)];
    })
    .addMatcher(isAnyOf(createActionPlan, updateActionPlan), (state, { payload }) => {
      const { deviationId, actionId, action, assignee, deadline } = payload.body;
      const isDraft = 'isDraft' in payload && payload.isDraft;
      state[toActionKey(deviationId, actionId)] = { action, assignee, deadline, isDraft };
    })
    .addMatcher(isAnyOf(createActionPlanSuccess, updateActionPlanSuccess), (state, { payload }) => {
      const isNew = payload.actionType === EActionPlanActionType.CREATE;
      delete state[toActionKey(payload.deviationId, isNew ? undefined : payload.id)];
    }),
);
