/*
 * Keeps the list of micro-apps, which is undefined until a first fetch succeeds. Each fetch
 * replaces it whole.
 */
import { createReducer } from '@reduxjs/toolkit';
import { microAppConfirmation, microAppsFetch } from './actions';
import type { TMicroAppsState } from './types';

const initialState: TMicroAppsState = {};

export const microAppsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(microAppsFetch.success, (_state, { payload }) => ({ mapps: payload }))
    .addCase(microAppConfirmation.success, (state, { meta }) => {
      // With no list yet, or an id that isn't in it, nothing changes.
      const microApp = state.mapps?.find(({ mappId }) => mappId === meta.mappId);
      if (microApp) microApp.isAuthorizedByUser = true;
    }),
);
