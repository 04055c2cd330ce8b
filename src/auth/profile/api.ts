import { answerOf, record } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { getDayDate } from '@/utils/dates';
import { EScoreCardPeriod } from './constants';
import { ownProfile, userScore } from './types';

type TUserId = number | string;

/** The signed-in user. Leaving out the restaurants makes the answer much smaller. */
export const getProfile = (query?: { excludeUserStores: boolean }) =>
  answerOf(ownProfile, networkManager.get('v1/users/profile', query));

export const getUserScoreForPeriod = (
  storeId: number,
  userId: TUserId,
  period: EScoreCardPeriod = EScoreCardPeriod.MONTH,
) =>
  answerOf(userScore, networkManager.get(pathOf`/users/${userId}/scorecard`, { storeId, period }));

export const getUserScoreForDate = (
  storeId: number,
  userId: TUserId,
  date: string,
  period: EScoreCardPeriod,
) =>
  answerOf(
    userScore,
    networkManager.get(pathOf`/users/${userId}/scorecard/${getDayDate(date)}/metrics`, {
      storeId,
      period,
    }),
  );

export const getUserScoreHeader = (storeId: number, userId: TUserId) =>
  answerOf(record, networkManager.get(pathOf`/users/${userId}/scorecard/header`, { storeId }));
