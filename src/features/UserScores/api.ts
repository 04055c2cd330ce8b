/*
 * Fetches the score header, the score of a period and the score of one day. The userId goes into
 * the path and what is left of the meta becomes the query: storeId 5, userId 1 and 'MONTH' ask for
 * /users/1/scorecard with storeId and period.
 */
import { scoreRecord } from '@/components/dashboard/scores';
import { answerOf, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { getDayDate } from '@/utils/dates';
import { scoreHeader, type TUserDateScoreMeta, type TUserScoreMeta } from './types';

// Of somebody new there is none yet.

export const getUserScoreHeader = ({ userId, ...query }: TUserScoreMeta) =>
  foundOr(
    {},
    answerOf(scoreHeader, networkManager.get(pathOf`/users/${userId}/scorecard/header`, query)),
  );

export const getUserScore = ({ userId, ...query }: TUserScoreMeta) =>
  foundOr({}, answerOf(scoreRecord, networkManager.get(pathOf`/users/${userId}/scorecard`, query)));

/**
 * Unlike the two above it has no empty record to fall back on.
 */
export const getUserDateScore = ({ userId, date, ...query }: TUserDateScoreMeta) =>
  answerOf(
    scoreRecord,
    networkManager.get(pathOf`/users/${userId}/scorecard/${getDayDate(date)}/metrics`, query),
  );
