import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { addPage, defaultPagination, noPages } from '../restaurants';
import {
  cancelVisitCreation,
  checkVisitTypeConductedSuccess,
  clearFetchCountriesParams,
  clearFetchFranchiseesParams,
  clearFocusAreas,
  countriesFetch,
  createCountryVisitFail,
  createCountryVisitSuccess,
  createVisit,
  createVisitFail,
  createVisitFromEventFail,
  createVisitFromEventSuccess,
  createVisitSuccess,
  focusAreasFetch,
  franchiseesByCountryFetch,
  postGenerateSmartVisitStandards,
  restaurantsFetch,
} from './actions';
import type { TVisitCreationState } from './types';

export const visitCreationInitialState: TVisitCreationState = {
  restaurants: noPages,
  countries: noPages,
  franchisees: noPages,
  fetchRestaurantsQuery: '',
  fetchRestaurantsParams: defaultPagination,
  fetchCountriesParams: defaultPagination,
  fetchFranchiseesParams: defaultPagination,
  visitCreationFormParams: { hasError: false },
  isVisitTypeConducted: false,
  focusAreasByRestaurant: {},
};

/** A visit to a restaurant exists: what was gathered for it has served. */
const visitCreated = (state: TVisitCreationState, id?: number): TVisitCreationState => ({
  ...state,
  idVisitTypeConducted: id,
  visitCreationFormParams: { hasError: false },
  isVisitTypeConducted: false,
  focusAreas: undefined,
  isFocusAreasFail: undefined,
});

/** A visit on its way from its type to the first question. */
export const visitCreationReducer = createReducer(visitCreationInitialState, (builder) =>
  builder
    .addCase(restaurantsFetch.success, (state, { payload }) => ({
      ...state,
      restaurants: addPage(state.restaurants, payload, payload.params),
      fetchRestaurantsQuery: payload.query,
      fetchRestaurantsParams: payload.params,
    }))
    .addCase(countriesFetch.success, (state, { payload }) => ({
      ...state,
      countries: addPage(state.countries, payload, payload.params),
      fetchCountriesParams: payload.params,
    }))
    .addCase(franchiseesByCountryFetch.success, (state, { payload }) => ({
      ...state,
      franchisees: addPage(state.franchisees, payload, payload.params),
      fetchFranchiseesParams: payload.params,
    }))
    .addCase(clearFetchCountriesParams, (state) => ({
      ...state,
      fetchCountriesParams: defaultPagination,
    }))
    .addCase(clearFetchFranchiseesParams, (state) => ({
      ...state,
      fetchFranchiseesParams: defaultPagination,
    }))
    .addCase(checkVisitTypeConductedSuccess, (state, { payload }) => ({
      ...state,
      isVisitTypeConducted: payload.copyNA,
    }))
    .addCase(createVisitSuccess, (state, { payload }) => visitCreated(state, payload.response.id))
    .addCase(createVisitFromEventSuccess, (state, { payload }) =>
      visitCreated(state, payload.response.metadata?.id),
    )
    .addCase(createCountryVisitSuccess, (state) => ({
      ...state,
      visitCreationFormParams: { hasError: false },
      isVisitTypeConducted: false,
    }))
    .addCase(focusAreasFetch.success, (state, { payload: { key, response } }) => ({
      ...state,
      focusAreas: response,
      focusAreasByRestaurant: { ...state.focusAreasByRestaurant, [key]: response },
      isFocusAreasFail: false,
    }))
    .addCase(focusAreasFetch.fail, (state, { payload: key }) => ({
      ...state,
      focusAreas: undefined,
      focusAreasByRestaurant: { ...state.focusAreasByRestaurant, [key]: [] },
      isFocusAreasFail: true,
    }))
    .addCase(clearFocusAreas, (state) => ({
      ...state,
      focusAreas: undefined,
      focusAreasByRestaurant: undefined,
    }))
    .addCase(cancelVisitCreation, (state) => ({
      ...state,
      isVisitTypeConducted: false,
      idVisitTypeConducted: undefined,
      focusAreas: undefined,
      focusAreasByRestaurant: undefined,
    }))
    .addMatcher(isAnyOf(createVisit, postGenerateSmartVisitStandards), (state) => ({
      ...state,
      idVisitTypeConducted: undefined,
    }))
    .addMatcher(
      isAnyOf(createVisitFail, createCountryVisitFail, createVisitFromEventFail),
      (state) => ({ ...state, visitCreationFormParams: { hasError: true } }),
    ),
);
