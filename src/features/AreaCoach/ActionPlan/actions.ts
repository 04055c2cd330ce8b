/*
 * Defines the actions by which a plan is loaded, its planned actions are created or updated, and
 * entered texts are kept or dropped. Each request gets its request, success and fail creators from
 * one makeApiActions call, so the three share a type name and their payload types are fixed in one
 * place. The remaining creators are plain ones that carry an id, texts or nothing.
 */
import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TActionBody, TActionPlanAnswer, TSavedAction, TUnsavedAction } from './types';

/**
 * Handed to the three makeApiActions calls; the plain actions below spell their suffix out
 * instead.
 */
const DOMAIN = EReducerBasename.ActionPlan.toUpperCase();

export const FETCH_ACTION_PLAN = 'FETCH_ACTION_PLAN';
export const actionPlanFetch = makeApiActions<number, TActionPlanAnswer>(FETCH_ACTION_PLAN, DOMAIN);
export const fetchActionPlan = actionPlanFetch.request;
export const fetchActionPlanSuccess = actionPlanFetch.success;
/** Also when a plan is closed: nothing of it stays. */
export const fetchActionPlanFail = actionPlanFetch.fail;

export const CREATE_ACTION_PLAN = 'CREATE_ACTION_PLAN';
/**
 * isDraft travels beside the body and not in it, because it decides the path of the request and
 * isn't sent as a field.
 */
export const actionPlanCreation = makeApiActions<
  { body: TActionBody; isDraft: boolean },
  TSavedAction
>(CREATE_ACTION_PLAN, DOMAIN);
export const createActionPlan = actionPlanCreation.request;
export const createActionPlanSuccess = actionPlanCreation.success;
export const createActionPlanFail = actionPlanCreation.fail;

export const UPDATE_ACTION_PLAN = 'UPDATE_ACTION_PLAN';
/**
 * No isDraft here: putUpdateActionPlan knows a single path, whatever the action was before.
 */
export const actionPlanUpdate = makeApiActions<{ body: TActionBody }, TSavedAction>(
  UPDATE_ACTION_PLAN,
  DOMAIN,
);
export const updateActionPlan = actionPlanUpdate.request;
export const updateActionPlanSuccess = actionPlanUpdate.success;
export const updateActionPlanFail = actionPlanUpdate.fail;

export const SET_ACTION_PLAN_ACTIVE_VISIT_ID = 'SET_ACTION_PLAN_ACTIVE_VISIT_ID@ActionPlan';
export const setActionPlanActiveVisitId = createAction<number>(SET_ACTION_PLAN_ACTIVE_VISIT_ID);

/**
 * Once a plan has been left, navigator.test.tsx expects this id and the restaurant's to be 0
 * again.
 */
export const CLEAR_ACTION_PLAN_ACTIVE_VISIT_ID = 'CLEAR_ACTION_PLAN_ACTIVE_VISIT_ID@ActionPlan';
export const clearActionPlanActiveVisitId = createAction(CLEAR_ACTION_PLAN_ACTIVE_VISIT_ID);

export const SET_ACTION_PLAN_STORE_ID = 'SET_ACTION_PLAN_STORE_ID@ActionPlan';
/** The restaurant of the plan that is about to open. */
export const setActionPlanStoreId = createAction<number>(SET_ACTION_PLAN_STORE_ID);

export const CLEAR_ACTION_PLAN_STORE_ID = 'CLEAR_ACTION_PLAN_STORE_ID@ActionPlan';
export const clearActionPlanStoreId = createAction(CLEAR_ACTION_PLAN_STORE_ID);

/** What was changed while its action was on its way belongs to that one. */
export const keepUnsavedAction = createAction<
  { deviationId: number; actionId?: number } & TUnsavedAction
>('KEEP_UNSAVED_ACTION@ActionPlan');

/** The coach has given up what couldn't be saved. */
export const dropUnsavedAction = createAction<{ deviationId: number; actionId?: number }>(
  'DROP_UNSAVED_ACTION@ActionPlan',
);
