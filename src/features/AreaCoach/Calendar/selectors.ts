import { weakMapMemoize } from '@reduxjs/toolkit';
import type { TCalendarState } from './types';

type TState = { calendar: TCalendarState };

export const selectCalendarState = ({ calendar }: TState) => calendar;

/** Undefined as long as there is no answer. */
export const selectCalendarData = ({ calendar }: TState) => calendar.calendarData;
export const selectMonthlyCalendarData = ({ calendar }: TState) => calendar.monthlyCalendarData;

export const selectStoreFilterCalendar = ({ calendar }: TState) => calendar.storeFilter;
export const selectRestaurants = ({ calendar }: TState) => calendar.restaurants;
export const selectRestaurantsTotalElements = (state: TState) =>
  selectRestaurants(state).totalElements;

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
