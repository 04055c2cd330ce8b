import { date, deviceTimeZone, shownInZone, type TDate } from '@/i18n/dates';
import { getDayDate } from '@/utils/dates';
import { DAY_IN_MS, MIN_IN_MS, SEC_IN_MS, SERVER_DATE_FORMAT } from '@/utils/time';
import { EVisitRatingsStatus } from '../Visits/constants';
import {
  DEFAULT_UTC_TIMEZONE,
  ECalendarRepeatValue,
  MAX_NUMBER_EVENTS,
  MIDDLE_LIST_MONTHLY_INDEX,
  MIN_NUMBER_EVENTS,
} from './constants';
import { getMomentsOfSeries } from './recurrence';
import type {
  TCalendarDays,
  TCalendarEvent,
  TCalendarSection,
  TCalendarVisit,
  TEventInstance,
} from './types';

const { DOES_NOT_REPEAT } = ECalendarRepeatValue;

/** Days, both included. */
type TWindow = { start: string; end: string };

const toClock = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** "2025-03-05T00:00:00+01:00": the back end looks up a visit of a series by this text. */
function toTimestamp(moment: number, zone: string) {
  const shown = shownInZone(moment, zone);
  const offset = (shown - moment) / MIN_IN_MS;
  const sign = offset < 0 ? '-' : '+';
  const suffix = offset === 0 ? 'Z' : `${sign}${toClock(Math.abs(offset))}`;
  return `${new Date(shown).toISOString().slice(0, 19)}${suffix}`;
}

/** It has a day, not an hour: that of the zone in which it was planned, wherever it is looked at. */
export const getPlannedDay = (timestamp: string, zone = deviceTimeZone()) =>
  new Date(shownInZone(Date.parse(timestamp), zone)).toISOString().slice(0, 10);

const secondOf = (timestamp: string) => Math.floor(Date.parse(timestamp) / SEC_IN_MS);

/** A visit of the event; `instance` is the record of its own that it may have. */
function toVisit(
  event: TCalendarEvent,
  createdAt: string,
  instance?: TEventInstance,
): TCalendarVisit {
  const { id: visitId, ...metadata } = (instance ?? event).metadata;
  const { recurrencePattern, seriesStart } = event;
  return {
    ...metadata,
    id: (instance ?? event).id,
    parentId: event.id,
    title: instance?.title ?? event.title,
    location: instance?.location ?? event.location,
    visitId,
    status: metadata.visitStatus,
    createdAt,
    seriesCreatedAt: seriesStart,
    timeZone: (instance ?? event).timeZone,
    recurrencePattern,
    recurrentPatternType: recurrencePattern?.type ?? DOES_NOT_REPEAT,
    isCustom: recurrencePattern?.isCustom ?? false,
  };
}

/** Of a series, what lies between the two moments; a single visit comes whenever it is. */
function getVisitsOfEvent(event: TCalendarEvent, start: number, end: number): TCalendarVisit[] {
  const {
    recurrencePattern,
    seriesStart,
    seriesEnd,
    timeZone: zone = DEFAULT_UTC_TIMEZONE,
  } = event;
  if (!recurrencePattern) return [toVisit(event, seriesStart)];

  const series = { seriesStart, seriesEnd, zone };
  const moments = getMomentsOfSeries(series, recurrencePattern, { start, end });
  if (moments.length === 0) return [];

  const visits = new Map(
    moments.map((moment) => {
      const createdAt = toTimestamp(moment, zone);
      return [secondOf(createdAt), toVisit(event, createdAt)];
    }),
  );
  for (const removed of event.removedEventTimes ?? []) visits.delete(secondOf(removed));
  for (const instance of event.instances ?? []) {
    const moment = Date.parse(instance.seriesStart);
    if (start <= moment && moment <= end) {
      visits.set(secondOf(instance.seriesStart), toVisit(event, instance.seriesStart, instance));
    }
  }
  return [...visits.values()];
}

/** What is planned, by its day. */
export function getListVisitFromEventsMonthly(
  events: readonly TCalendarEvent[],
  { start, end }: TWindow,
): TCalendarDays {
  const days: TCalendarDays = {};
  // No day anywhere begins or ends further away from that of Greenwich.
  const [from, to] = [Date.parse(start) - DAY_IN_MS, Date.parse(end) + 2 * DAY_IN_MS];
  for (const visit of events.flatMap((event) => getVisitsOfEvent(event, from, to))) {
    const day = getPlannedDay(visit.createdAt, visit.timeZone);
    if (day < start || day > end) continue;
    days[day] ??= [];
    days[day].push(visit);
  }
  return days;
}

const byDay = (one: TCalendarSection, other: TCalendarSection) =>
  one.title < other.title ? -1 : 1;

/** The same as a list, the days in order. */
export const getListVisitFromEventsWeekly = (
  events: readonly TCalendarEvent[],
  window: TWindow,
): TCalendarSection[] =>
  Object.entries(getListVisitFromEventsMonthly(events, window))
    .map(([title, data]) => ({ title, data }))
    .sort(byDay);

/** Today is there also without visits, as long as there are others. */
export function withToday(
  sections: readonly TCalendarSection[],
  { start, end }: TWindow,
  today = getDayDate(),
): readonly TCalendarSection[] {
  const isThere = sections.some(({ title }) => title === today);
  if (isThere || sections.length === 0 || today < start || today > end) return sections;
  return [...sections, { title: today, data: [] }].sort(byDay);
}

/** Whether it was started and isn't over. */
export const isGoingOn = ({ visitId, status }: TCalendarVisit) =>
  visitId !== undefined &&
  status !== EVisitRatingsStatus.COMPLETED &&
  status !== EVisitRatingsStatus.FAILED;

/**
 * What is left of a visit when a series is removed: one that is over stays, as a single visit; what was
 * only planned, or is still going on, goes.
 */
export function getEventHasSameRecurrentPattern(
  visit: TCalendarVisit,
  series: { id: number },
): TCalendarVisit | undefined {
  if (visit.parentId !== series.id) return visit;
  if (!visit.status || visit.status === EVisitRatingsStatus.IN_PROGRESS) return undefined;
  return { ...visit, recurrencePattern: undefined, recurrentPatternType: DOES_NOT_REPEAT };
}

// The days that the views show

const daysFrom = (first: TDate, count: number, format = SERVER_DATE_FORMAT) =>
  Array.from({ length: count }, (_, index) => first.add(index, 'day').format(format));

/** From Monday to Sunday. */
export const getRangeDaysOfWeek = (day: string, format?: string) =>
  daysFrom(date(day).startOf('isoWeek'), 7, format);

/** The page of a month: whole weeks from Monday, with the days around it that fill them. */
export function getListDateOfSpecificMonthFromDate(day: string) {
  const first = date(day).startOf('month');
  const before = first.isoWeekday() - 1;
  const isShort = before + first.daysInMonth() <= MIN_NUMBER_EVENTS;
  const count = isShort ? MIN_NUMBER_EVENTS : MAX_NUMBER_EVENTS;
  return daysFrom(first.subtract(before, 'day'), count);
}

/** A day in each month, from five years before the given one to five years after it. */
export const getListDateFromSelectedDay = (day: string) =>
  Array.from({ length: 2 * MIDDLE_LIST_MONTHLY_INDEX + 1 }, (_, index) =>
    getDayDate(date(day).add(index - MIDDLE_LIST_MONTHLY_INDEX, 'month')),
  );
