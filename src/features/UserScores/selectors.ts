import type { TUserDateScoreMeta, TUserScoreMeta, TUserScoresState } from './types';

type TState = { userScores: TUserScoresState };
type TAbout = TUserScoreMeta & Partial<TUserDateScoreMeta>;

/** Where a score is filed. */
export const keyOf = ({ userId, storeId, period, date }: TAbout) =>
  [userId, storeId, period, ...(date ? [date] : [])].join('_');

// Undefined as long as there is no answer.

export const selectUserScoreHeader = ({ userScores }: TState, about: TUserScoreMeta) =>
  userScores.headers[keyOf(about)];

/** That of a period, or of one date. */
export const selectUserScore = ({ userScores }: TState, about: TAbout) =>
  userScores.scores[keyOf(about)];
