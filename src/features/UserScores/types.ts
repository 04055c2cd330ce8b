import * as v from 'valibot';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { EScorePerformanceClass, type TScoreRecord } from '@/components/dashboard/scores';
import { detail, record } from '@/network/answers';

/** A score alone, without what it is made of. */
export const scoreHeader = v.pipe(
  record,
  v.object({
    overallScore: detail(v.number()),
    performanceClass: detail(v.enum(EScorePerformanceClass)),
    delta: detail(v.number()),
  }),
);
export type TScoreHeader = v.InferOutput<typeof scoreHeader>;

/** Somebody's, for their work in one restaurant. */
export type TUserScoreMeta = {
  storeId: number;
  userId: number | string;
  period: EScoreCardPeriod;
};
/** One point of the score's chart, a day "YYYY-MM-DD". */
export type TUserDateScoreMeta = TUserScoreMeta & { date: string };

type TByKey<Value> = Readonly<Record<string, Value | undefined>>;

export type TUserScoresState = {
  headers: TByKey<TScoreHeader>;
  /** Of a period, and of single dates. */
  scores: TByKey<TScoreRecord>;
};
