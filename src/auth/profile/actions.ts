import { createAction } from '@reduxjs/toolkit';
import type { EPrimaryBrand } from '@/config/brands';
import type { TUserStore } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';
import type { EOilTypeMetric, ETemperatureTypeMetric } from './constants';
import type { TUserProfile } from './types';

const DOMAIN = 'Profile';

export const SET_PROFILE = `SET_PROFILE@${DOMAIN}`;
/** The user as the app's own back end knows them. */
export const setProfile = createAction<TUserProfile>(SET_PROFILE);

export const SET_VELMORA_PROFILE = `SET_VELMORA_PROFILE@${DOMAIN}`;
/** A user of whom only the id token tells. */
export const setVelmoraProfile = createAction<TUserProfile>(SET_VELMORA_PROFILE);

export const UPDATE_PROFILE = `UPDATE_PROFILE@${DOMAIN}`;
export const updateProfile = createAction<TUserProfile>(UPDATE_PROFILE);

export const userStores = makeApiActions<
  undefined,
  { stores: TUserStore[]; franchiseeStores: TUserStore[] }
>('FETCH_USER_STORES', DOMAIN);

export const CLEAN_USER_STORES = `CLEAN_USER_STORES@${DOMAIN}`;
export const cleanUserStores = createAction(CLEAN_USER_STORES);

export const updateTemperatureMetric = createAction<ETemperatureTypeMetric>(
  `UPDATE_TEMPERATURE_METRIC@${DOMAIN}`,
);

export const updateOilMetric = createAction<EOilTypeMetric>(`UPDATE_OIL_METRIC@${DOMAIN}`);

export type TSelectedBrand = {
  brand: EPrimaryBrand | null;
  /** It is that of the restaurant that the user goes to: what they have picked for other tools stays. */
  isRestaurants?: boolean;
  /** Opens the given route of the app's stack, with no way back, once the brand is in force. */
  withReset?: boolean;
  route?: string;
};
export const UPDATE_SELECTED_BRAND = `UPDATE_SELECTED_BRAND@${DOMAIN}`;
export const updateSelectedBrand = createAction<TSelectedBrand>(UPDATE_SELECTED_BRAND);
