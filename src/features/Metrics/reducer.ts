/*
 * Keeps the metrics of each store under its id, as the answers to requests come in. A success
 * merges its part into the store's entry and a failure sets that part to undefined, leaving the
 * other parts alone. Sales by channel are merged one level deeper, since two separate requests
 * fill different periods of the same object. The cleaning of the user's session data brings back
 * the empty state.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { mergeWithStore } from '@/utils/lists';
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
import { ESalesByChannelPeriod } from './constants';
import type { TMetrics, TMetricsState } from './types';

export const metricsInitialState: TMetricsState = {};

/**
 * The store's id travels in the action's meta and not in the payload, so failures can be filed
 * under the right store too.
 */
type TAboutStore = { meta: { storeId: number } };

/** The dashboard's figures. What couldn't be brought up to date is forgotten: it would pass for today's. */
export const metricsReducer = createReducer(metricsInitialState, (builder) => {
  // Builds the handler for a success: toMetrics names the field under which the payload is kept,
  // and the types tie it to what the request returns.
  const keep =
    <Payload>(toMetrics: (payload: Payload) => TMetrics) =>
    (state: TMetricsState, { payload, meta }: TAboutStore & { payload: Payload }) =>
      mergeWithStore(state, meta.storeId, toMetrics(payload));
  // The key is kept with the value undefined, which overwrites the older figure in the merge.
  const forget =
    (metric: keyof TMetrics) =>
    (state: TMetricsState, { meta }: TAboutStore) =>
      mergeWithStore(state, meta.storeId, { [metric]: undefined });

  // Redux Toolkit wants every addCase before the first addMatcher. The matcher spreads the periods
  // already held, because a plain keep would let today's answer wipe out the history, and the
  // other way round. For the same reason a failure of today's request clears only Today.
  builder
    .addCase(
      oxaScoreCardFetch.success,
      keep((oxa) => ({ oxa })),
    )
    .addCase(oxaScoreCardFetch.fail, forget('oxa'))
    .addCase(
      plekScoreCardFetch.success,
      keep((plek) => ({ plek })),
    )
    .addCase(plekScoreCardFetch.fail, forget('plek'))
    .addCase(
      osatScoreCardFetch.success,
      keep((osat) => ({ osat })),
    )
    .addCase(osatScoreCardFetch.fail, forget('osat'))
    .addCase(
      b2bOsatScoreCardFetch.success,
      keep((b2bOsat) => ({ b2bOsat })),
    )
    .addCase(b2bOsatScoreCardFetch.fail, forget('b2bOsat'))
    .addCase(
      salesScoreCardFetch.success,
      keep((salesForecast) => ({ salesForecast })),
    )
    .addCase(salesScoreCardFetch.fail, forget('salesForecast'))
    .addCase(
      salesForecastChartFetch.success,
      keep((detailedForecast) => ({ detailedForecast })),
    )
    .addCase(salesForecastChartFetch.fail, forget('detailedForecast'))
    .addCase(restaurantRoutinesFetch.success, (state, { payload, meta }) => {
      const { storeId, dateRange } = meta;
      // Turns the list into a lookup by status: a status "done" with a total of 3 becomes { done:
      // 3 }. If a status came twice, the later total would stay. An empty list gives an empty
      // object, which differs from the undefined left by a failure.
      const totalStatus = Object.fromEntries(
        payload.map(({ status, totalRoutine }) => [status, totalRoutine]),
      );
      // The dates are stored with the totals, as these mean little without the period they were
      // asked for.
      return mergeWithStore(state, storeId, { routines: { dateRange, totalStatus } });
    })
    .addCase(restaurantRoutinesFetch.fail, forget('routines'))
    .addCase(salesByChannelTodayFetch.fail, (state, { meta: { storeId } }) =>
      mergeWithStore(state, storeId, {
        salesByChannel: {
          ...state[storeId]?.salesByChannel,
          [ESalesByChannelPeriod.Today]: undefined,
        },
      }),
    )
    .addCase(cleanUserSessionData, () => metricsInitialState)
    .addMatcher(
      isAnyOf(salesByChannelTodayFetch.success, salesByChannelHistoryFetch.success),
      (state, { payload, meta: { storeId } }) =>
        mergeWithStore(state, storeId, {
          salesByChannel: { ...state[storeId]?.salesByChannel, ...payload },
        }),
    );
});
