import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { getDayDate } from '@/utils/dates';
import { EScoreCardPeriod } from './constants';
import type { TUserProfile, TUserScore } from './types';

type TUserId = number | string;

/** The signed-in user. Leaving out the restaurants makes the answer much smaller. */
export const getProfile = (query?: { excludeUserStores: boolean }) =>
  networkManager.get<TUserProfile>('v1/users/profile', query);

export const getUserScoreForPeriod = (
  storeId: number,
  userId: TUserId,
  period: EScoreCardPeriod = EScoreCardPeriod.MONTH,
) => networkManager.get<TUserScore>(pathOf`/users/${userId}/scorecard`, { storeId, period });

export const getUserScoreForDate = (
  storeId: number,
  userId: TUserId,
  date: string,
  period: EScoreCardPeriod,
) =>
  networkManager.get<TUserScore>(pathOf`/users/${userId}/scorecard/${getDayDate(date)}/metrics`, {
    storeId,
    period,
  });

export const getUserScoreHeader = (storeId: number, userId: TUserId) =>
  networkManager.get(pathOf`/users/${userId}/scorecard/header`, { storeId });
