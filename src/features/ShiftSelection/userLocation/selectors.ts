import type { TUserLocationState } from '../types';

/** The user's last known position, or null. */
export const selectUserLocation = (state: { userLocation: TUserLocationState }) =>
  state.userLocation.userLocation;
