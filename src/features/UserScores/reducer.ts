/*
 * Files headers and scores under a key made from the meta of the request; the selectors' own keyOf
 * makes it, so writing and reading agree. Scores of a period and of a day share one record, and
 * their charts are sorted by date before they are stored.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { sortChartDataByDate } from '@/components/dashboard/scores';
import { userDateScoreFetch, userScoreFetch, userScoreHeaderFetch } from './actions';
import { keyOf } from './selectors';
import type { TUserScoresState } from './types';

const initialState: TUserScoresState = { headers: {}, scores: {} };

export const userScoresReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(userScoreHeaderFetch.success, (state, { payload, meta }) => {
      state.headers[keyOf(meta)] = payload;
    })
    .addMatcher(
      isAnyOf(userScoreFetch.success, userDateScoreFetch.success),
      (state, { payload, meta }) => {
        state.scores[keyOf(meta)] = { ...payload, chart: sortChartDataByDate(payload.chart) };
      },
    ),
);
