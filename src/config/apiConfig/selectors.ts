/*
 * Reads the configuration and builds the sign-in addresses from it. The selectors are chained,
 * each taking an earlier one's result, so a derived address is worked out again only when
 * `apiConfig` is another object.
 */
import { createSelector } from '@reduxjs/toolkit';
import { fillAddress, loginRedirectUriOf } from './environments';
import type { TConfigState } from './types';

export const selectConfig = (state: { config: TConfigState }) => state.config;

export const selectApiEnvironment = createSelector(
  selectConfig,
  ({ apiEnvironment }) => apiEnvironment,
);

export const selectApiConfig = createSelector(selectConfig, ({ apiConfig }) => apiConfig);

export const selectLoginRedirectUri = createSelector(selectApiConfig, loginRedirectUriOf);

/** The hosted login page. Each sign-in adds what makes it its own (`@/auth/session/pendingLogin`). */
export const selectWebViewAuthUrl = createSelector(
  [selectApiConfig, selectLoginRedirectUri],
  ({ LOGIN_BASE_URL, CLIENT_ID }, redirectUri) =>
    `${fillAddress(LOGIN_BASE_URL)}/oauth2/authorize?response_type=code&client_id=${CLIENT_ID}` +
    `&redirect_uri=${encodeURIComponent(redirectUri)}`,
);
