import type { TKnownClock } from '@/utils/clock';
import type { TNetworkState } from './types';

export const selectIsNetworkConnected = (state: { network: TNetworkState }) =>
  Boolean(state.network.isConnected);

/** What the last run has left. The slice itself joins later. */
export const selectKnownClock = (state: { clock?: TKnownClock | null }): TKnownClock =>
  state.clock ?? { difference: 0 };
