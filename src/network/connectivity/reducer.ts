import { createReducer } from '@reduxjs/toolkit';
import { connectionChange } from './actions';
import type { TNetworkState } from './types';

export const networkInitialState: TNetworkState = { isConnected: true };

export const networkReducer = createReducer(networkInitialState, (builder) =>
  builder.addCase(connectionChange, (state, { payload }) => {
    state.isConnected = payload;
  }),
);
