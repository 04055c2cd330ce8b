import { createAction } from '@reduxjs/toolkit';
import type { EScoreCardPeriod } from '@/auth/profile/constants';
import type { EDateFilterOption, TDateRange } from '@/components/dates/filterPeriods';
import type { TFilterStore } from '@/features/RoutineHistory/filters/types';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TCountry, TFranchisee } from '../VisitCreation/types';
import type {
  TDashboardFilters,
  TOpportunityCounts,
  TRegion,
  TRoutineCounts,
  TScope,
  TScopeDays,
  TScopePeriod,
  TStoreRanksPage,
  TStoreScoresPage,
  TStoreUsersMeta,
  TStoreUsersPage,
  TTeamRanksPage,
} from './types';

const DOMAIN = EReducerBasename.ArlDashboard.toUpperCase();

/** What is asked for stands in the meta, and the answer is filed under it. */
const makeFetch = <Answer, Meta = undefined>(baseName: string) =>
  makeApiActions<undefined, Answer, unknown, Meta>(baseName, DOMAIN);

// What there is to choose from

export const countriesFetch = makeFetch<TCountry[]>('FETCH_DASHBOARD_COUNTRIES');
export const franchiseesFetch = makeFetch<TFranchisee[], { countryIsoCode: string }>(
  'FETCH_DASHBOARD_FRANCHISEES',
);
export const regionsFetch = makeFetch<
  TRegion[],
  Pick<TScope, 'franchiseeId'> & { countryIsoCode: string }
>('FETCH_DASHBOARD_REGIONS');
/** The restaurants of what is chosen. */
export const coachedRestaurantsFetch = makeFetch<TFilterStore[], TScope>(
  'FETCH_ALL_RESTAURANTS_DASHBOARD',
);

/** Lays these levels over the chosen ones; undefined takes a choice back. */
export const mergeARLDashboardFilterValues = createAction<TDashboardFilters>(
  `ARL_DASHBOARD_MERGE_FILTER_OPTIONS@${DOMAIN}`,
);
/** For all scores of the dashboard. */
export const updateSelectedPeriod = createAction<EScoreCardPeriod>(
  `UPDATE_SELECTED_PERIOD@${DOMAIN}`,
);
export const updateOpportunityWidgetFilter = createAction<{
  optionValue: EDateFilterOption;
  dateRange: Required<TDateRange>;
}>(`OPPORTUNITY_METRICS_WIDGET_FILTER@${DOMAIN}`);

// Figures

/** What was counted and scored is out of date. */
export const forgetFigures = createAction(`FORGET_FIGURES@${DOMAIN}`);

export const routineCountsFetch = makeFetch<TRoutineCounts, TScopeDays>(
  'FETCH_RESTAURANTS_ROUTINES_STATUS_COUNT',
);
export const opportunityCountsFetch = makeFetch<TOpportunityCounts, TScopeDays>(
  'FETCH_RESTAURANTS_OPPORTUNITIES_STATUS_COUNT',
);
export const storeScoresFetch = makeFetch<TStoreScoresPage, TScopePeriod & { offset: number }>(
  'FETCH_MY_STORES',
);
export const storeLeaderboardFetch = makeFetch<TStoreRanksPage, TScopePeriod>(
  'FETCH_MY_STORES_LEADERBOARD',
);
export const teamLeaderboardFetch = makeFetch<TTeamRanksPage, TScopePeriod>(
  'FETCH_MY_TEAM_LEADERBOARD',
);

// People

export const storeUsersFetch = makeFetch<TStoreUsersPage, TStoreUsersMeta & { offset: number }>(
  'FETCH_STORE_USERS',
);
