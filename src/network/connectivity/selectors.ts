import type { TNetworkState } from './types';

export const selectIsNetworkConnected = (state: { network: TNetworkState }) =>
  Boolean(state.network.isConnected);

/** Older runs have stored none. */
export const selectClockDifference = (state: { network: TNetworkState }) =>
  state.network.clockDifference ?? 0;
export const selectClockReadAt = (state: { network: TNetworkState }) => state.network.clockReadAt;
