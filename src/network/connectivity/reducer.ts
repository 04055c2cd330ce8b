import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { TKnownClock } from '@/utils/clock';
import { assumeConnection, clockDifferenceChange, connectionChange } from './actions';
import type { TNetworkState } from './types';

export const networkInitialState: TNetworkState = { isConnected: true };

export const networkReducer = createReducer(networkInitialState, (builder) =>
  builder.addMatcher(isAnyOf(assumeConnection, connectionChange), (state, { payload }) => {
    state.isConnected = payload;
  }),
);

/**
 * What the next run goes on from. This joins together with the work that waits: what the server tells of the time
 * counts as known only once that work has heard it, and its times are put right.
 */
export const clockReducer = createReducer<TKnownClock | null>(null, (builder) =>
  builder.addCase(clockDifferenceChange, (_, { payload }) => payload),
);
