import type { TStandard } from '../Audit/types';
import type { TFailedAttempt, TRecognition } from './actions';
import type { TDeviationsByBizLevel } from './scoring';

/** What goes with each visit's report, or with word that it has failed, by the visit's id. */
export type TAuditSummaryState = Record<string, TRecognition & { failedAttempt?: TKeptAttempt }>;
/** Only its own coach can submit it. */
type TKeptAttempt = TFailedAttempt & { userId?: string };

/** A summary category with its deviations, and its rating if it has one. */
export type TScoredCategory<Deviation = TStandard> = {
  category: string;
  deviations: TDeviationsByBizLevel<Deviation>;
  categoryScore?: string;
};

export type TScoredVisit<Deviation = TStandard> = {
  categoriesWithScores: TScoredCategory<Deviation>[];
  /** Missing when the visit can't be rated here. */
  restaurantScore?: string;
};
