import { createAction } from '@reduxjs/toolkit';
import type { TPosition } from '../types';

const DOMAIN = 'UserLocation';

export const GET_USER_LOCATION = `GET_USER_LOCATION@${DOMAIN}`;
export const GET_USER_LOCATION_SUCCESS = `GET_USER_LOCATION_SUCCESS@${DOMAIN}`;
export const GET_USER_LOCATION_FAIL = `GET_USER_LOCATION_FAIL@${DOMAIN}`;

/** Reads where the user is and, if wanted, opens the map of restaurants there. */
export const getUserLocation = createAction<{ onSuccessNavigateToMap?: boolean }>(
  GET_USER_LOCATION,
);
export const getUserLocationSuccess = createAction<TPosition>(GET_USER_LOCATION_SUCCESS);
export const getUserLocationFail = createAction<unknown>(GET_USER_LOCATION_FAIL);
