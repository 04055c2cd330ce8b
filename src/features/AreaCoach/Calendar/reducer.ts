/*
 * Keeps the calendar's list by day, its month view, the restaurants of the filter and the choices
 * of the planning form. A fetch fills the list or the month, with the search stored beside it so
 * that it can be asked again; removals and completed visits then go through changeVisits, which
 * edits both views alike, without a new fetch. The start of a visit changes the list only. The
 * handlers assign to state directly, which is allowed because createReducer hands them an Immer
 * draft.
 */
import { createReducer } from '@reduxjs/toolkit';
import { completeVisitSuccess } from '../AuditSummary/actions';
import { addPage, defaultPagination, noPages } from '../restaurants';
import { EOtherVisitTypes, EVisitRatingsStatus } from '../Visits/constants';
import {
  calendarSeriesDeletion,
  calendarVisitDeletion,
  calendarVisitsFetch,
  clearCustomCalendar,
  deleteEventByVisitId,
  deleteRepeat,
  monthlyCalendarVisitsFetch,
  restaurantsEventCountFetch,
  saveRepeat,
  setStoresFilter,
  updateCustomCalendar,
  updateDatePicker,
  updateEventStart,
} from './actions';
import { isSameMoment } from './changes';
import { ECalendarRepeatValue } from './constants';
import {
  getEventHasSameRecurrentPattern,
  getListVisitFromEventsMonthly,
  getListVisitFromEventsWeekly,
} from './days';
import type { TCalendarState, TCalendarVisit } from './types';

/**
 * calendarData has no value here: until the first answer it is undefined, which differs from an
 * empty list.
 */
export const calenderInitialState: TCalendarState = {
  monthlyCalendarData: {},
  repeat: ECalendarRepeatValue.DOES_NOT_REPEAT,
  datePicker: '',
  restaurants: { ...noPages, totalElements: 0 },
  fetchRestaurantsQuery: '',
  fetchRestaurantsParams: defaultPagination,
  storeFilter: { includeStores: [], excludeStores: [] },
};

/** Passes every visit that is shown through the function, which drops or changes it. */
function changeVisits(
  state: TCalendarState,
  change: (visit: TCalendarVisit) => TCalendarVisit | undefined,
) {
  const { calendarData, monthlyCalendarData } = state;
  // An undefined result becomes an empty array, which flatMap leaves out, so one function can both
  // drop and replace.
  const changeDay = (visits: readonly TCalendarVisit[]) =>
    visits.flatMap((visit) => change(visit) ?? []);
  state.calendarData = calendarData
    ?.map(({ title, data }) => ({ title, data: changeDay(data) }))
    .filter(({ data }) => data.length > 0);
  // Unlike the list, the month keeps a day that has lost its last visit, with an empty array.
  state.monthlyCalendarData = Object.fromEntries(
    Object.entries(monthlyCalendarData).map(([day, visits]) => [day, changeDay(visits)]),
  );
}

/** What is planned, the restaurants it is narrowed down to, and what is being planned now. */
export const calendarReducer = createReducer(calenderInitialState, (builder) =>
  builder
    .addCase(calendarVisitsFetch.success, (state, { payload: { data, params } }) => {
      state.calendarData = getListVisitFromEventsWeekly(data, params);
      state.calendarSearch = params;
    })
    .addCase(monthlyCalendarVisitsFetch.success, (state, { payload: { data, params } }) => {
      state.monthlyCalendarData = getListVisitFromEventsMonthly(data, params);
      state.monthlyCalendarSearch = params;
    })

    .addCase(calendarVisitDeletion.success, (state, { payload: { date, id } }) => {
      // The id alone isn't enough, since the visits of a series that haven't begun share the
      // series' id; the moment tells them apart.
      changeVisits(state, (visit) =>
        visit.id === id && isSameMoment(visit.createdAt, date) ? undefined : visit,
      );
    })
    .addCase(calendarSeriesDeletion.success, (state, { payload }) => {
      changeVisits(state, (visit) => getEventHasSameRecurrentPattern(visit, payload));
    })
    .addCase(deleteEventByVisitId, (state, { payload: { visitId } }) => {
      // What hasn't been started has no visit either.
      if (!visitId) return;
      changeVisits(state, (visit) => (visit.visitId === visitId ? undefined : visit));
    })
    .addCase(updateEventStart, (state, { payload }) => {
      const { calendarId, eventDate, eventInstanceId: id, ...started } = payload;
      const visit = state.calendarData
        ?.flatMap(({ data }) => data)
        .find((one) => one.id === calendarId && (!eventDate || one.createdAt === eventDate));
      if (!visit) return;
      const { IN_PROGRESS, DRAFT } = EVisitRatingsStatus;
      // A Smart Visit has no questions yet.
      const isSmart = visit.visitTypeName === EOtherVisitTypes.SmartVisit;
      const visitStatus = isSmart ? DRAFT : IN_PROGRESS;
      // Once started, the visit goes by its instance's id: plan 1 with instance 10 becomes 10, and
      // is no longer found by 1.
      Object.assign(visit, started, { id, visitStatus, status: IN_PROGRESS });
    })
    .addCase(completeVisitSuccess, (state, { payload: { visitId } }) => {
      // Without this, a missing visitId would equal that of each visit not yet started, and all of
      // those would show as completed.
      if (!visitId) return;
      const status = EVisitRatingsStatus.COMPLETED;
      changeVisits(state, (visit) => (visit.visitId === visitId ? { ...visit, status } : visit));
    })

    .addCase(setStoresFilter, (state, { payload }) => {
      state.storeFilter = payload;
    })
    .addCase(restaurantsEventCountFetch.success, (state, { payload }) => {
      if ('isRefresh' in payload) {
        // Only the items are replaced, so that paging goes on from the same query, params and
        // total.
        state.restaurants.items = payload.items;
        return;
      }
      const { params, query } = payload;
      // How many there are in all, a search doesn't tell.
      const { totalElements = 0 } = query ? state.restaurants : payload;
      // The total comes last, so that it wins over whatever addPage returns.
      state.restaurants = { ...addPage(state.restaurants, payload, params), totalElements };
      state.fetchRestaurantsQuery = query;
      state.fetchRestaurantsParams = params;
    })

    .addCase(saveRepeat, (state, { payload }) => {
      state.repeat = payload;
    })
    .addCase(deleteRepeat, (state) => {
      state.repeat = calenderInitialState.repeat;
    })
    .addCase(updateCustomCalendar, (state, { payload: { recurrencePattern } }) => {
      state.dataFormCalendar = { recurrencePattern };
    })
    .addCase(clearCustomCalendar, (state) => {
      state.dataFormCalendar = {};
    })
    .addCase(updateDatePicker, (state, { payload }) => {
      state.datePicker = payload;
    }),
);
