/*
 * Reads metrics out of the state, mostly those of the assigned restaurant. selectMetricsState
 * finds its entry, and the selectors built on it take one field or reduce a field to whether there
 * is anything to show. The routine counts come with the days they belong to and are given out when
 * these match the days asked for.
 */
import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import type { TDateRange } from '@/components/dates/filterPeriods';
import { selectRoutinesWidgetMetricsCurrentFilterValues } from '@/features/Dashboard/widgetPeriod';
import { isSame } from '@/utils/records';
import type { TMetrics, TMetricsState, TSalesByChannel } from './types';

type TState = { metrics: TMetricsState; profile: TUserProfile };

/**
 * One shared object: a new `{}` at each call would look like a change to useSelector and render
 * again for nothing.
 */
const noMetrics: TMetrics = {};

/**
 * What is known of the assigned restaurant. Each figure is undefined as long as there is no answer, also
 * after a failure.
 */
export const selectMetricsState = (state: TState) =>
  state.metrics[selectAssignedStoreId(state) ?? ''] ?? noMetrics;

export const selectOXAScoreCardData = (state: TState) => selectMetricsState(state).oxa;
/**
 * One text or one earlier visit is enough. An empty text or an empty history counts as nothing.
 */
export const selectHasOXAScoreCardData = (state: TState) => {
  const { kdsp, brandStandards, localStandards, history } = selectOXAScoreCardData(state) ?? {};
  return Boolean(kdsp || brandStandards || localStandards || history?.length);
};

export const selectPlekScoreCardData = (state: TState) => selectMetricsState(state).plek;
/**
 * Stricter than for OXA: the last visit counts only with both values. With `kdsp` but no `brand`
 * the result is false for an empty history and true for a history of one.
 */
export const selectHasPlekScoreCardData = (state: TState) => {
  const { kdsp, brand, history } = selectPlekScoreCardData(state) ?? {};
  return Boolean((kdsp && brand) || history?.length);
};

export const selectOSATScoreCardData = (state: TState, isB2b = false) =>
  selectMetricsState(state)[isB2b ? 'b2bOsat' : 'osat'];
/**
 * Compares with undefined, so that a figure of 0 counts as data. Without `isB2b` the default of
 * the selector above applies, which reads `osat`.
 */
export const selectHasOSATScoreCardData = (state: TState, isB2b?: boolean) =>
  Object.values(selectOSATScoreCardData(state, isB2b) ?? {}).some((value) => value !== undefined);

export const selectSalesCardData = (state: TState) => selectMetricsState(state).salesForecast;
export const selectSalesForecastChartData = (state: TState) =>
  selectMetricsState(state).detailedForecast;

/**
 * Shared for the same reason as `noMetrics`.
 */
const noSales: TSalesByChannel = {};
export const selectSalesByChannelGraphData = (state: TState) =>
  selectMetricsState(state).salesByChannel ?? noSales;

/** How the routines of a restaurant ended, on these days alone. */
export const selectStoreRoutineCounts = (
  { metrics }: { metrics: TMetricsState },
  storeId: number,
  days: TDateRange,
) => {
  // Takes any restaurant by its id, not just the assigned one. Where nothing is known of it, the
  // result is undefined whatever the days.
  const routines = metrics[storeId]?.routines;
  return isSame(routines?.dateRange, days) ? routines?.totalStatus : undefined;
};

/** How many routines ended in which way, on the days that the dashboard shows: never on others. */
export const selectRestaurantRoutinesStatus = createSelector(
  [
    (state: TState) => selectMetricsState(state).routines,
    selectRoutinesWidgetMetricsCurrentFilterValues,
  ],
  (routines, shownDays) =>
    routines && isSame(routines.dateRange, shownDays) ? routines.totalStatus : undefined,
);
