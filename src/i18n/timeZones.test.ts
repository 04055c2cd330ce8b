/*
 * Checks the way from a moment to a zone's clocks and back, on an engine made to behave like a
 * faulty phone.
 */
import { momentInZone, shownInZone } from './dates';

/**
 * Kept aside so that the mock can build real formatters without calling itself.
 */
const ORIGINAL = Intl.DateTimeFormat;

/** As on phones that get the parts of a date wrong, and know some zones by their former names only. */
beforeEach(() => {
  jest.spyOn(ORIGINAL.prototype, 'formatToParts').mockReturnValue([]);
  jest.spyOn(Intl, 'DateTimeFormat').mockImplementation((locale, options) => {
    // createReader catches this, and the zone is then read under Asia/Calcutta.
    if (options?.timeZone === 'Asia/Kolkata') throw new RangeError('Incorrect timeZone');
    return new ORIGINAL(locale, options);
  });
});
afterEach(() => jest.restoreAllMocks());

it.each([
  ['2025-03-30T00:59:59Z', 'Europe/London', '2025-03-30T00:59:59'],
  ['2025-03-30T01:00:00Z', 'Europe/London', '2025-03-30T02:00:00'],
  ['2025-03-05T05:00:00Z', 'America/New_York', '2025-03-05T00:00:00'],
  ['2025-12-31T18:30:00Z', 'Asia/Kolkata', '2026-01-01T00:00:00'],
  ['2025-07-01T00:10:00Z', 'Africa/Abidjan', '2025-07-01T00:10:00'],
  ['2025-10-04T15:30:00Z', 'Australia/Lord_Howe', '2025-10-05T02:30:00'],
])('shows %s on the clocks of %s', (moment, zone, shown) => {
  // What is shown is written as if it were UTC, so toISOString prints the zone's clock.
  expect(new Date(shownInZone(Date.parse(moment), zone)).toISOString()).toBe(`${shown}.000Z`);
});

// For the skipped 01:30 in London the candidates are 01:30Z and 00:30Z. Neither shows 01:30, so
// the first is taken, which shows 02:30.
it.each([
  ['an ordinary midnight', '2025-06-05T00:00', 'Europe/Amsterdam', '2025-06-05T00:00:00+02:00'],
  [
    'a midnight that is skipped',
    '2025-09-07T00:00',
    'America/Santiago',
    '2025-09-07T01:00:00-03:00',
  ],
  ['an hour that is skipped', '2025-03-30T01:30', 'Europe/London', '2025-03-30T02:30:00+01:00'],
  ['an hour that comes twice', '2025-10-26T01:30', 'Europe/London', '2025-10-26T01:30:00+01:00'],
  ['the same in the west', '2025-11-02T01:30', 'America/New_York', '2025-11-02T01:30:00-04:00'],
])('finds the moment of %s', (_, wall, zone, moment) => {
  expect(momentInZone(Date.parse(`${wall}Z`), zone)).toBe(Date.parse(moment));
});
