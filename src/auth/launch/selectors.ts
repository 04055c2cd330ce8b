/*
 * Reads the launch state for the sagas and for selectors of other slices. Each asks for no more of
 * the root state than this one slice, so states of differing shape can be passed in.
 */
import { EVendorToolApplication } from '@/auth/profile/constants';
import type { TAppLaunchValidationState } from './types';

type TState = { appLaunchValidation: TAppLaunchValidationState };

export const selectAppLaunchValidationState = (state: TState) => state.appLaunchValidation;

export const selectSelectedVendorTool = (state: TState) =>
  state.appLaunchValidation.selectedVendorTool;

export const selectIsShifManagerVendorTool = (state: TState) =>
  selectSelectedVendorTool(state) === EVendorToolApplication.ShiftManager;

export const selectIsAppLaunchInProgress = (state: TState) =>
  state.appLaunchValidation.isAppLaunchInProgress;

/**
 * While it holds, `openHomeSaga` opens a home without first waiting for the profile to be stored.
 */
export const selectIsResuming = (state: TState) => state.appLaunchValidation.isResuming;

/** Whether a role is chosen and its first screen open. */
export const selectIsAtHome = (state: TState) =>
  !selectIsAppLaunchInProgress(state) && selectSelectedVendorTool(state) !== null;

export const selectIsAppTranslationInitialized = (state: TState) =>
  state.appLaunchValidation.isAppTranslationInitialized;
