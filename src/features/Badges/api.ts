/*
 * Reads badges from the server: each function pairs a GET request with the schema that reads its
 * answer, and the user's id travels as a query parameter, so the path names at most the badge.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { badgeDetails, badges, badgesPage, type TBadgeId, type TBadgesMeta } from './types';

export const getCurrentBadgeRecords = (query: TBadgesMeta & { pageSize: number; offset: number }) =>
  answerOf(badgesPage, networkManager.get('/v1/badges', query));

export const getAchievedBadgeRecords = (userId: TBadgesMeta['userId']) =>
  answerOf(badges, networkManager.get('/v1/badges/achievement', { userId }));

export const getBadgeRecordDetails = (badgeId: TBadgeId, userId: TBadgesMeta['userId']) =>
  answerOf(badgeDetails, networkManager.get(pathOf`/v1/badges/${badgeId}`, { userId }));
