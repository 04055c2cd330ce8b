/*
 * Defines the actions that carry a change of one question through its saving. There are two
 * parallel families, `answer` and `dynamicAnswer`, each with a request, a success and a failure.
 * The change and the question's place travel separately, so that whoever handles an action can
 * find the question again.
 */
import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import { CHECKLIST_DETAILS_DOMAIN } from '../constants';
import type { TRoutineItemMeta } from '../questions/types';
import type { TItemChange } from './types';

export const answer = makeApiActions<TItemChange, undefined, unknown, TRoutineItemMeta>(
  'SET_CHECKLIST_ITEM_PROPERTY',
  CHECKLIST_DETAILS_DOMAIN,
);
/** The user changed a question: its answer, its comment, its photo or its corrective actions. */
export const setChecklistItemProperty = answer.request;
export const setChecklistItemPropertySuccess = answer.success;
export const setChecklistItemPropertyFail = answer.fail;

/**
 * Typed with a number where `answer` has undefined, so the two successes are not interchangeable.
 */
export const dynamicAnswer = makeApiActions<TItemChange, number, unknown, TRoutineItemMeta>(
  'SET_CHECKLIST_ITEM_PROPERTY_ADAPTER',
  CHECKLIST_DETAILS_DOMAIN,
);
export const setChecklistItemPropertyAdapter = dynamicAnswer.request;
export const setChecklistItemPropertyAdapterSuccess = dynamicAnswer.success;
export const setChecklistItemPropertyAdapterFail = dynamicAnswer.fail;
export const SET_CHECKLIST_ITEM_PROPERTY_ADAPTER = dynamicAnswer.actionBaseName;

export const CLEAR_CHECKLIST_ITEM_CORRECTIVE_ACTION =
  'CLEAR_CHECKLIST_ITEM_CORRECTIVE_ACTION@ChecklistDetails';
/**
 * Takes two arguments and puts the place in the action's `meta`, beside the payload.
 */
export const clearChecklistItemCorrectiveActions = createAction(
  CLEAR_CHECKLIST_ITEM_CORRECTIVE_ACTION,
  (payload: TItemChange, meta: TRoutineItemMeta) => ({ payload, meta }),
);

/** The chosen corrective actions of a dynamic question no longer hold. */
export const clearChecklistItemCorrectiveAdapterActions = createAction<{
  /**
   * No prepare function here: both parts lie inside the payload, so the place is read from
   * `payload.meta`, not from `meta`.
   */
  data: TItemChange;
  meta: TRoutineItemMeta;
}>(`${EReducerBasename.Checklists}/clearChecklistItemCorrectiveAdapterActions`);
