import type { Reducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';

/** A slice that begins afresh with each user, whatever it is told of sessions. */
export const forOneUser =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(cleanUserSessionData.match(action) ? undefined : state, action);

/** The same for what somebody is working on: the end of their shift doesn't take it away. */
export const throughShifts =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) => {
    const isOver = cleanUserSessionData.match(action) && !action.payload?.keepVendorTool;
    return reducer(isOver ? undefined : state, action);
  };
