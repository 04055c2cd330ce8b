/*
 * Keeps the scores and the rankings, each filed under the id of its restaurant. Both reducers are
 * fed from two sides: by their own requests and by the dashboard's combined answer, which may lack
 * either part. The restaurant, period, date and offset come from the action's meta, not from the
 * answer. A score of a certain date gets a key of its own, beside the one of its period.
 */
import { createReducer } from '@reduxjs/toolkit';
import { sortChartDataByDate, type TScoreRecord } from '@/components/dashboard/scores';
import { mergeWithStore, withPage } from '@/utils/lists';
import { dashboardFetch, leaderboardFetch, scoreCardFetch, scoreCardMetricsFetch } from './actions';
import { getScoreCardKey } from './constants';
import type { TLeaderboardState, TScoreCardState } from './types';

/**
 * Sorts the chart into a new record and leaves the payload's own field alone. A score without a
 * chart passes through as it is.
 */
const inOrder = (score: TScoreRecord): TScoreRecord =>
  score.chart ? { ...score, chart: sortChartDataByDate(score.chart) } : score;

/** How restaurants are rated. */
export const scoreCardReducer = createReducer({} as TScoreCardState, (builder) =>
  builder
    .addCase(scoreCardFetch.success, (state, { payload, meta: { storeId, period } }) =>
      mergeWithStore(state, storeId, { [getScoreCardKey(period)]: inOrder(payload) }),
    )
    .addCase(scoreCardMetricsFetch.success, (state, { payload, meta: { storeId, period, date } }) =>
      mergeWithStore(state, storeId, { [getScoreCardKey(period, date)]: payload }),
    )
    .addCase(
      dashboardFetch.success,
      (state, { payload: { SCORECARD: score }, meta: { storeId, period } }) =>
        score
          ? mergeWithStore(state, storeId, { [getScoreCardKey(period)]: inOrder(score) })
          : state,
    ),
);

/** How restaurants did last week beside others. */
export const leaderboardReducer = createReducer({} as TLeaderboardState, (builder) =>
  builder
    .addCase(leaderboardFetch.success, (state, { payload, meta: { storeId, offset } }) => {
      // Whoever has moved down since the page before comes again.
      const ranking = withPage(state[storeId], payload, offset, (row) => row.storeId);
      // Before the first page, state[storeId] is undefined or holds just the place that the
      // dashboard brought, so withPage has to cope with both.
      return mergeWithStore(state, storeId, ranking);
    })
    .addCase(dashboardFetch.success, (state, { payload, meta }) => {
      // Returning the same state keeps its reference, so nothing that selects from it sees a
      // change.
      if (!payload.LEADER_BOARD) return state;
      const { items: own, totalElements } = payload.LEADER_BOARD;
      // Of a restaurant that isn't ranked, the first row can be another one's.
      const isOwn = String(own?.storeId ?? meta.storeId) === String(meta.storeId);
      // Asked for 1101 and given a row of 1102 in place 1, isOwn is false and the position stays
      // undefined. A row without an id counts as the restaurant's own.
      const position = isOwn ? own?.place : undefined;
      // Compared with undefined, so that a position of 0 would still count as one.
      const place = position === undefined ? undefined : { position, totalElements };
      return mergeWithStore(state, meta.storeId, { place });
    }),
);
