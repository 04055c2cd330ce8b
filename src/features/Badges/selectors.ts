/*
 * Read the badges state by owner: keyOf makes of a userId, or of its absence, the same key under
 * which the reducer files that user's records.
 */
import { keyOf } from './keys';
import type { TBadgeId, TBadgesMeta, TBadgesState } from './types';

type TState = { badges: TBadgesState };
type TUserId = TBadgesMeta['userId'];

// All undefined as long as there is no answer.

export const selectBadges = ({ badges }: TState, userId?: TUserId) => badges.lists[keyOf(userId)];

export const selectAchievedBadges = ({ badges }: TState, userId?: TUserId) =>
  badges.achieved[keyOf(userId)];

export const selectBadgeDetails = ({ badges }: TState, badgeId: TBadgeId, userId?: TUserId) =>
  badges.details[keyOf(userId)]?.[badgeId];
