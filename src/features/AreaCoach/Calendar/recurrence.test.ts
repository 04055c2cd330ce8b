/*
 * Builds random series from seeds and compares the moments that getMomentsOfSeries finds with
 * those a slow model works out. For a zone, readClocks first makes its table; then isDayOf decides
 * for one day after the other whether the rule means it, and momentOf looks up when the zone's
 * clocks show that day and time. Until that lookup, days are plain multiples of DAY, as if in UTC,
 * so no clock change can disturb the counting. The seed is part of the compared object, so that a
 * failure names its series.
 */
import { randomFrom } from '../../../../backend/random.ts';
import { getMomentsOfSeries } from './recurrence';
import type { TRecurrencePattern } from './types';

/**
 * Thousands of series against a model that looks at each day by itself, and reads the clocks of a zone
 * from a table of all of its half hours.
 */

const HALF_HOUR = 1_800_000;
const DAY = 48 * HALF_HOUR;
/**
 * The table must reach past the latest window: that one ends some 1259 days after FIRST, and LAST
 * lies 1277 days after it.
 */
const [FIRST, LAST] = [Date.UTC(2026, 0, 1), Date.UTC(2029, 6, 1)];

const ZONES = [
  'Europe/London',
  'America/New_York',
  'Asia/Kolkata',
  // By half an hour.
  'Australia/Lord_Howe',
  // At midnight.
  'America/Santiago',
];
const HOURS = [0, 1, 1.5, 2, 2.5, 3, 8, 23.5] as const;

/** When a zone's clocks first show a time; such a time is written as if it were one of UTC. */
function readClocks(timeZone: string) {
  const clock = new Intl.DateTimeFormat('sv-SE', {
    timeZone,
    dateStyle: 'short',
    timeStyle: 'medium',
  });
  const moments = new Map<number, number>();
  for (let moment = FIRST; moment < LAST; moment += HALF_HOUR) {
    const shown = Date.parse(`${clock.format(moment).replace(' ', 'T')}Z`);
    // Where clocks go back, a time shows twice, such as 01:30 in London at 00:30 and again at
    // 01:30 UTC; the earlier moment stays.
    if (!moments.has(shown)) moments.set(shown, moment);
  }
  return moments;
}

function isDayOf(rule: TRecurrencePattern, first: number, day: number) {
  const [start, date] = [new Date(first), new Date(day)];
  const { daysOfMonth = [], daysOfWeek = [], monthsOfYear = [], repeatedIndex = 'first' } = rule;
  const sunday = (of: Date) => of.getTime() / DAY - of.getUTCDay();
  const years = date.getUTCFullYear() - start.getUTCFullYear();
  const months = 12 * years + date.getUTCMonth() - start.getUTCMonth();
  const steps = {
    daily: (day - first) / DAY,
    weekly: (sunday(date) - sunday(start)) / 7,
    monthly: months,
    yearly: years,
  }[rule.type];
  if (steps % rule.interval !== 0) return false;
  if (rule.type === 'daily') return true;
  if (rule.type === 'yearly' && !monthsOfYear.includes(date.getUTCMonth() + 1)) return false;
  if (rule.subType === 'absolute') return daysOfMonth.includes(date.getUTCDate());
  if (!daysOfWeek.includes(date.getUTCDay())) return false;
  if (rule.type === 'weekly') return true;
  if (repeatedIndex === 'last') {
    // The 25th of a month with 31 days is the last of its weekday, as a week later is the 1st; the
    // 24th isn't, as the 31st still follows.
    return new Date(day + 7 * DAY).getUTCMonth() !== date.getUTCMonth();
  }
  const turn = ['first', 'second', 'third', 'fourth', 'fifth'].indexOf(repeatedIndex);
  return Math.floor((date.getUTCDate() - 1) / 7) === turn;
}

it.each(ZONES)('finds the visits of any series that was planned in %s', (zone) => {
  const clocks = readClocks(zone);
  // A time that the clocks skip comes a whole day after that of the day before.
  const momentOf = (shown: number): number => clocks.get(shown) ?? momentOf(shown - DAY) + DAY;
  for (let seed = 0; seed < 1000; seed += 1) {
    const random = randomFrom(seed);
    const below = (limit: number) => Math.floor(random() * limit);
    const one = <Value>(values: readonly [Value, ...Value[]]) =>
      values[below(values.length)] ?? values[0];
    const some = (from: number, to: number) => [
      ...new Set(Array.from({ length: 1 + below(4) }, () => from + below(to - from + 1))),
    ];
    const type = one(['daily', 'weekly', 'monthly', 'yearly'] as const);
    const rule: TRecurrencePattern = {
      type,
      subType:
        type === 'daily'
          ? 'absolute'
          : type === 'weekly'
            ? 'relative'
            : one(['absolute', 'relative'] as const),
      interval: 1 + below(type === 'yearly' ? 2 : 5),
      isCustom: true,
      daysOfWeek: some(0, 6),
      daysOfMonth: some(1, 31),
      monthsOfYear: some(1, 12),
      repeatedIndex: one(['first', 'second', 'third', 'fourth', 'fifth', 'last'] as const),
    };
    const time = one(HOURS) * 2 * HALF_HOUR;
    let first = FIRST + (10 + below(900)) * DAY;
    // A series can't start at a time that the clocks skip, since its time of day is read from its
    // first moment.
    if (!clocks.has(first + time)) first += DAY;
    const start = momentOf(first + time);
    const end = start + below(1000) * DAY;
    // The device looks from anywhere: its days begin at any hour of the zone's.
    const from = FIRST + (40 + below(1100)) * DAY + below(48) * HALF_HOUR;
    const window = { start: from, end: from + below(120) * DAY };

    const isShown = (moment: number) =>
      Math.max(start, window.start) <= moment && moment <= Math.min(end, window.end);
    const expected: string[] = [];
    for (let day = first; day < LAST - 3 * DAY; day += DAY) {
      // A margin of two days holds the zone's offset and the time of day together, which come to
      // less than 48 hours.
      if (day < window.start - 2 * DAY || day > window.end + 2 * DAY) continue;
      if (!isDayOf(rule, first, day)) continue;
      // Months and years give days at midnight, without the series' time, as getMomentsOfSeries
      // does for them.
      const moment = momentOf(type === 'daily' || type === 'weekly' ? day + time : day);
      if (isShown(moment)) expected.push(new Date(moment).toISOString());
    }

    const series = {
      seriesStart: new Date(start).toISOString(),
      seriesEnd: new Date(end).toISOString(),
      zone,
    };
    const found = getMomentsOfSeries(series, rule, window).map((moment) =>
      new Date(moment).toISOString(),
    );
    // Sorted, since the rule's weekdays and dates come in random order, and so do the moments
    // found.
    expect({ seed, rule, series, days: found.sort() }).toEqual({
      seed,
      rule,
      series,
      days: expected,
    });
  }
});
