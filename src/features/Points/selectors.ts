import type { TPointsState } from './types';

type TState = { pointDistributor: TPointsState };

/** How many points there are for this. Undefined as long as nobody knows. */
export const selectPoints = ({ pointDistributor }: TState, reason = '') =>
  pointDistributor.references[reason];

/** All that somebody has. Null for none to show, undefined without an answer. */
export const selectTotalPoints = ({ pointDistributor }: TState, velmoraId: string) =>
  pointDistributor.totals[velmoraId];
