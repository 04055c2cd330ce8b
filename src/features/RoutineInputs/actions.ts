import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';
import type { TCorrectiveActionsCopy } from './types';

const DOMAIN = EReducerBasename.CorrectiveActions.toUpperCase();

export const setCorrectiveActionInfo = createAction<Partial<TCorrectiveActionsCopy>>(
  `SET_CORRECTIVE_ACTIONS@${DOMAIN}`,
);
export const clearCorrectiveActionsInfo = createAction(`CLEAR_CORRECTIVE_ACTIONS@${DOMAIN}`);
/** Ticks or unticks the action with this id. */
export const toggleCAFollowUpActions = createAction<number>(
  `TOGGLE_CA_FOLLOW_UP_ACTIONS@${DOMAIN}`,
);
/** Says whether the copy may be changed. */
export const toggleCAEditStatus = createAction<boolean>(`TOGGLE_EDIT_STATUS@${DOMAIN}`);
