import * as v from 'valibot';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { scoreRecord, type TScoreRecord } from '@/components/dashboard/scores';
import { storeInfo, type TStoreMeta } from '@/features/stores/types';
import { detail, detailOr, listOf, pageOf } from '@/network/answers';
import { EWidget } from './constants';

// The leaderboard

/** How one restaurant did last week. */
const leaderboardRow = v.object({
  storeId: v.number(),
  /** From 1. */
  place: detail(v.number()),
  storeName: detailOr(v.string(), ''),
  score: detail(v.number()),
  regionName: detail(v.string()),
  regionCoachName: detail(v.string()),
});
export type TLeaderboardRow = v.InferOutput<typeof leaderboardRow>;

export const leaderboardPage = pageOf(leaderboardRow, v.nullish(v.array(v.unknown()), []));
export type TLeaderboardPage = v.InferOutput<typeof leaderboardPage>;

/** A restaurant's own place, and how many were ranked. */
export type TPlace = { position: number; totalElements?: number };

export type TLeaderboard = {
  /** Absent until there is an answer. */
  items?: TLeaderboardRow[];
  totalElements?: number;
  nextOffset?: number;
  place?: TPlace;
};

/** By the restaurant that asked. */
export type TLeaderboardState = Record<string, TLeaderboard>;

// Scores

/** By the restaurant, then by what `getScoreCardKey` says. */
export type TScoreCardState = Record<string, Record<string, TScoreRecord>>;

export type TScoreCardMeta = TStoreMeta & { period: EScoreCardPeriod };

// The dashboard

const item = v.object({ widget: v.string(), data: v.unknown() });

const placeOfStore = v.object({
  storeId: detail(v.union([v.number(), v.string()])),
  place: detail(v.number()),
});

/** One item of each kind, of several the first. */
export const dashboard = v.pipe(
  listOf(item),
  v.transform((items) =>
    Object.fromEntries(items.reverse().map(({ widget, data }) => [widget, data])),
  ),
  v.object({
    [EWidget.STORE_PROFILE]: detail(storeInfo),
    [EWidget.SCORECARD]: detail(scoreRecord),
    [EWidget.LEADER_BOARD]: detail(
      v.object({
        /** The restaurant's own row comes first; where that is odd, no other one stands in for it. */
        items: detail(
          v.pipe(
            v.array(v.unknown()),
            v.transform(([own]) => own),
            v.optional(placeOfStore),
          ),
        ),
        totalElements: detail(v.number()),
      }),
    ),
  }),
);
export type TDashboard = v.InferOutput<typeof dashboard>;

/** What stands behind the figures about routines: of one restaurant, or of an area. */
export type TWidgetsParams = {
  RESTAURANT_ROUTINES: {
    title: string;
    storeId?: number;
    countryIsoCode?: string;
    franchiseeId?: number | string;
    regionId?: number | string;
    areaId?: number | string;
    /** Without one, all. */
    status?: string;
    dateFrom: string;
    dateTo: string;
  };
  RESTAURANT_ROUTINES_DETAIL: {
    checklistId: number;
    /** None for a routine from the list of several restaurants. */
    storeId?: number;
    countryIsoCode?: string;
  };
};
