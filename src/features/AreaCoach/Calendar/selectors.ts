/*
 * Reads the calendar's slice of the Redux state. The two selectors that take a search compare it
 * by content with the one recorded beside the results, so a screen that has just changed its month
 * or filter gets undefined instead of the former days.
 */
import { weakMapMemoize } from '@reduxjs/toolkit';
import { isSame } from '@/utils/records';
import type { TCalendarState, TEventsSearch } from './types';

type TState = { calendar: TCalendarState };

export const selectCalendarState = ({ calendar }: TState) => calendar;

/** Undefined as long as there is no answer. */
export const selectCalendarData = ({ calendar }: TState) => calendar.calendarData;
export const selectMonthlyCalendarData = ({ calendar }: TState) => calendar.monthlyCalendarData;

/** The plans that are shown, by their ids. */
export const selectKnownPlans = (state: TState) =>
  (selectCalendarData(state) ?? []).flatMap(({ data }) => data.map(({ parentId }) => parentId));

/** What exactly this search has found; undefined as long as it has no answer. */
export const selectFoundSections = ({ calendar }: TState, search: TEventsSearch) =>
  isSame(calendar.calendarSearch, search) ? calendar.calendarData : undefined;
export const selectFoundDays = ({ calendar }: TState, search: TEventsSearch) =>
  isSame(calendar.monthlyCalendarSearch, search) ? calendar.monthlyCalendarData : undefined;

export const selectStoreFilterCalendar = ({ calendar }: TState) => calendar.storeFilter;
export const selectRestaurants = ({ calendar }: TState) => calendar.restaurants;
export const selectRestaurantsTotalElements = (state: TState) =>
  selectRestaurants(state).totalElements;

/**
 * The spread makes a new object, which useSelector would take for a change at every call. Memoized
 * by the slice, the result stays the same object until something in the slice changes, even if
 * that is another field.
 */
const withText = weakMapMemoize(
  ({ fetchRestaurantsParams, fetchRestaurantsQuery }: TCalendarState) => ({
    ...fetchRestaurantsParams,
    text: fetchRestaurantsQuery,
  }),
);
export const selectFetchRestaurantsParams = ({ calendar }: TState) => withText(calendar);

export const selectRepeatData = ({ calendar }: TState) => calendar.repeat;
export const selectDataFormCalendar = ({ calendar }: TState) => calendar.dataFormCalendar;
export const selectDatePicker = ({ calendar }: TState) => calendar.datePicker;
