/*
 * Checks how planned events become the days of a calendar: which dates a recurrence rule gives
 * within a range, at what hour they lie in their own time zone, and how removed and separately
 * stored visits alter a series. Events pass through the calendarEvent schema first, so the tests
 * work on parsed data as the code under test expects it. Results are mostly reduced to dates or
 * times before they are compared. A last test covers the dates that fill a month's page and the
 * list of months.
 */
import * as v from 'valibot';
import { deviceTimeZone } from '@/i18n/dates';
import {
  getListDateFromSelectedDay,
  getListDateOfSpecificMonthFromDate,
  getListVisitFromEventsWeekly,
} from './days';
import { calendarEvent } from './types';

// Phones get the parts of a date wrong.
beforeEach(() => {
  // With no parts returned, any reckoning that relies on formatToParts fails here, even though the
  // machine running the tests would get them right.
  jest.spyOn(Intl.DateTimeFormat.prototype, 'formatToParts').mockReturnValue([]);
});
// Takes the spy off the shared prototype again, so it can't leak beyond a test.
afterEach(() => jest.restoreAllMocks());

/**
 * A single visit at midnight in London unless the fields say otherwise; they come last and so
 * replace the defaults.
 */
const event = (fields: object) =>
  v.parse(calendarEvent, {
    id: 1,
    location: { corvelNumber: '001101' },
    seriesStart: '2025-03-01T00:00:00+00:00',
    timeZone: 'Europe/London',
    ...fields,
  });

/**
 * Drops the grouping by day and keeps the visits in order. Both ends of the range are plain dates.
 */
const visitsOf = (fields: object, start = '2025-03-01', end = '2025-05-31') =>
  getListVisitFromEventsWeekly([event(fields)], { start, end }).flatMap(({ data }) => data);

/** The days of a series that was planned where this device is. */
const daysOf = (
  recurrencePattern: object,
  { start = '2025-03-01', end = '2025-05-31', ...fields }: Record<string, string> = {},
) =>
  visitsOf(
    {
      timeZone: deviceTimeZone(),
      seriesStart: '2025-03-01T00:00:00',
      recurrencePattern: { interval: 1, ...recurrencePattern },
      ...fields,
    },
    start,
    end,
  ).map(({ createdAt }) => createdAt.slice(0, 10));

/**
 * Parts of rules that several cases share: absolute ones name days of the month, relative ones a
 * weekday and which one of the month it is.
 */
const monthly = { type: 'monthly', subType: 'absolute' };
const nth = { type: 'monthly', subType: 'relative' };
const yearly = { type: 'yearly', subType: 'absolute' };

// Intervals count from the start of the series, not of the range: every third day from 1 March
// gives 4, 7 and 10, of which the range from the 5th keeps the last two. Weeks run from Sunday
// here: after Monday the 3rd, the second week on begins with Sunday the 16th. Dates that a month
// lacks are skipped and not moved, as with the 30th in February.
it.each([
  [
    'every third day',
    { type: 'daily', subType: 'absolute', interval: 3 },
    { start: '2025-03-05', end: '2025-03-12' },
    '2025-03-07 2025-03-10',
  ],
  [
    'Mondays and Sundays of every second week',
    { type: 'weekly', subType: 'relative', interval: 2, daysOfWeek: [1, 0] },
    { seriesStart: '2025-03-03T00:00:00', end: '2025-04-05' },
    '2025-03-03 2025-03-16 2025-03-17 2025-03-30 2025-03-31',
  ],
  [
    'the last days of months that have them',
    { ...monthly, daysOfMonth: [30, 31] },
    { start: '2025-01-01', seriesStart: '2025-01-01T00:00:00' },
    '2025-01-30 2025-01-31 2025-03-30 2025-03-31 2025-04-30 2025-05-30 2025-05-31',
  ],
  [
    'the fifth Monday, where there is one',
    { ...nth, daysOfWeek: [1], repeatedIndex: 'fifth' },
    {},
    '2025-03-31',
  ],
  [
    'the last Friday, but none after the end',
    { ...nth, daysOfWeek: [5], repeatedIndex: 'last' },
    { seriesEnd: '2025-05-29T00:00:00' },
    '2025-03-28 2025-04-25',
  ],
  [
    'the second Tuesday of March, every third year',
    {
      ...yearly,
      subType: 'relative',
      interval: 3,
      daysOfWeek: [2],
      repeatedIndex: 'second',
      monthsOfYear: [3],
    },
    { start: '2028-01-01', end: '2031-12-31' },
    '2028-03-14 2031-03-11',
  ],
  [
    'the 29th of February',
    { ...yearly, daysOfMonth: [29], monthsOfYear: [2] },
    { start: '2027-01-01', end: '2032-12-31' },
    '2028-02-29 2032-02-29',
  ],
  ['a year without months', { ...yearly, daysOfMonth: [1], monthsOfYear: [] }, {}, ''],
])('knows the days of %s', (_, rule, fields, days) => {
  // Dates are joined into one text, so their order counts too, and a rule without any gives an
  // empty one.
  expect(daysOf(rule, fields).join(' ')).toBe(days);
});

/**
 * 6 is Saturday, the weekday of 1 March 2025, on which the series starts.
 */
const EVERY_WEEK = { type: 'weekly', subType: 'relative', interval: 1, daysOfWeek: [6] };

// Two zones change their clocks within the range and one doesn't. The hour must stay at 8 while
// the offset changes.
it.each([
  ['Europe/London', '2025-03-01T08:00:00Z', 'Z', '+01:00'],
  ['America/New_York', '2025-03-01T08:00:00-05:00', '-05:00', '-04:00'],
  ['Asia/Kolkata', '2025-03-01T08:00:00+05:30', '+05:30', '+05:30'],
])(
  'keeps a visit at its hour in %s, wherever it is looked at',
  (zone, seriesStart, winter, summer) => {
    const visits = visitsOf(
      { timeZone: zone, seriesStart, recurrencePattern: EVERY_WEEK },
      '2025-02-20',
      '2025-06-03',
    );
    // Cuts off the date and its T, which leaves texts such as 08:00:00+01:00. From 1 March to 31
    // May there are 14 Saturdays.
    const times = visits.map(({ createdAt }) => createdAt.slice(11));
    expect(times).toHaveLength(14);
    // The second visit, on 8 March, still lies in winter time, also in New York, where clocks
    // change on the 9th; the last one lies in summer time.
    expect([times[1], times.at(-1)]).toEqual([`08:00:00${winter}`, `08:00:00${summer}`]);
    expect(new Set(times.map((time) => time.slice(0, 8)))).toEqual(new Set(['08:00:00']));
  },
);

// Removed times are matched as moments, not as text: 01:00 at +01:00 is midnight UTC and removes 8
// March, whereas one second past midnight matches nothing and leaves the 15th in place. The
// instance of 22 March takes the place of the series' own visit on that day, and the one in June
// lies outside the range.
it('leaves out what was removed from a series, and shows what has a record of its own', () => {
  const visits = visitsOf(
    {
      recurrencePattern: EVERY_WEEK,
      metadata: { visitTypeName: 'Safety' },
      removedEventTimes: ['2025-03-08T01:00:00+01:00', '2025-03-15T00:00:01Z'],
      instances: [
        { id: 7, seriesStart: '2025-03-22T00:00:00Z', metadata: { id: 70, visitStatus: 'DRAFT' } },
        { id: 8, seriesStart: '2025-06-07T00:00:00Z' },
      ],
    },
    '2025-02-20',
    '2025-03-24',
  );
  // Only the visit with its own record has a visitId and a status, both from its metadata; the
  // others carry the id of the series.
  expect(
    visits.map(({ id, visitId, status, createdAt }) => [id, visitId, status, createdAt]),
  ).toEqual([
    [1, undefined, undefined, '2025-03-01T00:00:00Z'],
    [1, undefined, undefined, '2025-03-15T00:00:00Z'],
    [7, 70, 'DRAFT', '2025-03-22T00:00:00Z'],
  ]);
});

// Both plans start at midnight on 5 March in their own zone. In UTC the first is still on the 4th,
// at 10:00, so a day taken from UTC would be wrong.
it.each([
  ['Pacific/Kiritimati', '2025-03-04T10:00:00Z'],
  ['Pacific/Pago_Pago', '2025-03-05T00:00:00-11:00'],
])('keeps a visit that was planned in %s on its day, wherever it is looked at', (...plan) => {
  const [timeZone, seriesStart] = plan;
  const daily = { type: 'daily', subType: 'absolute' };
  const foundIn = (start: string, end: string) =>
    getListVisitFromEventsWeekly(
      [
        event({ seriesStart, timeZone }),
        event({ seriesStart, timeZone, recurrencePattern: daily }),
      ],
      { start, end },
    ).map(({ title, data }) => [title, data.length]);
  // The single visit and the daily series meet on the 5th; on the 6th only the series goes on.
  expect(foundIn('2025-03-05', '2025-03-06')).toEqual([
    ['2025-03-05', 2],
    ['2025-03-06', 1],
  ]);
  // Ends one day before the plan, which shows that no zone pulls the visit forward to the 4th.
  expect(foundIn('2025-03-01', '2025-03-04')).toEqual([]);
});

// February 2027 begins on a Monday and has exactly four weeks, yet the page is filled up to 35
// days. March 2025 begins on a Saturday and ends on a Monday, so it touches six weeks.
it('fills the page of a month with whole weeks, and finds the months around it', () => {
  const pages = ['2027-02-10', '2025-03-31'].map(getListDateOfSpecificMonthFromDate);
  expect(pages.map((days) => [days.length, days[0], days.at(-1)])).toEqual([
    [35, '2027-02-01', '2027-03-07'],
    [42, '2025-02-24', '2025-04-06'],
  ]);
  // The given month stands at index 60, with five years on either side. Starting from the 31st
  // shows that shorter months, such as February, are neither skipped nor doubled.
  const months = getListDateFromSelectedDay('2025-03-31');
  expect([months[0], months[59], months[60], months[120]].map((day) => day?.slice(0, 7))).toEqual([
    '2020-03',
    '2025-02',
    '2025-03',
    '2030-03',
  ]);
});
