import type { TNetworkState } from './types';

export const selectIsNetworkConnected = (state: { network: TNetworkState }) =>
  Boolean(state.network.isConnected);
