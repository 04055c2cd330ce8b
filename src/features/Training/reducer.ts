/*
 * Keeps each store's team under its id. A failure deletes the entry, so an older list doesn't
 * outlive a failed reload.
 */
import { createReducer } from '@reduxjs/toolkit';
import { trainingsFetch } from './actions';
import type { TTrainingsState } from './types';

export const trainingsReducer = createReducer({} as TTrainingsState, (builder) =>
  builder
    .addCase(trainingsFetch.success, (state, { payload, meta }) => {
      state[meta.storeId] = payload;
    })
    .addCase(trainingsFetch.fail, (state, { meta }) => {
      delete state[meta.storeId];
    }),
);
