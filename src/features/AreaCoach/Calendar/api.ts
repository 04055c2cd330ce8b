/*
 * Puts the calendar's requests to the back end, and gives `answerOf` the shape that each answer
 * must have. A search asks for more days than it was given, so its answer can hold visits from
 * outside them. Both removals go through `foundOr`, so that one repeated after it has worked does
 * not fail.
 */
import * as v from 'valibot';
import { utcDate } from '@/i18n/dates';
import { answerOf, done, foundOr, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { ECalendarEventType } from './constants';
import {
  calendarEvent,
  type TCalendarEventChange,
  type TEventsSearch,
  type TNewCalendarEvent,
} from './types';

/** Also what begins elsewhere before these days do at Greenwich, or ends after them. */
export const getCalendarVisits = ({ start, end, ...search }: TEventsSearch) =>
  answerOf(
    listOf(calendarEvent),
    networkManager.post('/v1/calendar/events/search', {
      ...search,
      start: utcDate(start).subtract(1, 'day').format(),
      end: utcDate(end).add(2, 'day').format(),
    }),
  );

export const createCalendarVisitsApiCall = (event: TNewCalendarEvent) =>
  answerOf(v.object({ id: v.number() }), networkManager.post('/v1/calendar/events', event));

/**
 * `id` goes into the path and `eventDate` into the query, so the body holds nothing but the
 * change. With `eventDate` it is for that one day of a series.
 */
export const editCalendarVisitsApiCall = ({ id, eventDate, ...change }: TCalendarEventChange) =>
  answerOf(
    done,
    networkManager.patch(pathOf`/v1/calendar/events/${id}`, change, { params: { eventDate } }),
  );

/** One that has gone already is as good as removed. */
export const deleteCalendarVisitAPI = ({ id, date: eventDate }: { id: number; date: string }) =>
  foundOr(
    undefined,
    answerOf(done, networkManager.delete(pathOf`/v1/calendar/events/${id}`, { eventDate })),
  );

/**
 * No day is sent here: the path's ending takes the whole series, where the same id with a date
 * takes one visit.
 */
export const deleteSeriesCalendarVisitsAPI = ({ id }: { id: number }) =>
  foundOr(
    undefined,
    answerOf(done, networkManager.delete(pathOf`/v1/calendar/events/${id}/series`)),
  );

/**
 * Each count carries its restaurant's number, as the place in the list says nothing once some are
 * missing.
 */
const eventCount = v.object({ corvelNumber: v.string(), eventCount: v.number() });

/** How many visits are planned in each of these restaurants; those without any may be missing. */
export const getRestaurantsEventCount = (storeNumbers: readonly string[]) =>
  answerOf(
    listOf(eventCount),
    networkManager.get('/v1/calendar/events/count', {
      stores: storeNumbers.join(','),
      types: ECalendarEventType.VISIT,
    }),
  );

export const exportCalendarEmail = (id: number, recipients: readonly string[]) =>
  answerOf(done, networkManager.post(pathOf`/v1/calendar/events/${id}/export`, { recipients }));
