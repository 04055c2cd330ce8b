import * as v from 'valibot';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import { EScorePerformanceClass } from '@/components/dashboard/scores';
import type { EDateFilterOption, TDateRange } from '@/components/dates/filterPeriods';
import type { EPrimaryBrand } from '@/config/brands';
import type { TFilterStore } from '@/features/RoutineHistory/filters/types';
import { detail, detailOr, listOf, pageOf } from '@/network/answers';
import type { TCountry, TFranchisee } from '../VisitCreation/types';
import type { PERCENTAGE_LIST_OPPORTUNITY } from './constants';

const text = detail(v.string());
const textOrEmpty = detailOr(v.string(), '');
const number = detail(v.number());
/** Parts of the organisation and numbers of restaurants come as either. */
const id = v.union([v.number(), v.string()]);
export type TId = v.InferOutput<typeof id>;

// What the dashboard is about

const area = v.object({ areaId: id, areaName: textOrEmpty });
export type TArea = v.InferOutput<typeof area>;

export const region = v.object({
  /** None for the areas that belong to no region. */
  regionId: detail(id),
  regionName: textOrEmpty,
  areas: detailOr(listOf(area), []),
});
export type TRegion = v.InferOutput<typeof region>;

/** What the coach has chosen, from the widest level to the narrowest. */
export type TDashboardFilters = {
  country?: TCountry;
  franchisee?: TFranchisee;
  region?: TRegion;
  area?: TArea;
};

/** The same as requests and routes name it. */
export type TScope = {
  countryIsoCode?: string;
  franchiseeId?: TId;
  regionId?: TId;
  areaId?: TId;
};
export type TScopeDays = TScope & Required<TDateRange>;
export type TScopePeriod = TScope & { period: EScoreCardPeriod };

// Figures

/** Without one of its counts a restaurant has no `statuses`: what isn't known would read as none. */
const storeCounts = <Status extends v.ObjectEntries>(count: Status) =>
  v.array(
    v.object({
      storeId: v.number(),
      storeName: textOrEmpty,
      statuses: detail(v.array(v.object({ status: v.string(), ...count }))),
    }),
  );
/** How the routines of each restaurant ended. */
export const routineCounts = storeCounts({ totalRoutine: v.number() });
export type TRoutineCounts = v.InferOutput<typeof routineCounts>;
export const opportunityCounts = storeCounts({ totalOpportunity: v.number() });
export type TOpportunityCounts = v.InferOutput<typeof opportunityCounts>;

const storeNames = {
  storeId: v.number(),
  storeName: textOrEmpty,
  corvelNumber: text,
  internalStoreNumber: detail(id),
};

const storeScore = v.object({
  ...storeNames,
  overallScore: number,
  performanceClass: detail(v.enum(EScorePerformanceClass)),
});
export type TStoreScore = v.InferOutput<typeof storeScore>;
export const storeScoresPage = pageOf(storeScore);
export type TStoreScoresPage = v.InferOutput<typeof storeScoresPage>;

/** `place` is counted from 1. */
const rank = { place: number, score: number };

const storeRank = v.object({ ...storeNames, ...rank, storeAddress: text });
export type TStoreRank = v.InferOutput<typeof storeRank>;
export const storeRanksPage = pageOf(storeRank);
export type TStoreRanksPage = v.InferOutput<typeof storeRanksPage>;

const person = { firstName: textOrEmpty, lastName: textOrEmpty, operationalRole: text };

const teamRank = v.object({
  ...rank,
  ...person,
  userId: id,
  velmoraId: text,
  storeId: number,
  storeName: text,
  internalStoreNumber: detail(id),
});
export type TTeamRank = v.InferOutput<typeof teamRank>;
export const teamRanksPage = pageOf(teamRank);
export type TTeamRanksPage = v.InferOutput<typeof teamRanksPage>;

/** Somebody who works in a restaurant. */
const storeUser = v.object({ ...person, id, score: number, velmoraId: text });
export type TStoreUser = v.InferOutput<typeof storeUser>;
export const storeUsersPage = pageOf(storeUser);
export type TStoreUsersPage = v.InferOutput<typeof storeUsersPage>;

/** The people of a restaurant, with their scores. */
export type TStoreUsersMeta = { internalStoreNumber: TId; period: EScoreCardPeriod };

// The state

/** A list that grows by pages. */
export type TGrowingList<Item> = {
  items: readonly Item[];
  totalElements: number;
  nextOffset: number;
};

/** Answers, each filed under what was asked for: see `keys.ts`. */
export type TByKey<Value> = Readonly<Record<string, Value>>;

export type TArlDashboardState = {
  /** All of it is about the restaurants of one brand. */
  brand?: EPrimaryBrand | null;
  filters: TDashboardFilters;
  /** The span of all scores. Without one, the brand's. */
  selectedPeriod?: EScoreCardPeriod;
  opportunityPeriod: { optionValue: EDateFilterOption; values?: Required<TDateRange> };

  countries?: readonly TCountry[];
  franchisees: TByKey<readonly TFranchisee[]>;
  regions: TByKey<readonly TRegion[]>;
  /** The restaurants of an area. */
  restaurants: TByKey<readonly TFilterStore[]>;

  routineCounts: TByKey<TRoutineCounts>;
  opportunityCounts: TByKey<TOpportunityCounts>;
  storeScores: TByKey<TGrowingList<TStoreScore>>;
  storeLeaderboards: TByKey<TStoreRanksPage>;
  teamLeaderboards: TByKey<TTeamRanksPage>;

  storeUsers: TByKey<TGrowingList<TStoreUser>>;
};

// How the screens are opened

export type TStoreDetailsParams = {
  storeId: number;
  /** The restaurant's name. */
  headerTitle: string;
  /** The number by which its people are found. */
  internalStoreNumber?: TId;
  corvelNumber?: string;
  countryIsoCode?: string;
  /** Opens with the routines that ended in this way … */
  routineStatus?: string;
  /** … on these days; without any, on those of the routines' widget. */
  routineDays?: Required<TDateRange>;
};

export type TUserDetailParams = {
  userId: TId;
  storeId: number;
  /** The person's name. */
  headerTitle: string;
  velmoraId?: string;
  corvelNumber?: string;
  operationalRole?: string;
};

export type TCoachDashboardParams = {
  AREACOACH_DASHBOARD: undefined;
  ALL_OPPORTUNITIES:
    | ({ status?: (typeof PERCENTAGE_LIST_OPPORTUNITY)[number] } & Partial<TDateRange>)
    | undefined;
  STORES_LEADER_BOARD: TScope;
  TEAM_LEADER_BOARD: TScope;
  STORE_DETAILS: TStoreDetailsParams;
  STORE_DETAILS_SCORECARD: TStoreDetailsParams;
  STORE_DETAILS_USERS: TStoreDetailsParams;
  STORE_DETAILS_ROUTINES: TStoreDetailsParams;
  STORE_DETAILS_OPPORTUNITIES: TStoreDetailsParams;
  USER_DETAIL: TUserDetailParams;
  USER_DETAIL_SCORECARD: TUserDetailParams;
};
