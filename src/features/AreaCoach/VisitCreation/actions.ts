/*
 * Defines the Redux actions that visit creation runs on: searches for a place, the check of a
 * visit type, three ways to make a visit, and the focus areas of a Smart Visit. Each
 * makeApiActions call yields a request, success and fail creator, exported both as a group and
 * under names of their own. The groups matter elsewhere: the steps in created.ts take the success
 * creators from them to report a visit whose form has closed. Plain createAction calls cover what
 * needs no answer, such as clearing or cancelling.
 */
import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TServerVisit } from '../Audit/types';
import type { TPaging, TRestaurant } from '../restaurants';
import type {
  TChosenFocusArea,
  TConductedType,
  TCountry,
  TCountryVisitCreationParams,
  TFocusAreaOffer,
  TFranchisee,
  TStartedEvent,
  TStoreVisitCreationParams,
  TVisitTypePlace,
} from './types';

/**
 * Computed once, because makeApiActions takes it as an argument while the plain actions below
 * append it by hand after an @.
 */
const DOMAIN = EReducerBasename.VisitCreation.toUpperCase();

// Where

type TFound<Item> = { items?: Item[]; length?: number; query: string; params: TPaging };

/** A search that brings its results in pages. */
const makeSearch = <Item, Search extends object = object>(baseName: string) =>
  makeApiActions<{ text: string } & Search, TFound<Item>, unknown, TPaging>(baseName, DOMAIN);

/**
 * Both country lists are optional and go beside the search text, so a search without them is
 * valid.
 */
export const restaurantsFetch = makeSearch<
  TRestaurant,
  { includeCountries?: readonly string[]; excludeCountries?: readonly string[] }
>('FETCH_RESTAURANTS');
export const fetchRestaurants = restaurantsFetch.request;
export const fetchRestaurantsSuccess = restaurantsFetch.success;
export const fetchRestaurantsFail = restaurantsFetch.fail;

export const countriesFetch = makeSearch<TCountry>('FETCH_COUNTRIES');
export const fetchCountries = countriesFetch.request;
export const fetchCountriesSuccess = countriesFetch.success;
export const fetchCountriesFail = countriesFetch.fail;

/**
 * Unlike the restaurant search, the codes are required here. The API call joins them with commas:
 * ['DE', 'FR'] is sent as 'DE,FR'.
 */
export const franchiseesByCountryFetch = makeSearch<
  TFranchisee,
  { countryIsoCodes: readonly string[] }
>('FETCH_FRANCHISEES_BY_COUNTRY_ISO_CODE');
export const fetchFranchiseesByCountryIsoCode = franchiseesByCountryFetch.request;
export const fetchFranchiseesByCountryIsoCodeSuccess = franchiseesByCountryFetch.success;
export const fetchFranchiseesByCountryIsoCodeFail = franchiseesByCountryFetch.fail;

export const clearFetchCountriesParams = createAction(`CLEAR_FETCH_COUNTRIES_PARAMS@${DOMAIN}`);
export const clearFetchFranchiseesParams = createAction(`CLEAR_FETCH_FRANCHISEE_PARAMS@${DOMAIN}`);

// The visit

export const visitTypeConductedCheck = makeApiActions<TVisitTypePlace, TConductedType>(
  'CHECK_VISIT_TYPE_CONDUCTED',
  DOMAIN,
);
export const checkVisitTypeConducted = visitTypeConductedCheck.request;
export const checkVisitTypeConductedSuccess = visitTypeConductedCheck.success;
export const checkVisitTypeConductedFail = visitTypeConductedCheck.fail;

/**
 * The request is optional, so a reducer or saga can't rely on it, although the late answers
 * reported from created.ts do bring it along.
 */
type TCreated<Request, Response> = { request?: Request; response: Response };
/** The key of the form's screen: it may have to go on by itself. */
type TFormMeta = { form?: string };

export const visitCreation = makeApiActions<
  TStoreVisitCreationParams,
  TCreated<TStoreVisitCreationParams, TServerVisit>,
  unknown,
  TFormMeta
>('CREATE_VISIT', DOMAIN);
export const createVisit = visitCreation.request;
/**
 * Also put by follow in created.ts when the answer comes after the form's screen has closed, so
 * handling it must not depend on an open form.
 */
export const createVisitSuccess = visitCreation.success;
export const createVisitFail = visitCreation.fail;

/** A planned visit becomes one. */
export const visitFromEventCreation = makeApiActions<
  TStoreVisitCreationParams,
  TCreated<TStoreVisitCreationParams, TStartedEvent>,
  unknown,
  TFormMeta
>('CREATE_VISIT_FROM_EVENT', DOMAIN);
export const createVisitFromEvent = visitFromEventCreation.request;
/**
 * The response is the started event and not a visit: the visit's id lies in its metadata, which
 * may be missing.
 */
export const createVisitFromEventSuccess = visitFromEventCreation.success;
export const createVisitFromEventFail = visitFromEventCreation.fail;

/**
 * Only the id of the new visit comes back, where a store visit is answered in full.
 */
export const countryVisitCreation = makeApiActions<
  TCountryVisitCreationParams,
  TCreated<TCountryVisitCreationParams, { id: number }>,
  unknown,
  TFormMeta
>('CREATE_COUNTRY_VISIT', DOMAIN);
export const createCountryVisit = countryVisitCreation.request;
export const createCountryVisitSuccess = countryVisitCreation.success;
export const createCountryVisitFail = countryVisitCreation.fail;

/** A form is left without its visit. */
export const cancelVisitCreation = createAction(`CANCEL_VISIT_CREATION@${DOMAIN}`);

// What a Smart Visit looks at

/** Asked for, and answered, by the restaurant's number. */
export const focusAreasFetch = makeApiActions<
  string,
  { key: string; response: TFocusAreaOffer[] },
  string
>('GET_FOCUS_AREAS', DOMAIN);
export const getFocusAreas = focusAreasFetch.request;
/**
 * The key travels with the list, so a late answer can still be matched to its restaurant.
 */
export const getFocusAreasSuccess = focusAreasFetch.success;
export const getFocusAreasFail = focusAreasFetch.fail;
export const clearFocusAreas = createAction(`CLEAR_FOCUS_AREAS@${DOMAIN}`);

/** The back end puts the questions of a visit together; the answer is its id. */
export const smartVisitGeneration = makeApiActions<
  { visitId: number; focusAreaId: readonly TChosenFocusArea[]; storeId?: number },
  number
>('GENERATE_SMART_VISIT_STANDARDS', DOMAIN);
/**
 * The visit's id goes into the path and focusAreaId, a list in spite of its name, is the body. The
 * API function has no parameter for storeId.
 */
export const postGenerateSmartVisitStandards = smartVisitGeneration.request;
export const postGenerateSmartVisitStandardsSuccess = smartVisitGeneration.success;
export const postGenerateSmartVisitStandardsFail = smartVisitGeneration.fail;
