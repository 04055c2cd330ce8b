import { createAction } from '@reduxjs/toolkit';
import type { ENavigateToLoginActionSource } from './constants';

export const FETCH_TOKEN = 'FETCH_TOKEN_REQUEST@Auth';
/** Exchanges the code of a finished login page for tokens. */
export const fetchToken = createAction<string>(FETCH_TOKEN);
export const FETCH_TOKEN_SUCCESS = 'FETCH_TOKEN_SUCCESS@Auth';
export const fetchTokenSuccess = createAction<{ idToken: string }>(FETCH_TOKEN_SUCCESS);
/** Somebody else than the last time: what waited here for that one is none of their business. */
export const otherUserSignedIn = createAction('OTHER_USER_SIGNED_IN@Auth');
export const FETCH_TOKEN_FAIL = 'FETCH_TOKEN_FAIL@Auth';
export const fetchTokenFail = createAction<{ message?: string }>(FETCH_TOKEN_FAIL);

/** Somebody has turned away from a login, or begins another one: the one before signs nobody in. */
export const leaveLogin = createAction('LEAVE_LOGIN@Auth');

export const AUTH_FAIL = 'AUTH_FAIL@Auth';
/** The user cannot sign in; the message says why. */
export const authFail = createAction<{ message?: string }>(AUTH_FAIL);

export const LOG_OUT = 'LOG_OUT_REQUEST@Auth';
export const logOut = createAction(LOG_OUT);
export const LOG_OUT_SUCCESS = 'LOG_OUT_SUCCESS@Auth';
export const logOutSuccess = createAction(LOG_OUT_SUCCESS);
export const LOG_OUT_FAIL = 'LOG_OUT_FAIL@Auth';
export const logOutFail = createAction(LOG_OUT_FAIL);
/** For the loading flag. */
export const logout = { actionBaseName: 'LOG_OUT' };

export const SOFT_LOGOUT = 'SOFT_LOGOUT@Auth';
/** Leaves the role and the shift; the user stays signed in and chooses a role again. */
export const softLogout = createAction(SOFT_LOGOUT);

export const CLEAN_PROFILE = 'CLEAN_PROFILE@Auth';
export const cleanProfile = createAction(CLEAN_PROFILE);

export const NAVIGATE_TO_LOGIN = 'NAVIGATE_TO_LOGIN@Common';
/** The one way back to the login screens. */
export const navigateToLogin = createAction<{ source: ENavigateToLoginActionSource }>(
  NAVIGATE_TO_LOGIN,
);
