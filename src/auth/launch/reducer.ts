import { createReducer } from '@reduxjs/toolkit';
import {
  cleanUserSessionData,
  setIsAppLaunchInProgress,
  setIsAppTranslationInitialized,
  setSelectedVendorTool,
} from './actions';
import type { TAppLaunchValidationState } from './types';

export const appLaunchValidationInitialState: TAppLaunchValidationState = {
  selectedVendorTool: null,
  isAppLaunchInProgress: false,
  isAppTranslationInitialized: false,
};

/** Not persisted: only the choice of role outlives the process. */
export const appLaunchValidationStateBlacklist: (keyof TAppLaunchValidationState)[] = [
  'isAppLaunchInProgress',
  'isAppTranslationInitialized',
];

export const appLaunchValidationReducer = createReducer(
  appLaunchValidationInitialState,
  (builder) =>
    builder
      .addCase(setSelectedVendorTool, (state, { payload }) => {
        state.selectedVendorTool = payload;
      })
      .addCase(setIsAppLaunchInProgress, (state, { payload }) => {
        state.isAppLaunchInProgress = payload;
      })
      .addCase(setIsAppTranslationInitialized, (state, { payload }) => {
        state.isAppTranslationInitialized = payload;
      })
      .addCase(cleanUserSessionData, ({ selectedVendorTool }, { payload }) =>
        payload?.keepVendorTool
          ? { ...appLaunchValidationInitialState, selectedVendorTool }
          : appLaunchValidationInitialState,
      ),
);
