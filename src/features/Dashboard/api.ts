/*
 * Asks the back end for a restaurant's dashboard, its scores and its ranking. Each call pairs a
 * GET with the schema by which its answer is read, so callers get typed data and not a raw
 * response. Only the score card has a fallback, an empty record.
 */
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { scoreRecord } from '@/components/dashboard/scores';
import { answerOf, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { getDayDate } from '@/utils/dates';
import { LOAD_LEADERBOARD_SIZE } from './constants';
import { dashboard, leaderboardPage } from './types';

export const getDashboard = (storeId: number) =>
  answerOf(dashboard, networkManager.get(pathOf`stores/${storeId}/dashboard`));

/** Of a new restaurant there is none yet. */
export const getScoreCard = (storeId: number, period: EScoreCardPeriod = EScoreCardPeriod.MONTH) =>
  foundOr(
    {},
    answerOf(scoreRecord, networkManager.get(pathOf`stores/${storeId}/scorecard`, { period })),
  );

/**
 * The day goes into the path by way of getDayDate, the period into the query. Unlike getScoreCard
 * it has no default period.
 */
export const getScoreCardMetrics = (storeId: number, date: string, period: EScoreCardPeriod) =>
  answerOf(
    scoreRecord,
    networkManager.get(pathOf`stores/${storeId}/scorecard/${getDayDate(date)}/metrics`, { period }),
  );

/** The restaurants that are ranked together with this one. */
export const getLeaderboard = (
  storeId: number,
  offset: number,
  pageSize: number = LOAD_LEADERBOARD_SIZE,
) =>
  answerOf(
    leaderboardPage,
    networkManager.get('/leaderboard', { storeId, type: 'LIST', offset, pageSize }),
  );
