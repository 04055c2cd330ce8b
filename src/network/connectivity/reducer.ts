import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { TKnownClock } from '@/utils/clock';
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

/**
 * What the next run goes on from. It joins together with the work that waits, and whose times are put right by what
 * the server tells: as long as that work hasn't heard it, the next run has to find it out again.
 */
export const clockReducer = createReducer<TKnownClock | null>(null, (builder) =>
  builder.addCase(clockDifferenceChange, (state, { payload: { difference, readAt, sureAt } }) => ({
    difference,
    readAt,
    sureAt: sureAt ?? state?.sureAt,
  })),
);
