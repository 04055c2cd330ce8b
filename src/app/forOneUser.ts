import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';

/** The end of a shift takes nothing away: the same user goes on. */
const isLeaving = (action: UnknownAction) =>
  cleanUserSessionData.match(action) && !action.payload?.keepVendorTool;

type TReducers<State> = { [Key in keyof State]: Reducer<State[Key]> };

/** Slices that begin afresh with each user. */
export function forOneUser<State extends object>(reducers: TReducers<State>): TReducers<State> {
  const result = { ...reducers };
  for (const key in reducers) {
    const reduce = reducers[key];
    result[key] = (state, action) => reduce(isLeaving(action) ? undefined : state, action);
  }
  return result;
}
