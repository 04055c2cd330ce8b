import { createReducer } from '@reduxjs/toolkit';
import { getDayDate } from '@/utils/dates';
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
import { ECalendarRepeatValue, TODAY_WITH_CALENDAR_FORMAT } from './constants';
import {
  getEventHasSameRecurrentPattern,
  getListVisitFromEventsMonthly,
  getListVisitFromEventsWeekly,
} from './days';
import type { TCalendarSection, TCalendarState, TCalendarVisit } from './types';

export const calenderInitialState: TCalendarState = {
  monthlyCalendarData: {},
  repeat: ECalendarRepeatValue.DOES_NOT_REPEAT,
  datePicker: TODAY_WITH_CALENDAR_FORMAT,
  restaurants: { ...noPages, totalElements: 0 },
  fetchRestaurantsQuery: '',
  fetchRestaurantsParams: defaultPagination,
  storeFilter: { includeStores: [], excludeStores: [] },
};

/** Days without visits go. Today stays, as long as there are others. */
function withoutEmptyDays(sections: readonly TCalendarSection[]) {
  const left = sections.filter(
    ({ title, data }) => data.length > 0 || title === TODAY_WITH_CALENDAR_FORMAT,
  );
  return left.some(({ data }) => data.length > 0) ? left : [];
}

/** Passes every visit that is shown through the function, which drops or changes it. */
function changeVisits(
  state: TCalendarState,
  change: (visit: TCalendarVisit, day: string) => TCalendarVisit | undefined,
) {
  const { calendarData, monthlyCalendarData } = state;
  const changeDay = (day: string, visits: readonly TCalendarVisit[]) =>
    visits.flatMap((visit) => change(visit, day) ?? []);
  if (calendarData) {
    state.calendarData = withoutEmptyDays(
      calendarData.map(({ title, data }) => ({ title, data: changeDay(title, data) })),
    );
  }
  state.monthlyCalendarData = Object.fromEntries(
    Object.entries(monthlyCalendarData).map(([day, visits]) => [day, changeDay(day, visits)]),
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
      const removedDay = getDayDate(date);
      changeVisits(state, (visit, day) =>
        day === removedDay && visit.id === id ? undefined : visit,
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
      Object.assign(visit, started, { id, visitStatus, status: IN_PROGRESS });
    })
    .addCase(completeVisitSuccess, (state, { payload: { visitId } }) => {
      if (!visitId) return;
      const status = EVisitRatingsStatus.COMPLETED;
      changeVisits(state, (visit) => (visit.visitId === visitId ? { ...visit, status } : visit));
    })

    .addCase(setStoresFilter, (state, { payload }) => {
      state.storeFilter = payload;
    })
    .addCase(restaurantsEventCountFetch.success, (state, { payload }) => {
      if ('isRefresh' in payload) {
        state.restaurants.items = payload.items;
        return;
      }
      const { params, query } = payload;
      // How many there are in all, a search doesn't tell.
      const { totalElements = 0 } = query ? state.restaurants : payload;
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
