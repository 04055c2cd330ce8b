/*
 * Holds what the dashboard knows: the coach's choices, the lists she chooses from, and the figures
 * about her restaurants. Answers are filed under keys made from the meta of their request, so a
 * late one lands where it was asked for and not under the present choice. Lists that come in pages
 * grow, while other answers replace the earlier one under their key. Figures can be dropped on
 * their own; another brand drops everything.
 */
import { createReducer } from '@reduxjs/toolkit';
import { updateSelectedBrand } from '@/auth/profile/actions';
import { EDateFilterOption } from '@/components/dates/filterPeriods';
import { withPage } from '@/utils/lists';
import {
  coachedRestaurantsFetch,
  countriesFetch,
  forgetFigures,
  franchiseesFetch,
  mergeARLDashboardFilterValues,
  opportunityCountsFetch,
  regionsFetch,
  routineCountsFetch,
  storeLeaderboardFetch,
  storeScoresFetch,
  storeUsersFetch,
  teamLeaderboardFetch,
  updateOpportunityWidgetFilter,
  updateSelectedPeriod,
} from './actions';
import { generateStoreKey, getRegionsKey, getStoreUsersKey } from './keys';
import type { TArlDashboardState, TByKey, TGrowingList, TRegion } from './types';

/**
 * Used both for the initial state and for `forgetFigures`, so the two can't drift apart. A new
 * kind of figure belongs here, or it would outlive the forgetting. The list of restaurants isn't
 * among them and stays.
 */
const noFigures = {
  routineCounts: {},
  opportunityCounts: {},
  storeScores: {},
  storeLeaderboards: {},
  teamLeaderboards: {},
  storeUsers: {},
};

/**
 * `countries` is left out because undefined means "not known yet", which an empty list would not
 * say.
 */
export const arlDashboardInitState: TArlDashboardState = {
  filters: {},
  opportunityPeriod: { optionValue: EDateFilterOption.LastWeek },
  franchisees: {},
  regions: {},
  restaurants: {},
  ...noFigures,
};

/** Names come in capitals: "NORTH WEST, LONDON" is "North west, London". */
const capitalise = (names: string) =>
  names
    .split(', ')
    .map((name) => name.charAt(0).toUpperCase() + name.slice(1).toLowerCase())
    .join(', ');

/**
 * Applied before the regions are stored, so choices taken from the list carry the same names. That
 * matters because regions are compared by id and name. An empty name stays empty, and the label
 * can still fall back to the id.
 */
const withReadableNames = (region: TRegion): TRegion => ({
  ...region,
  regionName: capitalise(region.regionName),
  areas: region.areas.map((area) => ({ ...area, areaName: capitalise(area.areaName) })),
});

/**
 * Adds a page to the list under its key. The offset is passed separately and is no part of the
 * key: pages at 0 and 2 for "GBR-5-51-MONTH" both go into one entry. `idOf` tells which items are
 * the same, so that one found on two pages is kept once.
 */
const grow = <Item>(
  lists: TByKey<TGrowingList<Item>>,
  key: string,
  page: Parameters<typeof withPage<Item>>[1],
  offset: number,
  idOf: (item: Item) => number | string,
) => ({
  ...lists,
  [key]: withPage(lists[key], page, offset, idOf),
});

/**
 * Merging filters lets an explicit undefined overwrite, which is how a change clears the levels
 * below it. A brand that differs from the stored one starts again from the initial state, unless
 * `isRestaurants` is set. For this reason `brand` is on the whitelist next to `filters`: without
 * it, the first brand update after a start would differ from undefined and wipe the choices just
 * restored.
 */
export const arlDashboardReducer = createReducer(arlDashboardInitState, (builder) =>
  builder
    .addCase(mergeARLDashboardFilterValues, (state, { payload }) => ({
      ...state,
      filters: { ...state.filters, ...payload },
    }))
    .addCase(updateSelectedPeriod, (state, { payload: selectedPeriod }) => ({
      ...state,
      selectedPeriod,
    }))
    .addCase(updateOpportunityWidgetFilter, (state, { payload }) => ({
      ...state,
      opportunityPeriod: { optionValue: payload.optionValue, values: payload.dateRange },
    }))
    .addCase(countriesFetch.success, (state, { payload: countries }) => ({ ...state, countries }))
    .addCase(franchiseesFetch.success, (state, { payload, meta: { countryIsoCode } }) => ({
      ...state,
      franchisees: { ...state.franchisees, [countryIsoCode]: payload },
    }))
    .addCase(regionsFetch.success, (state, { payload, meta }) => ({
      ...state,
      regions: { ...state.regions, [getRegionsKey(meta)]: payload.map(withReadableNames) },
    }))
    .addCase(coachedRestaurantsFetch.success, (state, { payload, meta }) => ({
      ...state,
      restaurants: { ...state.restaurants, [generateStoreKey(meta)]: payload },
    }))
    .addCase(routineCountsFetch.success, (state, { payload, meta }) => ({
      ...state,
      routineCounts: { ...state.routineCounts, [generateStoreKey(meta)]: payload },
    }))
    .addCase(opportunityCountsFetch.success, (state, { payload, meta }) => ({
      ...state,
      opportunityCounts: { ...state.opportunityCounts, [generateStoreKey(meta)]: payload },
    }))
    .addCase(storeScoresFetch.success, (state, { payload, meta: { offset, ...scope } }) => ({
      ...state,
      storeScores: grow(
        state.storeScores,
        generateStoreKey(scope),
        payload,
        offset,
        ({ storeId }) => storeId,
      ),
    }))
    .addCase(storeLeaderboardFetch.success, (state, { payload, meta }) => ({
      ...state,
      storeLeaderboards: { ...state.storeLeaderboards, [generateStoreKey(meta)]: payload },
    }))
    .addCase(teamLeaderboardFetch.success, (state, { payload, meta }) => ({
      ...state,
      teamLeaderboards: { ...state.teamLeaderboards, [generateStoreKey(meta)]: payload },
    }))
    .addCase(storeUsersFetch.success, (state, { payload, meta: { offset, ...about } }) => ({
      ...state,
      storeUsers: grow(state.storeUsers, getStoreUsersKey(about), payload, offset, ({ id }) => id),
    }))
    .addCase(forgetFigures, (state) => ({ ...state, ...noFigures }))
    .addCase(updateSelectedBrand, (state, { payload: { brand, isRestaurants } }) =>
      isRestaurants || brand === state.brand ? state : { ...arlDashboardInitState, brand },
    ),
);

/** The coach finds again what she has chosen. */
export const arlDashboardPersistence = {
  whitelist: ['brand', 'filters', 'franchisees'] as const,
};
