/*
 * Fetches the list of point types, empty if there is none, and one person's total, which can be
 * null.
 */
import { answerOf, foundOr, orNothing } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { pointReferences, totalPoints } from './types';

export const getPointReferences = async () =>
  (await answerOf(orNothing(pointReferences), networkManager.get('/v1/points/type'))) ?? [];

export async function getUserTotalPoints(velmoraId: string) {
  // Not awaited here: a rejection would otherwise leave the function before `foundOr` gets the
  // promise.
  const answer = answerOf(totalPoints, networkManager.get(pathOf`/v1/points/${velmoraId}`));
  return (await foundOr({ totalPoints: null }, answer)).totalPoints;
}
