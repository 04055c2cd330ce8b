/*
 * Checks how dates are parsed, formatted and compared, with the app's clock held at noon UTC on 1
 * May 2024.
 */
import { setClock } from './clock';
import {
  getDiffValue,
  getISODate,
  getUtcISOEndOfDate,
  getUtcISOStartOfDate,
  parseRelativeTimeFromNow,
  parseZoneDate,
} from './dates';

// The one function also serves as the even clock, so both stand still and no leap is noticed
// between readings.
beforeEach(() => setClock(() => Date.parse('2024-05-01T12:00:00Z')));
afterEach(() => setClock());

it('shows the clock time that the restaurant wrote, whatever the device’s zone', () => {
  // Each is a time that some zone's summer time leaves out.
  const stamps = ['2024-03-10T02:30:00+05:30', '2024-03-31T01:30:00-0800', '2024-03-31T02:30:00Z'];
  // The offset is cut off, with or without a colon, and the rest is read as UTC, which has no
  // summer time to skip an hour.
  expect(stamps.map((stamp) => parseZoneDate(stamp, 'D HH:mm'))).toEqual([
    '10 02:30',
    '31 01:30',
    '31 02:30',
  ]);
  expect(parseZoneDate('2024-05-01', 'D MMM')).toBe('1 May');
});

it('shows a blank for a date that is missing or can’t be read', () => {
  expect([
    parseZoneDate(null, 'D'),
    parseZoneDate('soon', 'D'),
    parseZoneDate('', 'D', '?'),
  ]).toEqual(['-', '-', '?']);
  expect([parseRelativeTimeFromNow(undefined), parseRelativeTimeFromNow('soon')]).toEqual([
    '-',
    '-',
  ]);
});

it('tells time from the app’s clock', () => {
  expect(parseRelativeTimeFromNow('2024-05-01T10:00:00Z')).toBe('2 hours ago');
  expect(getISODate()).toBe('2024-05-01T12:00:00.000Z');
});

it('brackets a day in UTC', () => {
  expect(getUtcISOStartOfDate('2024-05-01')).toBe('2024-05-01T00:00:00.000Z');
  expect(getUtcISOEndOfDate('2024-05-01')).toBe('2024-05-01T23:59:59.999Z');
});

it('counts whole units, cut toward zero', () => {
  // From noon to 11:59 two days later is 47 hours and 59 minutes, so one whole day; rounding would
  // give two.
  expect(getDiffValue('2024-05-01T12:00Z', '2024-05-03T11:59Z', 'day')).toBe(1);
  expect(getDiffValue('2024-05-03T11:59Z', '2024-05-01T12:00Z', 'day')).toBe(-1);
});
