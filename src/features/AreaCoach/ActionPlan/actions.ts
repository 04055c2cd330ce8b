import { createAction } from '@reduxjs/toolkit';

export const SET_ACTION_PLAN_STORE_ID = 'SET_ACTION_PLAN_STORE_ID@ActionPlan';
/** The restaurant of the plan that is about to open. */
export const setActionPlanStoreId = createAction<number>(SET_ACTION_PLAN_STORE_ID);
