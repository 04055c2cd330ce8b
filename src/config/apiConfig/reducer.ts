/*
 * Keeps the environment's name together with the configuration looked up for it.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { API_ENVIRONMENT } from '@/config/build';
import { updateApiEnvironment, updateDevSettings } from './actions';
import { getFinalApiConfig } from './environments';
import type { TConfigState } from './types';

export const configInitialState: TConfigState = {
  apiEnvironment: API_ENVIRONMENT,
  apiConfig: getFinalApiConfig(API_ENVIRONMENT),
};

export function configReducer(
  state: TConfigState = configInitialState,
  action: UnknownAction,
): TConfigState {
  // Both fields change in one step, so the name and the addresses stay a pair.
  if (updateApiEnvironment.match(action)) {
    const { apiEnvironment } = action.payload;
    return { ...state, apiEnvironment, apiConfig: getFinalApiConfig(apiEnvironment) };
  }
  // The merge is shallow: an `apiConfig` in the payload replaces the whole old one. Other actions
  // return the same object.
  return updateDevSettings.match(action) ? { ...state, ...action.payload } : state;
}
