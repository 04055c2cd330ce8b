import type { TKnownClock } from '@/utils/clock';
import type { TNetworkState } from './types';

export const selectIsNetworkConnected = (state: { network: TNetworkState }) =>
  Boolean(state.network.isConnected);

/** Older runs have stored none. */
export const selectClockDifference = (state: { network: TNetworkState }) =>
  state.network.clockDifference ?? 0;
export const selectClockReadAt = (state: { network: TNetworkState }) => state.network.clockReadAt;

/** What the last run has left. Older versions kept it with the network. */
export const selectKnownClock = (state: {
  network: TNetworkState;
  clock?: TKnownClock | null;
}): TKnownClock =>
  state.clock ?? { difference: selectClockDifference(state), readAt: selectClockReadAt(state) };
