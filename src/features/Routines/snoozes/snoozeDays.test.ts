/*
 * Checks the day that snoozes are counted from, the whole days left and the calendar on offer,
 * mostly around midnight and the turn of the week.
 */
import { date } from '@/i18n/dates';
import { setClock } from '@/utils/clock';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import { getDaysLeft, getShiftDay, getSnoozeWeeks } from './snoozeDays';

afterEach(() => setClock());

// 2 March 2026 is a Monday.
it.each([
  ['in the week of the shift', '2026-03-04T10:00', 'WEDNESDAY', '2026-03-04'],
  ['after midnight', '2026-03-05T01:00', 'WEDNESDAY', '2026-03-04'],
  ['after the midnight that ends the week', '2026-03-09T01:00', 'SUNDAY', '2026-03-08'],
  ['without a weekday', '2026-03-05T01:00', undefined, '2026-03-05'],
])('counts from the day that the shift began: %s', (_, moment, dayOfWeek, day) => {
  // The moments carry no offset and are read as local time, so the results hold in whatever time
  // zone the tests run.
  setClock(() => Date.parse(moment));
  expect(getShiftDay(dayOfWeek).format(SERVER_DATE_FORMAT)).toBe(day);
});

const shiftDay = date('2026-03-04');

// Parts of a day are cut off: two days and 23 hours count as 2.
it.each([
  ['2026-03-05T00:00', 1],
  ['2026-03-06T23:00', 2],
  ['2026-03-04T23:00', 0],
])('a snooze until %s has %s whole days left', (end, days) => {
  expect(getDaysLeft(shiftDay, end)).toBe(days);
});

// Midnight at the start of Sunday is no longer before Sunday, so the second week comes along and
// 14 days are listed.
it.each([
  ['later this week', '2026-03-07T12:00', 7, ['05', '06', '07']],
  ['at midnight, which ends the day before', '2026-03-07T00:00', 7, ['05', '06']],
  ['on Sunday', '2026-03-08T00:00', 14, ['05', '06', '07']],
  ['next week', '2026-03-10T08:00', 14, ['05', '06', '07', '08', '09', '10']],
])('offers the days after the shift up to the latest end: %s', (_, latest, count, enabled) => {
  const days = getSnoozeWeeks(shiftDay, latest).flat();
  expect(days).toHaveLength(count);
  expect(days.filter(({ isEnabled }) => isEnabled).map(({ day }) => day.format('DD'))).toEqual(
    enabled,
  );
});
