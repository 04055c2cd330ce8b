import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { EVisitLevel, EVisitTypePermission } from './constants';
import type { TVisit, TVisitRatings, TVisitsFilters, TVisitsHomeState } from './types';

const HOME_DOMAIN = EReducerBasename.VisitsHome.toUpperCase();
const ALL_VISITS_DOMAIN = EReducerBasename.AllVisits.toUpperCase();

// The visits home

export const visitTypesFetch = makeApiActions<
  { permission?: EVisitTypePermission; visitLevel?: EVisitLevel } | undefined,
  TVisitsHomeState['visitTypes']
>('FETCH_VISIT_TYPES', HOME_DOMAIN);
export const fetchVisitTypes = visitTypesFetch.request;
export const fetchVisitTypesSuccess = visitTypesFetch.success;
export const fetchVisitTypesFail = visitTypesFetch.fail;

export const activeVisitsFetch = makeApiActions<undefined, TVisit[]>(
  'FETCH_ACTIVE_VISITS',
  HOME_DOMAIN,
);
export const fetchActiveVisits = activeVisitsFetch.request;
export const fetchActiveVisitsSuccess = activeVisitsFetch.success;
export const fetchActiveVisitsFail = activeVisitsFetch.fail;

export const activeVisitDeletion = makeApiActions<TVisit, number>(
  'DELETE_ACTIVE_VISIT',
  HOME_DOMAIN,
);
export const deleteActiveVisit = activeVisitDeletion.request;
export const deleteActiveVisitSuccess = activeVisitDeletion.success;
export const deleteActiveVisitFail = activeVisitDeletion.fail;

// All visits

type TPage = { filters: TVisitsFilters; offset: number };

export const allVisitsFetch = makeApiActions<
  TPage,
  TPage & { items: TVisit[]; length: number; totalElements?: number }
>('FETCH_ALL_VISITS', ALL_VISITS_DOMAIN);
export const fetchAllVisits = allVisitsFetch.request;
export const fetchAllVisitsSuccess = allVisitsFetch.success;
export const fetchAllVisitsFail = allVisitsFetch.fail;

export const visitDeletion = makeApiActions<TVisit, TVisit>('DELETE_VISIT', ALL_VISITS_DOMAIN);
export const deleteVisit = visitDeletion.request;
export const deleteVisitSuccess = visitDeletion.success;
export const deleteVisitFail = visitDeletion.fail;

export const visitRatingsFetch = makeApiActions<
  { visitId: number; isCalendar: boolean },
  TVisitRatings
>('FETCH_VISIT_RATINGS', ALL_VISITS_DOMAIN);
export const fetchVisitRatings = visitRatingsFetch.request;
export const fetchVisitRatingsSuccess = visitRatingsFetch.success;
export const fetchVisitRatingsFail = visitRatingsFetch.fail;

export const CLEAR_ALL_VISITS_DATA = 'CLEAR_ALL_VISITS_DATA@AllVisits';
export const clearAllVisitsData = createAction(CLEAR_ALL_VISITS_DATA);
