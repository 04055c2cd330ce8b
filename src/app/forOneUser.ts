import type { Reducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';

/** A slice that begins afresh with each user, whatever it is told of sessions. */
export const forOneUser =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(cleanUserSessionData.match(action) ? undefined : state, action);
