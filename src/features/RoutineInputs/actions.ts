import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';
import type { TActionsDraft, TCorrectiveActionsCopy, TDraftPlace } from './types';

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

/** What was chosen waits for its author: the user has turned away, or the shift or the app has ended. */
export const keepActionsDraft = createAction<TActionsDraft>(`KEEP_DRAFT@${DOMAIN}`);
export const dropActionsDraft = createAction<TDraftPlace>(`DROP_DRAFT@${DOMAIN}`);
