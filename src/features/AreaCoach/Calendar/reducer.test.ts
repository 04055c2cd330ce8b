/*
 * Sends actions through calendarReducer, starting from its initial state, and checks what the
 * calendar then holds. The events are made by way of the calendarEvent schema, and found wraps
 * them into the answers for both the list and the month; later actions remove, start or complete
 * what was fetched. To compare lists, listAfter boils the state down to each day's title and ids.
 * Days count from the one on which the tests run.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import * as v from 'valibot';
import { date } from '@/i18n/dates';
import { getDayDate } from '@/utils/dates';
import { completeVisitSuccess } from '../AuditSummary/actions';
import {
  deleteCalendarVisitSuccess,
  deleteEventByVisitId,
  deleteSeriesCalendarVisitSuccess,
  fetchCalendarVisitSuccess,
  fetchMonthlyCalendarVisitSuccess,
  fetchRestaurantsEventCountSuccess,
  setStoresFilter,
  updateEventStart,
} from './actions';
import { calendarReducer, calenderInitialState } from './reducer';
import { calendarEvent } from './types';

const TODAY = getDayDate();
const dayAfter = (days: number) => date(TODAY).add(days, 'day').format('YYYY-MM-DD');
const TOMORROW = dayAfter(1);

const plan = (id: number, day: string, fields: object = {}) =>
  v.parse(calendarEvent, {
    id,
    location: { corvelNumber: '001101' },
    seriesStart: date(day).format(),
    ...fields,
  });

const afterActions = (...actions: UnknownAction[]) =>
  actions.reduce(calendarReducer, calenderInitialState);

const found = (...data: ReturnType<typeof plan>[]) => {
  // Nine days on either side cover every day that the tests plan for. The filter is declared
  // further down, which works because found only runs inside the tests.
  const params = { type: 'VISIT', start: dayAfter(-9), end: dayAfter(9), ...filter([]) };
  const answer = { data, params, timePeriod: 'today', isMonthly: false };
  return [fetchCalendarVisitSuccess(answer), fetchMonthlyCalendarVisitSuccess(answer)];
};
const filter = (includeStores: string[]) => ({ includeStores, excludeStores: [] });

/** What the list shows: the ids of each day. */
const listAfter = (...actions: UnknownAction[]) =>
  afterActions(...actions).calendarData?.map(({ title, data }) => [
    title,
    ...data.map(({ id }) => id),
  ]);

it('drops a visit that was removed, and its day with the last one', () => {
  const removal = (id: number, day: string) =>
    deleteCalendarVisitSuccess({ id, date: date(day).format() });
  const plans = found(plan(1, TODAY), plan(2, TOMORROW), plan(3, TOMORROW));
  // Undefined means that nothing has been fetched yet, while an empty list means that nothing is
  // planned.
  expect(listAfter()).toBeUndefined();
  expect(listAfter(...found())).toEqual([]);
  expect(listAfter(...plans, removal(1, TODAY))).toEqual([[TOMORROW, 2, 3]]);
  expect(listAfter(...plans, removal(2, TOMORROW), removal(3, TOMORROW))).toEqual([[TODAY, 1]]);
  // Fetched anew meanwhile, the day's only visit may be another one.
  expect(listAfter(...plans, removal(9, TODAY))).toEqual([
    [TODAY, 1],
    [TOMORROW, 2, 3],
  ]);
  expect(listAfter(...found(plan(1, TODAY)), removal(1, TODAY))).toEqual([]);
});

it('drops a series except for what is over, and lets a removed visit go from wherever it is', () => {
  // A series over three days, the first two of which have instances of their own: today shows 10,
  // tomorrow 11, and only the third day still carries the series' id 1.
  const series = plan(1, TODAY, {
    recurrencePattern: { type: 'daily', subType: 'absolute', interval: 1 },
    seriesEnd: date(dayAfter(2)).format(),
    timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    instances: [
      { id: 10, seriesStart: date(TODAY).format(), metadata: { id: 70, visitStatus: 'COMPLETED' } },
      {
        id: 11,
        seriesStart: date(TOMORROW).format(),
        metadata: { id: 71, visitStatus: 'IN_PROGRESS' },
      },
    ],
  });
  const plans = found(series, plan(2, TOMORROW));
  expect(listAfter(...plans)).toEqual([
    [TODAY, 10],
    [TOMORROW, 11, 2],
    [dayAfter(2), 1],
  ]);
  // The completed 10 stays, while 11, which has only begun, goes with the rest of the series; 2
  // never belonged to it.
  expect(listAfter(...plans, deleteSeriesCalendarVisitSuccess({ id: 1 }))).toEqual([
    [TODAY, 10],
    [TOMORROW, 2],
  ]);
  expect(listAfter(...plans, deleteEventByVisitId({ visitId: 70 }))).toEqual([
    [TOMORROW, 11, 2],
    [dayAfter(2), 1],
  ]);
});

it('follows a visit from its start to its end', () => {
  // No eventDate is given, so the visit is found by calendarId 1 alone, and then takes the
  // instance's id 10.
  const start = updateEventStart({
    calendarId: 1,
    eventInstanceId: 10,
    visitId: 70,
    daypart: 'Midday',
  });
  const plans = found(plan(1, TODAY), plan(2, TODAY));
  const visitsAfter = (...actions: UnknownAction[]) =>
    afterActions(...plans, ...actions).calendarData?.[0]?.data.map(({ id, visitId, status }) => [
      id,
      visitId,
      status,
    ]);
  const other = [2, undefined, undefined];
  expect(visitsAfter(start)).toEqual([[10, 70, 'IN_PROGRESS'], other]);
  expect(visitsAfter(start, completeVisitSuccess({ visitId: 70 }))).toEqual([
    [10, 70, 'COMPLETED'],
    other,
  ]);

  // It leads to the choice of its questions as long as it has none.
  const smart = found(plan(1, TODAY, { metadata: { visitTypeName: 'Smart Visit' } }));
  // Only visitStatus tells the draft apart; status is IN_PROGRESS for a Smart Visit as well.
  expect(afterActions(...smart, start).calendarData?.[0]?.data[0]?.visitStatus).toBe('DRAFT');
});

it('pages the restaurants, and keeps nothing for the next coach', () => {
  const items = Array.from({ length: 20 }, (_, index) => ({
    restaurantId: index,
    restaurantCorvelNumber: String(index),
    restaurantName: '',
    restaurantAddress: '',
    restaurantConcept: 'DV',
  }));
  const page = (offset: number, count: number) =>
    fetchRestaurantsEventCountSuccess({
      items: items.slice(0, count),
      query: '',
      params: { pageSize: 20, offset },
      totalElements: 25,
    });
  const listed = afterActions(page(0, 20), page(20, 5), setStoresFilter(filter(['1']))).restaurants;
  // 20 and 5 restaurants make up the total of 25, so no page is left, and setting a filter doesn't
  // touch the list.
  expect([listed.items.length, listed.hasNext, listed.totalElements]).toEqual([25, false, 25]);
  expect(afterActions(page(0, 20)).restaurants.hasNext).toBe(true);

  // A refresh brings new counts for what is listed, without params or a total, so hasNext and
  // totalElements must stay as the page left them.
  const counted = fetchRestaurantsEventCountSuccess({ items: items.slice(0, 2), isRefresh: true });
  expect(afterActions(page(0, 20), counted).restaurants).toMatchObject({
    hasNext: true,
    totalElements: 25,
  });
});
