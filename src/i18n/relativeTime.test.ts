/*
 * Checks the phrases and patterns that a device's locale gives to dates. The chosen date locale is
 * global and stays set, so the steps depend on their order.
 */
import { setClock } from '@/utils/clock';
import { date, timeFromNow } from './dates';
import { configureMomentForDeviceLocale } from './relativeTime';
import { translate } from './translate';

const use = (languageCode: string, countryCode: string) =>
  configureMomentForDeviceLocale({ languageCode, countryCode }, translate);

beforeAll(() => setClock(() => Date.parse('2025-05-30T12:00:00Z')));
afterAll(() => setClock());

it('writes dates as the device does, with the app’s own words for relative time', () => {
  const ago = (days: number) => timeFromNow(date('2025-05-30T12:00:00Z').subtract(days, 'day'));
  expect(ago(10)).toBe('10 days ago');
  use('en', 'US');
  // American English returns early and this language has no date locale, so the library's own
  // phrases remain.
  use('tlh', 'XX');
  expect(ago(10)).toBe('10 days ago');

  use('en', 'GB');
  // Weeks are rounded: 10 / 7 is 1.43 and gives one, 11 / 7 is 1.57 and gives two.
  expect([6, 7, 10, 11, 25].map(ago)).toEqual([
    '6 days ago',
    'a week ago',
    'a week ago',
    '2 weeks ago',
    '4 weeks ago',
  ]);
  expect(date('2025-05-30').format('L')).toBe('30/05/2025');

  use('de', 'AT');
  expect(date('2025-05-30').format('dddd, MMMM')).toBe('Freitag, Mai');
  // The words follow the app's texts, not the date locale.
  expect(ago(1)).toBe('a day ago');
  // Patterns are written in the order of English.
  const patterns = ['MMM D, YYYY • HH:mm', 'MMMM DD, YYYY', 'MMM DD', 'DD MMM YYYY'];
  expect(patterns.map((pattern) => date('2025-05-03T08:00').format(pattern))).toEqual([
    '3. Mai 2025 • 08:00',
    '3. Mai 2025',
    '03 Mai',
    '03 Mai 2025',
  ]);
});
