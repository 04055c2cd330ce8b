/*
 * Makes up ratings from a numeric seed and a day instead of storing them. starsOf draws a number
 * of stars for one name on one day, measure dresses it up with a value, a class and a delta, and
 * overallOn weighs the main metrics into one figure. endsBefore picks the days on which periods
 * ended; scoreOfPeriod rates the last of them in full and charts them all, while lastScoreOf gives
 * just the overall figure. Days travel as YYYY-MM-DD text and are read in UTC, so the time zone of
 * the server does not shift them.
 */
import dayjs from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek.js';
import utc from 'dayjs/plugin/utc.js';
import { randomFrom } from '../random.ts';
import type { Site } from '../restaurants/data.ts';
import { DAY } from '../time.ts';
import type { Measure, PerformanceClass, Period, Score } from './schemas.ts';

dayjs.extend(utc);
dayjs.extend(isoWeek);

/** What is measured, with the values that stand for no star and for five. */
type Scale = {
  /**
   * The technicalName also feeds the hash in starsOf, so renaming a measure changes its figures,
   * not just its label.
   */
  name: string;
  technicalName: string;
  unit: Measure['unitOfMeasure'];
  /**
   * The worst end may be the larger number, as with complaints, where fewer is better.
   */
  ends: [worst: number, best: number];
};
type Metric = Scale & { weight: number; measures: Scale[] };

const stars = { unit: 'NUMBER', ends: [0, 5] } satisfies Partial<Scale>;

/**
 * The weights add up to 100, which overallOn relies on when it divides by 100.
 */
const metrics: readonly Metric[] = [
  {
    ...stars,
    name: 'Guest satisfaction',
    technicalName: 'guest',
    weight: 30,
    measures: [
      {
        name: 'Overall satisfaction',
        technicalName: 'guest_osat',
        unit: 'PERCENT',
        ends: [55, 95],
      },
      {
        name: 'Accuracy of orders',
        technicalName: 'guest_accuracy',
        unit: 'PERCENT',
        ends: [80, 99],
      },
      {
        name: 'Complaints in 10,000 orders',
        technicalName: 'guest_complaints',
        unit: 'NUMBER',
        ends: [40, 2],
      },
    ],
  },
  {
    ...stars,
    name: 'Speed of service',
    technicalName: 'speed',
    weight: 25,
    measures: [
      {
        name: 'Minutes at the counter',
        technicalName: 'speed_counter',
        unit: 'NUMBER',
        ends: [9, 2],
      },
      {
        name: 'Deliveries on time',
        technicalName: 'speed_delivery',
        unit: 'PERCENT',
        ends: [60, 98],
      },
    ],
  },
  {
    ...stars,
    name: 'Food safety and standards',
    technicalName: 'standards',
    weight: 25,
    measures: [
      { name: 'Audits', technicalName: 'standards_audit', unit: 'STRING', ends: [0, 5] },
      {
        name: 'Routines on time',
        technicalName: 'standards_routines',
        unit: 'PERCENT',
        ends: [50, 100],
      },
    ],
  },
  {
    ...stars,
    name: 'Team',
    technicalName: 'team',
    weight: 20,
    measures: [
      { name: 'Trained managers', technicalName: 'tm_mat', unit: 'PERCENT', ends: [40, 100] },
      {
        name: 'Turnover in a year',
        technicalName: 'tm_turnover',
        unit: 'PERCENT',
        ends: [160, 40],
      },
    ],
  },
];

const round = (value: number, digits = 1) => Number(value.toFixed(digits));

/**
 * Each limit belongs to the class above it: 3.4 is already ABOVE_TARGET. scoreOn passes a rounded
 * score and measure an unrounded one, so 3.36 counts as 3.4 in the first and stays ON_TARGET in
 * the second.
 */
const classOf = (score: number): PerformanceClass => {
  if (score < 2) return 'SIGNIFICANTLY_BELOW_TARGET';
  if (score < 3) return 'BELOW_TARGET';
  if (score < 3.4) return 'ON_TARGET';
  return score < 4.2 ? 'ABOVE_TARGET' : 'SIGNIFICANTLY_ABOVE_TARGET';
};

const audits = ['Underperforming', '1x standard', '2x standard', '3x standard'];
/**
 * Moves from worst to best in proportion to the stars. With ends 40 and 2, a score of 2.5 gives 40
 * + (-38 * 2.5) / 5 = 21. A STRING scale ignores its ends and picks a word instead: a score of 3
 * gives index 2, "2x standard".
 */
const writtenOf = ({ unit, ends: [worst, best] }: Scale, score: number) =>
  unit === 'STRING'
    ? (audits[Math.min(3, Math.floor(score / 1.3))] ?? '')
    : round(worst + ((best - worst) * score) / 5);

/** How many stars somebody earned: some are better than others, with good and bad seasons, and luck. */
function starsOf(seed: number, what: string, day: string) {
  const time = Date.parse(day) / DAY;
  // Hashes the name into the seed, so that each measure gets strength and luck of its own. Seed 1
  // with "guest" starts at 97 and ends at 2103.
  const own = [...what].reduce(
    (sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973,
    seed * 97,
  );
  const strength = randomFrom(own)();
  // Adding the whole day number picks another luck for each day, while strength stays the same on
  // all days.
  const luck = randomFrom(own + Math.floor(time))();
  // A wave of 365 days whose phase depends on the seed alone, so all measures of one seed rise and
  // fall together.
  const season = Math.sin((time / 365) * 2 * Math.PI + randomFrom(seed)() * 6);
  const stars = 1.1 + randomFrom(seed * 7)() * 2.4 + strength + season * 0.7 + (luck - 0.5) * 0.9;
  // The floor of 0.4 also keeps the divisor in changeOf above zero.
  return Math.min(5, Math.max(0.4, stars));
}

const changeOf = (now: number, before: number) => round(((now - before) / before) * 100);
const yearBefore = (day: string) => dayjs.utc(day).subtract(1, 'year').format('YYYY-MM-DD');

function measure(seed: number, scale: Scale, day: string, weight: number): Measure {
  const { name, technicalName, unit: unitOfMeasure } = scale;
  // Each measure is drawn from its own technicalName, so the measures under a metric do not
  // average out to the stars of that metric. The delta below compares stars, not written values: a
  // rise means better, even where the value falls.
  const score = starsOf(seed, technicalName, day);
  return {
    name: technicalName,
    humanReadableName: name,
    technicalName,
    unitOfMeasure,
    value: writtenOf(scale, score),
    performanceClass: classOf(score),
    weight: round(weight),
    delta: changeOf(score, starsOf(seed, technicalName, yearBefore(day))),
    recordDate: day,
  };
}

const overallOn = (seed: number, day: string) =>
  round(
    metrics.reduce(
      (sum, { technicalName, weight }) => sum + starsOf(seed, technicalName, day) * weight,
      0,
    ) / 100,
  );

// Periods

const DAY_TEXT = 'YYYY-MM-DD';
const WEEKS = 12;
/** A year has thirteen fiscal periods of four weeks; the last one takes what is left. */
const PERIODS = 13;

/**
 * Counts 28-day blocks from 1 January: 28 January is in period 1 and 29 January in period 2.
 * Without the cap, 31 December would land in a period 14.
 */
const fiscalPeriodOf = (day: string) => {
  const date = dayjs.utc(day);
  return Math.min(PERIODS, Math.floor(date.diff(date.startOf('year'), 'day') / 28) + 1);
};

/** The last days of the periods that were over on a day, earliest first. */
function endsBefore(today: string, period: Period): string[] {
  const date = dayjs.utc(today);
  if (period === 'MONTH') {
    // Weeks end on Sunday. Going back a week from the Sunday of this week leaves out the running
    // week, even when today is that Sunday.
    const sunday = date.isoWeekday(7).subtract(1, 'week');
    return Array.from({ length: WEEKS }, (_, index) =>
      sunday.subtract(WEEKS - 1 - index, 'week').format(DAY_TEXT),
    );
  }
  if (period === 'YEAR') {
    // Going to the start of the month first makes the step back of one day land on a month's end,
    // whatever its length. For 2024-03-15 the list runs from 2023-03-31 to 2024-02-29.
    return Array.from({ length: 12 }, (_, index) =>
      date
        .startOf('month')
        .subtract(11 - index, 'month')
        .subtract(1, 'day')
        .format(DAY_TEXT),
    );
  }
  // Last year is included because early in a year too few periods of this one are over. Text in
  // YYYY-MM-DD form sorts like dates, so the filter can compare strings, provided that today has
  // the same form.
  return [date.year() - 1, date.year()]
    .flatMap((year) => {
      const start = dayjs.utc(`${year}-01-01`);
      return Array.from({ length: PERIODS }, (_, index) =>
        index === PERIODS - 1 ? start.endOf('year') : start.add(28 * (index + 1) - 1, 'day'),
      );
    })
    .map((end) => end.format(DAY_TEXT))
    .filter((end) => end < today)
    .slice(-PERIODS);
}

/** What a restaurant, or somebody who works there, was rated on the last day of a period. */
export function scoreOn(seed: number, day: string): Score {
  const overallScore = overallOn(seed, day);
  const monthBefore = dayjs.utc(day).subtract(28, 'day').format(DAY_TEXT);
  return {
    overallScore,
    performanceClass: classOf(overallScore),
    delta: changeOf(overallScore, overallOn(seed, yearBefore(day))),
    lastTwoPeriodsDelta: changeOf(overallScore, overallOn(seed, monthBefore)),
    weight: 100,
    metrics: metrics.map(({ measures, weight, ...metric }) => ({
      ...measure(seed, metric, day, weight),
      metrics: measures.map((scale) => measure(seed, scale, day, weight / measures.length)),
    })),
  };
}

/** The last period that is over, with a chart of those before it. */
export function scoreOfPeriod(seed: number, period: Period, today: string): Score {
  // Earliest first, so the last entry is the period that is rated in full, and the chart keeps the
  // order of time.
  const days = endsBefore(today, period);
  return {
    ...scoreOn(seed, days.at(-1) ?? today),
    chart: Object.fromEntries(days.map((day) => [day, overallOn(seed, day)])),
    periodNumbers:
      period === 'FISCAL_PERIOD'
        ? Object.fromEntries(days.map((day) => [day, fiscalPeriodOf(day)]))
        : undefined,
  };
}

/** A restaurant that has just opened has no figures of any kind. */
export const isRated = ({ isNew }: Site) => !isNew;

/** What somebody was rated on the last day of the last period. */
export const lastScoreOf = (seed: number, period: Period, today: string) =>
  overallOn(seed, endsBefore(today, period).at(-1) ?? today);
