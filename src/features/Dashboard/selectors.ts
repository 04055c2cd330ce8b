/*
 * Reads the scores, the leaderboard and the dashboard's list of entries out of the store. The list
 * is put together in one memoized selector from the address, name, score, place and comments;
 * selectDashboardData fixes its period to the year, and the profile and the remaining cards are
 * then taken from that result. Since each step is memoized on the one before, a change elsewhere
 * in the store hands back the same arrays.
 */
import { createSelector } from '@reduxjs/toolkit';
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import type { TScoreRecord } from '@/components/dashboard/scores';
import { selectWidgetFeedbacks } from '@/features/GuestFeedback/selectors';
import type { TStoreFeedback } from '@/features/GuestFeedback/types';
import { selectStoreAddress, selectStoreName } from '@/features/stores/selectors';
import { isEmptyOrWhiteSpace } from '@/utils/texts';
import { EWidget, getScoreCardKey, MAX_GUEST_COMMENT_WIDGET_ITEMS } from './constants';
import type { TLeaderboard, TLeaderboardState, TPlace, TScoreCardState } from './types';

/**
 * The state types name just the slices that a selector reads. The profile is in both of the others
 * because the assigned restaurant comes from it.
 */
type TProfileState = { profile: TUserProfile };
type TScoreState = TProfileState & { scoreCard: TScoreCardState };
type TPlaceState = TProfileState & { leaderboard: TLeaderboardState };

/** Undefined as long as there is no answer: for a period, or for one point of its chart. */
export const selectStoreScore = (
  state: { scoreCard: TScoreCardState },
  storeId: number | undefined,
  period: EScoreCardPeriod,
  date?: string,
): TScoreRecord | undefined => state.scoreCard[storeId ?? '']?.[getScoreCardKey(period, date)];

// All others are about the assigned restaurant.

export const selectScoreCardByPeriod = (
  state: TScoreState,
  period: EScoreCardPeriod,
  date?: string,
) => selectStoreScore(state, selectAssignedStoreId(state), period, date);

/**
 * One shared object: a new `{}` on each call would look like a change to whoever compares by
 * reference.
 */
const noLeaderboard: TLeaderboard = {};
export const selectLeaderboard = (state: TPlaceState) =>
  state.leaderboard[selectAssignedStoreId(state) ?? ''] ?? noLeaderboard;
/** Undefined as long as there is no answer. */
export const selectLeaderboardItems = (state: TPlaceState) => selectLeaderboard(state).items;
/**
 * Starts at 0 as long as no page has come.
 */
export const selectLeaderboardNextOffset = (state: TPlaceState) =>
  selectLeaderboard(state).nextOffset ?? 0;
export const selectIsLeaderboardLoaded = (state: TPlaceState) => {
  const { nextOffset = 0, totalElements } = selectLeaderboard(state);
  // With 45 elements, an offset of 40 means there is more and 60 means the end. A total of 0
  // counts as loaded at once, while an unknown total doesn't, so the first page can still be asked
  // for.
  return totalElements !== undefined && nextOffset >= totalElements;
};
/** Undefined for a restaurant that isn't ranked. */
export const selectLeaderboardCardInfo = (state: TPlaceState) => selectLeaderboard(state).place;

// What stands on the dashboard

export type TDashboardEntry =
  | { type: typeof EWidget.STORE_PROFILE; data: { storeAddress: string; storeName: string } }
  | { type: typeof EWidget.SCORECARD; data: TScoreRecord }
  | { type: typeof EWidget.LEADER_BOARD; data: TPlace }
  | { type: typeof EWidget.GUEST_COMMENTS; data?: TStoreFeedback[] }
  | { type: typeof EWidget.METRICS };

/**
 * A 0 or a null is still a value here; just a record whose fields are all undefined, or that has
 * none, is empty.
 */
const isEmpty = (score: TScoreRecord) => Object.values(score).every((value) => value === undefined);

/** The dashboard's entries, from top to bottom, with the score of a period. */
export const selectDataForFlatList = createSelector(
  [
    selectStoreAddress,
    selectStoreName,
    selectScoreCardByPeriod,
    selectLeaderboardCardInfo,
    selectWidgetFeedbacks,
  ],
  (storeAddress, storeName, score, place, feedbacks) => {
    const entries: TDashboardEntry[] = [];
    // Joined, so that either a name or an address is enough for the entry.
    if (!isEmptyOrWhiteSpace(storeAddress + storeName)) {
      entries.push({ type: EWidget.STORE_PROFILE, data: { storeAddress, storeName } });
    }
    if (score && !isEmpty(score)) entries.push({ type: EWidget.SCORECARD, data: score });
    if (place) entries.push({ type: EWidget.LEADER_BOARD, data: place });
    // Added even without comments, and `data` then stays undefined instead of turning into an
    // empty list.
    entries.push({
      type: EWidget.GUEST_COMMENTS,
      data: feedbacks?.slice(0, MAX_GUEST_COMMENT_WIDGET_ITEMS),
    });
    entries.push({ type: EWidget.METRICS });
    return entries;
  },
);

/**
 * Takes its state type from the selector itself, so a new input there needs no change here.
 */
export const selectDashboardData = (state: Parameters<typeof selectDataForFlatList>[0]) =>
  selectDataForFlatList(state, EScoreCardPeriod.YEAR);

/**
 * Undefined while both name and address are blank, which the score card tab takes as a sign that
 * nothing has been shown yet.
 */
export const selectProfileData = createSelector([selectDashboardData], (entries) =>
  entries.find((entry) => entry.type === EWidget.STORE_PROFILE),
);

/** The cards of the board. */
export const selectScoreCardData = createSelector([selectDashboardData], (entries) =>
  entries.filter((entry) => entry.type !== EWidget.STORE_PROFILE),
);
