/*
 * Checks the date helpers: offsets written in a timestamp, phrases relative to a pinned clock, and
 * input that is no date.
 */
import { setClock } from '@/utils/clock';
import { date, dateInItsOffset, dateNow, parseDate, timeFromNow } from './dates';

afterEach(() => setClock());

it('keeps the clock time that a timestamp was written with', () => {
  // The first two go through utcOffset, the one ending in Z through plain UTC.
  const shown = ['2025-03-05T23:30:00+05:30', '2025-03-05T23:30:00-0800', '2025-03-05T23:30:00Z']
    .map(dateInItsOffset)
    .map((moment) => moment.format('YYYY-MM-DD HH:mm'));
  expect(shown).toEqual(Array(3).fill('2025-03-05 23:30'));
  // A zero offset matches OFFSET too, yet takes the UTC branch.
  expect(dateInItsOffset('2025-03-05T23:30:00+00:00').format('HH:mm Z')).toBe('23:30 +00:00');
});

it('tells time relative to the app’s clock', () => {
  setClock(() => Date.parse('2025-03-05T12:00:00Z'));
  expect(dateNow().toISOString()).toBe('2025-03-05T12:00:00.000Z');
  expect(timeFromNow(date('2025-03-05T10:00:00Z'))).toBe('2 hours ago');
});

it('never takes something missing or misspelt for a date', () => {
  // Strict parsing refuses "2025-3-5", since MM and DD want two digits.
  const dates = [date(undefined), date(null), date('soon'), parseDate('2025-3-5', 'YYYY-MM-DD')];
  expect(dates.some((moment) => moment.isValid())).toBe(false);
});
