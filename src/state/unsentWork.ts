import { createAction, createReducer } from '@reduxjs/toolkit';

/** What somebody has done on this device that the back end doesn't have yet. */
export type TUnsentWork = {
  userId: string;
  userName: string;
  routines?: number;
  visits?: number;
  notes?: number;
  /** Failed visit attempts that are written: nothing sends them but their coach. */
  attempts?: number;
};

/** Whether something goes out by itself once its author is signed in. */
export const isAwaitingNetwork = ({ routines, visits, notes }: TUnsentWork) =>
  Boolean(routines || visits || notes);

/**
 * Also the login screens tell of it. They do without the features whose queues hold the work, so this
 * is kept beside them.
 */
export const unsentWorkChange = createAction<readonly TUnsentWork[]>('UNSENT_WORK_CHANGE@App');

/** All queues have to send now what waits of the session's user. */
export const sendUnsentWork = createAction('SEND_UNSENT_WORK@App');
/** They have tried; `unsentWorkChange` has told what is left. */
export const unsentWorkTried = createAction('UNSENT_WORK_TRIED@App');

export const unsentWorkReducer = createReducer([] as readonly TUnsentWork[], (builder) =>
  builder.addCase(unsentWorkChange, (_, { payload }) => payload),
);

export const selectUnsentWork = (state: { unsentWork: readonly TUnsentWork[] }) => state.unsentWork;
