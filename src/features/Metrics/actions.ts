/*
 * Defines the request actions behind the metrics cards and graphs. Every family is built by one
 * helper, which fixes the Metrics prefix and leaves the answer's type, and where needed the meta's
 * type, to the caller. Each family is exported whole, and its request creator a second time under
 * a name of its own for dispatching.
 */
import type { TDateRange } from '@/components/dates/filterPeriods';
import type { TStoreMeta } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type {
  TOSATScoreCard,
  TOXAScoreCard,
  TPlekScoreCard,
  TRoutineStatusCount,
  TSalesByChannel,
  TSalesCard,
  TSalesForecastPoint,
} from './types';

/**
 * Requests have no payload: what to fetch, at least the store, travels in the meta. The base name
 * must be unique, as it is what tells one family's actions from another's.
 */
const makeFamily = <Answer, Meta extends TStoreMeta = TStoreMeta>(baseName: string) =>
  makeApiActions<undefined, Answer, unknown, Meta>(
    baseName,
    EReducerBasename.Metrics.toUpperCase(),
  );

export const oxaScoreCardFetch = makeFamily<TOXAScoreCard>('FETCH_OXA_SCORE_CARD');
export const fetchOXAScoreCard = oxaScoreCardFetch.request;

export const plekScoreCardFetch = makeFamily<TPlekScoreCard>('FETCH_PLEK_SCORE_CARD');
export const fetchPlekScoreCard = plekScoreCardFetch.request;

export const osatScoreCardFetch = makeFamily<TOSATScoreCard>('FETCH_OSAT_SCORE_CARD');
export const fetchOSATScoreCard = osatScoreCardFetch.request;

/**
 * Shares its answer's type with the family above, but not its name, which keeps the two scores
 * apart.
 */
export const b2bOsatScoreCardFetch = makeFamily<TOSATScoreCard>('FETCH_B2B_OSAT_SCORE_CARD');
export const fetchB2BOSATScoreCard = b2bOsatScoreCardFetch.request;

export const salesScoreCardFetch = makeFamily<TSalesCard>('FETCH_SALES_SCORE_CARD');
export const fetchSalesScoreCard = salesScoreCardFetch.request;

/** The day, hour by hour. */
export const salesForecastChartFetch = makeFamily<TSalesForecastPoint[]>(
  'FETCH_SALES_FORECAST_CHART_DATA',
);
export const fetchSalesForecastChartData = salesForecastChartFetch.request;

/**
 * Today and the history have the same shape but separate families, so each can be requested
 * without the other.
 */
export const salesByChannelTodayFetch = makeFamily<TSalesByChannel>(
  'FETCH_SALES_BY_CHANNEL_TODAY_GRAPH_DATA',
);
export const fetchSalesByChannelTodayGraphData = salesByChannelTodayFetch.request;

/** Last week, the last six weeks and last year. */
export const salesByChannelHistoryFetch = makeFamily<TSalesByChannel>(
  'FETCH_SALES_BY_CHANNEL_HISTORY_GRAPH_DATA',
);
export const fetchSalesByChannelHistoryGraphData = salesByChannelHistoryFetch.request;

/**
 * The one family with a wider meta: it also needs a date range with both ends given.
 */
export const restaurantRoutinesFetch = makeFamily<
  TRoutineStatusCount[],
  TStoreMeta & { dateRange: Required<TDateRange> }
>('FETCH_RESTAURANT_ROUTINES_METRICS');
export const fetchRestaurantRoutinesMetrics = restaurantRoutinesFetch.request;
