/*
 * Defines the three requests for somebody's scores, all within one domain. Their meta says whose
 * score is meant and for which period, and the reducer files the answer by it.
 */
import type { TScoreRecord } from '@/components/dashboard/scores';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TScoreHeader, TUserDateScoreMeta, TUserScoreMeta } from './types';

const DOMAIN = EReducerBasename.UserScores.toUpperCase();

export const userScoreHeaderFetch = makeApiActions<
  undefined,
  TScoreHeader,
  unknown,
  TUserScoreMeta
>('FETCH_USER_SCORE_HEADER', DOMAIN);

/**
 * Shares its result type with userDateScoreFetch, which lets one reducer case take both.
 */
export const userScoreFetch = makeApiActions<undefined, TScoreRecord, unknown, TUserScoreMeta>(
  'FETCH_USER_SCORE_FOR_PERIOD',
  DOMAIN,
);

/** What stands behind one point of the score's chart. */
export const userDateScoreFetch = makeApiActions<
  undefined,
  TScoreRecord,
  unknown,
  TUserDateScoreMeta
>('FETCH_USER_SCORE_FOR_DATE', DOMAIN);
