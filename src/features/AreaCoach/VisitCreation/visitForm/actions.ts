import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TPaging } from '../../restaurants';
import type { TDayPart } from './constants';
import type { TFranchiseeUser, TRestaurantParams } from './types';

const DOMAIN = EReducerBasename.VisitForm.toUpperCase();

export const dayPartsFetch = makeApiActions<undefined, readonly TDayPart[]>(
  'FETCH_VISIT_DAY_PART',
  DOMAIN,
);
export const fetchDayParts = dayPartsFetch.request;
export const fetchDayPartsSuccess = dayPartsFetch.success;
export const fetchDayPartsFail = dayPartsFetch.fail;

type TSearch = { query: string; restaurantParams: TRestaurantParams };

export const franchiseesFetch = makeApiActions<
  TSearch,
  { query: string; items?: TFranchiseeUser[]; length?: number; params: TPaging },
  unknown,
  TPaging
>('FETCH_FRANCHISEES', DOMAIN);
/** The people of a restaurant's franchisee, who can be its manager on duty. */
export const fetchFranchisees = franchiseesFetch.request;
export const fetchFranchiseesSuccess = franchiseesFetch.success;
export const fetchFranchiseesFail = franchiseesFetch.fail;

/** One of them by their id. It has a flag of its own, and the list stays. */
export const franchiseeLookUp = makeApiActions<TSearch, TFranchiseeUser[], unknown, TPaging>(
  'LOOK_UP_FRANCHISEE',
  DOMAIN,
);
export const lookUpFranchisee = franchiseeLookUp.request;

export const CLEAR_VISIT_FORM_DATA = `CLEAR_VISIT_FORM_DATA@${DOMAIN}`;
export const clearVisitFormData = createAction(CLEAR_VISIT_FORM_DATA);

export const SET_MOD_FORM_DATA = `SET_MOD_FORM_DATA@${DOMAIN}`;
export const setModVisitFormData = createAction<TFranchiseeUser>(SET_MOD_FORM_DATA);
