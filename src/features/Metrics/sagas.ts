/*
 * Ties each metrics request to the API call that answers it. loadTask makes a task from a family
 * of actions and a function that fetches the answer, and metricsSaga starts these tasks on the
 * matching request actions. Audit, satisfaction and routine calls use the store's id as it comes
 * in the meta. Sales calls go through askForSales, which first looks up another number for the
 * store in the state.
 */
import { call, select } from 'typed-redux-saga';
import { selectUserStoreById } from '@/auth/profile/selectors';
import type { TStoreMeta } from '@/features/stores/types';
import { loadTask } from '@/network/requestTask';
import { ResponseError } from '@/network/responseError';
import { onEvery, onLatest } from '@/state/tasks';
import {
  b2bOsatScoreCardFetch,
  osatScoreCardFetch,
  oxaScoreCardFetch,
  plekScoreCardFetch,
  restaurantRoutinesFetch,
  salesByChannelHistoryFetch,
  salesByChannelTodayFetch,
  salesForecastChartFetch,
  salesScoreCardFetch,
} from './actions';
import {
  getB2BOsatCard,
  getDetailedForecast,
  getOSATScore,
  getOXAScoreCard,
  getPlekScoreCard,
  getRestaurantRoutineMetrics,
  getSalesByChannel,
  getSalesForecast,
} from './api';
import { ESalesByChannelPeriod } from './constants';

const loadOXA = loadTask(oxaScoreCardFetch, ({ meta }) => getOXAScoreCard(meta.storeId));
const loadPlek = loadTask(plekScoreCardFetch, ({ meta }) => getPlekScoreCard(meta.storeId));
const loadOSAT = loadTask(osatScoreCardFetch, ({ meta }) => getOSATScore(meta.storeId));
const loadB2BOSAT = loadTask(b2bOsatScoreCardFetch, ({ meta }) => getB2BOsatCard(meta.storeId));

/**
 * The range comes from the action's meta, which the reducer reads as well to store the totals with
 * their dates.
 */
const loadRoutines = loadTask(restaurantRoutinesFetch, ({ meta: { storeId, dateRange } }) =>
  getRestaurantRoutineMetrics(storeId, dateRange.dateFrom, dateRange.dateTo),
);

// Sales

/** Asks the sales service, which has a number of its own for each restaurant. */
const askForSales = <Answer>(ask: (localStoreNumber: string | number) => Promise<Answer>) =>
  function* ({ meta }: { meta: TStoreMeta }) {
    // Looked up when the task runs and not when it is defined, so it reflects the profile at the
    // time of the request.
    const store = yield* select(selectUserStoreById, meta.storeId);
    // Covers an unknown store as well as one without a number. Throwing here means that the sales
    // service isn't asked with an empty number.
    if (!store?.localStoreNumber) throw new ResponseError();
    return yield* call(ask, store.localStoreNumber);
  };

const loadSales = loadTask(salesScoreCardFetch, askForSales(getSalesForecast));
const loadSalesChart = loadTask(salesForecastChartFetch, askForSales(getDetailedForecast));

/**
 * Short names for the periods, so that the calls below read plainly.
 */
const { Today, LastWeek, LastSixWeeks, LastYear } = ESalesByChannelPeriod;

const loadChannelsToday = loadTask(
  salesByChannelTodayFetch,
  askForSales((storeNumber) => getSalesByChannel(Today, storeNumber)),
);
/**
 * The three periods are asked for one after the other, each waiting for the one before. If one of
 * them fails, the whole answer fails and the periods already fetched are not passed on. The
 * results are spread into one object, which the reducer lays over the periods it holds.
 */
const loadChannelsHistory = loadTask(
  salesByChannelHistoryFetch,
  askForSales(async (storeNumber) => ({
    ...(await getSalesByChannel(LastWeek, storeNumber)),
    ...(await getSalesByChannel(LastSixWeeks, storeNumber)),
    ...(await getSalesByChannel(LastYear, storeNumber)),
  })),
);

/**
 * A loader does nothing until it is bound to its request action here, so a new one needs a line of
 * its own.
 */
export function* metricsSaga() {
  yield onEvery(oxaScoreCardFetch.request, loadOXA);
  yield onEvery(plekScoreCardFetch.request, loadPlek);
  yield onEvery(osatScoreCardFetch.request, loadOSAT);
  yield onEvery(b2bOsatScoreCardFetch.request, loadB2BOSAT);
  yield onEvery(salesScoreCardFetch.request, loadSales);
  yield onEvery(salesForecastChartFetch.request, loadSalesChart);
  yield onEvery(salesByChannelTodayFetch.request, loadChannelsToday);
  yield onEvery(salesByChannelHistoryFetch.request, loadChannelsHistory);
  // Of two periods the one asked about last is meant.
  yield onLatest(restaurantRoutinesFetch.request, loadRoutines);
}
