import { createReducer } from '@reduxjs/toolkit';
import { pointReferencesFetch, totalPointsFetch } from './actions';
import type { TPointsState } from './types';

const initialState: TPointsState = { references: {}, totals: {} };

/** What is known stays when it can't be loaded anew: points hardly change, and are shown offline, too. */
export const pointsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(pointReferencesFetch.success, (state, { payload }) => {
      for (const { pointRef, point } of payload) state.references[pointRef] = point;
    })
    .addCase(totalPointsFetch.success, (state, { payload, meta }) => {
      state.totals[meta.velmoraId] = payload;
    }),
);
