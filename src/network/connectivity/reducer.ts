import { createReducer } from '@reduxjs/toolkit';
import { clockDifferenceChange, connectionChange } from './actions';
import type { TNetworkState } from './types';

export const networkInitialState: TNetworkState = { isConnected: true, clockDifference: 0 };

export const networkReducer = createReducer(networkInitialState, (builder) =>
  builder
    .addCase(connectionChange, (state, { payload }) => {
      state.isConnected = payload;
    })
    .addCase(clockDifferenceChange, (state, { payload }) => {
      state.clockDifference = payload;
    }),
);
