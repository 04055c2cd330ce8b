import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TPaging, TRestaurant } from '../restaurants';
import type { ECalendarRepeatValue } from './constants';
import type {
  TCalendarEvent,
  TCalendarEventChange,
  TEventsSearch,
  TFilterRestaurant,
  TNewCalendarEvent,
  TPlanChange,
  TRecurrencePattern,
  TShownPlan,
  TStoreFilter,
} from './types';

const DOMAIN = EReducerBasename.Calendar.toUpperCase();

// What is planned

type TSearch = { params: TEventsSearch; timePeriod: string; isMonthly: boolean };
type TFound = TSearch & { data: TCalendarEvent[] };

/** For the list: three months around a day. */
export const calendarVisitsFetch = makeApiActions<TSearch, TFound>('FETCH_CALENDAR_VISIT', DOMAIN);
export const fetchCalendarVisit = calendarVisitsFetch.request;
export const fetchCalendarVisitSuccess = calendarVisitsFetch.success;
export const fetchCalendarVisitFail = calendarVisitsFetch.fail;

/** For the month view: one month. */
export const monthlyCalendarVisitsFetch = makeApiActions<TSearch, TFound>(
  'FETCH_MONTHLY_CALENDAR_VISIT',
  DOMAIN,
);
export const fetchMonthlyCalendarVisit = monthlyCalendarVisitsFetch.request;
export const fetchMonthlyCalendarVisitSuccess = monthlyCalendarVisitsFetch.success;
export const fetchMonthlyCalendarVisitFail = monthlyCalendarVisitsFetch.fail;

// Planning

/**
 * With `updateCalendar` the plan is also mailed to the coach, for her other calendars. `form` is the key
 * of the screen that closes when it is saved.
 */
type TPlanMeta = { updateCalendar: boolean; form: string };

export const calendarVisitCreation = makeApiActions<
  { params: TNewCalendarEvent },
  { data: { id: number }; params: TNewCalendarEvent },
  unknown,
  TPlanMeta
>('CREATE_CALENDAR_VISIT', DOMAIN);
export const createCalendarVisit = calendarVisitCreation.request;
export const createCalendarVisitSuccess = calendarVisitCreation.success;
export const createCalendarVisitFail = calendarVisitCreation.fail;

/**
 * `parentId` is the series, or the single visit itself. `shown` is the day on which the plan was, and how
 * the form began with it: only what differs from that is changed. For another restaurant or type all is
 * entered anew.
 */
export const calendarVisitEditing = makeApiActions<
  { params: TPlanChange; shown?: Partial<TShownPlan> & { seriesStart: string } },
  { data: unknown; params: TCalendarEventChange },
  unknown,
  TPlanMeta & { parentId?: number }
>('EDIT_CALENDAR_VISIT', DOMAIN);
export const editCalendarVisit = calendarVisitEditing.request;
export const editCalendarVisitSuccess = calendarVisitEditing.success;
export const editCalendarVisitFail = calendarVisitEditing.fail;

type TMail = { params: { idEvent: number; recipients: string[] } };

export const calendarVisitMail = makeApiActions<TMail, TMail>('SEND_EMAIL_CALENDAR_VISIT', DOMAIN);
export const sendEmailCalendarVisit = calendarVisitMail.request;
export const sendEmailCalendarVisitSuccess = calendarVisitMail.success;
export const sendEmailCalendarVisitFail = calendarVisitMail.fail;

// Removing

/** One visit, by its `createdAt` and its restaurant's number; what was started from it goes as well. */
type TRemovedVisit = { date: string; id: number; visitId?: number; place?: string };

export const calendarVisitDeletion = makeApiActions<TRemovedVisit, TRemovedVisit>(
  'DELETE_CALENDAR_VISIT',
  DOMAIN,
);
export const deleteCalendarVisit = calendarVisitDeletion.request;
export const deleteCalendarVisitSuccess = calendarVisitDeletion.success;
export const deleteCalendarVisitFail = calendarVisitDeletion.fail;

/** A series, and which of its visits it was chosen from. */
type TRemovedSeries = { id: number; date?: string; place?: string };

export const calendarSeriesDeletion = makeApiActions<TRemovedSeries, TRemovedSeries>(
  'DELETE_SERIES_CALENDAR_VISIT',
  DOMAIN,
);
export const deleteSeriesCalendarVisit = calendarSeriesDeletion.request;
export const deleteSeriesCalendarVisitSuccess = calendarSeriesDeletion.success;
export const deleteSeriesCalendarVisitFail = calendarSeriesDeletion.fail;

/** A visit is gone: the calendar drops what was planned for it. */
export const deleteEventByVisitId = createAction<{ visitId: number }>(
  `DELETE_EVENT_BY_VISIT_ID@${DOMAIN}`,
);

/** A planned visit has been started. */
export const updateEventStart = createAction<{
  calendarId: number;
  /** Which one of a series. */
  eventDate?: string;
  visitId: number;
  /** The record that this day of the series has by now. */
  eventInstanceId: number;
  mod?: NonNullable<TCalendarEvent['metadata']>['mod'];
  modMissedReason?: string;
  daypart?: string;
}>(`UPDATE_EVENT_START@${DOMAIN}`);

// The filter

export const setStoresFilter = createAction<TStoreFilter>(`SET_STORES_FILTER@${DOMAIN}`);

type TRestaurantsPage<Restaurant> = {
  items: Restaurant[];
  length?: number;
  query: string;
  params: TPaging;
  totalElements?: number;
};

/** A page of restaurants is shown once their visits have been counted. */
export const calendarRestaurantsFetch = makeApiActions<
  { text: string; includeCountries: string[]; excludeCountries: string[] },
  TRestaurantsPage<TRestaurant>,
  unknown,
  TPaging
>('FETCH_RESTAURANTS', DOMAIN);
export const fetchRestaurants = calendarRestaurantsFetch.request;
export const fetchRestaurantsSuccess = calendarRestaurantsFetch.success;
export const fetchRestaurantsFail = calendarRestaurantsFetch.fail;

type TCounting<Restaurant> =
  TRestaurantsPage<Restaurant> | { items: Restaurant[]; isRefresh: true };

export const restaurantsEventCountFetch = makeApiActions<
  TCounting<TRestaurant>,
  TCounting<TFilterRestaurant>
>('FETCH_RESTAURANTS_COUNT_EVENT', DOMAIN);
export const fetchRestaurantsEventCount = restaurantsEventCountFetch.request;
export const fetchRestaurantsEventCountSuccess = restaurantsEventCountFetch.success;
export const fetchRestaurantsEventCountFail = restaurantsEventCountFetch.fail;

/** Something was planned, started or removed. */
export const refreshRestaurantsEventCount = createAction(
  `REFRESH_RESTAURANTS_COUNT_EVENT@${DOMAIN}`,
);

// What is being planned

export const saveRepeat = createAction<ECalendarRepeatValue>(`SAVE_REPEAT@${DOMAIN}`);
export const deleteRepeat = createAction(`DELETE_REPEAT@${DOMAIN}`);
export const updateCustomCalendar = createAction<{ recurrencePattern?: TRecurrencePattern }>(
  `UPDATE_CUSTOM_CALENDAR@${DOMAIN}`,
);
export const clearCustomCalendar = createAction(`CLEAR_CUSTOM_CALENDAR@${DOMAIN}`);
/** A day, "YYYY-MM-DD"; none once nothing is planned any more. */
export const updateDatePicker = createAction<string>(`UPDATE_DATE_PICKER@${DOMAIN}`);
