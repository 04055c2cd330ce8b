/*
 * Keeps the last position that was read; a failed read leaves it in place, because only the
 * success action is handled.
 */
import { createReducer } from '@reduxjs/toolkit';
import type { TUserLocationState } from '../types';
import { getUserLocationSuccess } from './actions';

export const userLocationInitialState: TUserLocationState = { userLocation: null };

/** Where the user was last seen. */
export const userLocationReducer = createReducer(userLocationInitialState, (builder) => {
  builder.addCase(getUserLocationSuccess, (_, { payload }) => ({ userLocation: payload }));
});
