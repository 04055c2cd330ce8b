import { createAction } from '@reduxjs/toolkit';
import type { EVendorToolApplication } from '@/auth/profile/constants';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';

const DOMAIN = EReducerBasename.AppLaunchValidation.toUpperCase();

export const APP_LAUNCH_VALIDATION = `APP_LAUNCH_VALIDATION@${DOMAIN}`;
export const appLaunchValidation = createAction(APP_LAUNCH_VALIDATION);

export const VALIDATE_SHIFT = `VALIDATE_SHIFT@${DOMAIN}`;
export const validateShift = createAction(VALIDATE_SHIFT);

export type TSessionCleanOptions = {
  /** The choice of role survives. */
  keepVendorTool?: boolean;
  /** A tapped notification that still waits for a role survives. */
  softClean?: boolean;
};
export const CLEAN_USER_SESSION_DATA = `CLEAN_USER_SESSION_DATA@${DOMAIN}`;
/** Ends a user's session in every slice that keeps something of it. Unsent work stays. */
export const cleanUserSessionData = createAction(
  CLEAN_USER_SESSION_DATA,
  (options: TSessionCleanOptions | null = null) => ({ payload: options }),
);

export const {
  request: getValidToken,
  success: getValidTokenSuccess,
  fail: getValidTokenFail,
} = makeApiActions<undefined, { idToken: string }>('GET_VALID_TOKEN', DOMAIN);

/** Let in the user whom the device knows; what the back end says of them comes behind. */
export const resumeSession = createAction(`RESUME_SESSION@${DOMAIN}`);

export const HANDLE_SELECT_VENDOR_TOOL = `HANDLE_SELECT_VENDOR_TOOL@${DOMAIN}`;
/** Choose the user's role, or ask for it. */
export const handleSelectVendorTool = createAction(HANDLE_SELECT_VENDOR_TOOL);

export const SET_SELECTED_VENDOR_TOOL = `SET_SELECTED_VENDOR_TOOL@${DOMAIN}`;
export const setSelectedVendorTool = createAction<EVendorToolApplication | null>(
  SET_SELECTED_VENDOR_TOOL,
);

export const setIsAppLaunchInProgress = createAction<boolean>(
  `SET_IS_APP_LAUNCH_IN_PROGRESS@${DOMAIN}`,
);
export const setIsAppTranslationInitialized = createAction<boolean>(
  `SET_IS_APP_TRANSLATION_INITIALIZED@${DOMAIN}`,
);
