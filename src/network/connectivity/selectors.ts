import type { TNetworkState } from './reducer';

export const selectIsNetworkConnected = (state: { network: TNetworkState }) =>
  Boolean(state.network.isConnected);
