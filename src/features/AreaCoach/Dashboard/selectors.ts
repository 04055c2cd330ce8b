/*
 * Reads the dashboard's part of the Redux state: what is chosen, what there is to choose from, and
 * the figures and people already loaded. Answers lie in maps by key, and the selectors build that
 * key from their second argument with the helpers of `keys.ts`. Whoever stores an answer must
 * therefore use the same helper with the same values, or it won't be found.
 */
import { createSelector } from '@reduxjs/toolkit';
import { selectDefaultPeriod } from '@/auth/profile/selectors';
import { generateStoreKey, getRegionsKey, getStoreUsersKey } from './keys';
import type {
  TArlDashboardState,
  TScope,
  TScopeDays,
  TScopePeriod,
  TStoreUsersMeta,
} from './types';

type TState = { arlDashboard: TArlDashboardState };
/**
 * Taken from `selectDefaultPeriod` itself, so that this type follows whatever state that selector
 * needs.
 */
type TProfileState = Parameters<typeof selectDefaultPeriod>[0];

// What is chosen

export const selectARLDashboardFilterValues = ({ arlDashboard }: TState) => arlDashboard.filters;

/** What is chosen, as requests and routes name it. */
export const selectScope = createSelector(
  [selectARLDashboardFilterValues],
  ({ country, franchisee, region, area }): TScope => ({
    countryIsoCode: country?.countryIsoCode,
    franchiseeId: franchisee?.aisOrganizationId,
    regionId: region?.regionId,
    areaId: area?.areaId,
  }),
);

/** The span of all scores on the dashboard. */
export const selectSelectedPeriod = (state: TState & TProfileState) =>
  state.arlDashboard.selectedPeriod ?? selectDefaultPeriod(state);

export const selectOpportunityMetricsWidgetFilterOptionValue = ({ arlDashboard }: TState) =>
  arlDashboard.opportunityPeriod.optionValue;

/** Undefined until somebody picks days: until then they follow from the option. */
export const selectOpportunityMetricsWidgetFilterValues = ({ arlDashboard }: TState) =>
  arlDashboard.opportunityPeriod.values;

// What there is to choose from. Undefined as long as there is no answer, here and below

export const selectCountries = ({ arlDashboard }: TState) => arlDashboard.countries;
/**
 * Filed under the country code alone; the rest of the scope makes no difference here.
 */
export const selectFranchisees = ({ arlDashboard }: TState, { countryIsoCode = '' }: TScope) =>
  arlDashboard.franchisees[countryIsoCode];
export const selectRegions = ({ arlDashboard }: TState, scope: TScope) =>
  arlDashboard.regions[getRegionsKey(scope)];
export const selectRestaurants = ({ arlDashboard }: TState, scope: TScope) =>
  arlDashboard.restaurants[generateStoreKey(scope)];

// Figures

export const selectRoutineCounts = ({ arlDashboard }: TState, days: TScopeDays) =>
  arlDashboard.routineCounts[generateStoreKey(days)];
/**
 * Routine and opportunity counts can share a key for the same scope and days, as each kind has its
 * own map.
 */
export const selectOpportunityCounts = ({ arlDashboard }: TState, days: TScopeDays) =>
  arlDashboard.opportunityCounts[generateStoreKey(days)];
/**
 * Holds a list that grows by pages, with its total and next offset, whereas the two leaderboards
 * below hold a single page for each key.
 */
export const selectStoreScores = ({ arlDashboard }: TState, scope: TScopePeriod) =>
  arlDashboard.storeScores[generateStoreKey(scope)];
export const selectStoreLeaderboard = ({ arlDashboard }: TState, scope: TScopePeriod) =>
  arlDashboard.storeLeaderboards[generateStoreKey(scope)];
export const selectTeamLeaderboard = ({ arlDashboard }: TState, scope: TScopePeriod) =>
  arlDashboard.teamLeaderboards[generateStoreKey(scope)];

// People

export const selectStoreUsers = ({ arlDashboard }: TState, about: TStoreUsersMeta) =>
  arlDashboard.storeUsers[getStoreUsersKey(about)];
