import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { assumeConnection, clockDifferenceChange, connectionChange } from './actions';
import type { TNetworkState } from './types';

export const networkInitialState: TNetworkState = { isConnected: true, clockDifference: 0 };

export const networkReducer = createReducer(networkInitialState, (builder) =>
  builder
    .addCase(clockDifferenceChange, (state, { payload }) => {
      state.clockDifference = payload.difference;
      state.clockReadAt = payload.readAt;
    })
    .addMatcher(isAnyOf(assumeConnection, connectionChange), (state, { payload }) => {
      state.isConnected = payload;
    }),
);
