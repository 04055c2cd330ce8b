/*
 * Keeps the chosen role and how far the start of the app has come. A launch first reports that it
 * is in progress and may then be marked as a resume, which lasts until progress is next reported.
 * Cleaning the session puts back the initial values, sparing the role only if the payload asks for
 * it.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  cleanUserSessionData,
  resumeSession,
  setIsAppLaunchInProgress,
  setIsAppTranslationInitialized,
  setSelectedVendorTool,
} from './actions';
import type { TAppLaunchValidationState } from './types';

export const appLaunchValidationInitialState: TAppLaunchValidationState = {
  selectedVendorTool: null,
  isAppLaunchInProgress: false,
  isResuming: false,
  isAppTranslationInitialized: false,
};

/** Not persisted: only the choice of role outlives the process. */
export const appLaunchValidationStateBlacklist: (keyof TAppLaunchValidationState)[] = [
  'isAppLaunchInProgress',
  'isResuming',
  'isAppTranslationInitialized',
];

export const appLaunchValidationReducer = createReducer(
  appLaunchValidationInitialState,
  (builder) =>
    builder
      .addCase(setSelectedVendorTool, (state, { payload }) => {
        state.selectedVendorTool = payload;
      })
      .addCase(resumeSession, (state) => {
        state.isResuming = true;
      })
      .addCase(setIsAppLaunchInProgress, (state, { payload }) => {
        state.isAppLaunchInProgress = payload;
        // Cleared on true as well as on false: were resumeSession dispatched before the launch is
        // reported as begun, the resume would be lost.
        state.isResuming = false;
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
