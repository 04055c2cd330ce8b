import { ENameSubTypeForm, ERepeatedIndexes } from '@/components/cadence/vocabulary';
import { dateInZone, momentInZone, type TDate } from '@/i18n/dates';
import { ENameOfFrequency } from './constants';
import type { TRecurrencePattern } from './types';

/**
 * When the visits of a series are. The days are counted on the clocks of the zone in which it was
 * planned, and only then turned into moments: a visit at eight stays at eight when the clocks change.
 */

type TSeries = { seriesStart: string; seriesEnd?: string; zone: string };
type TIndex = NonNullable<TRecurrencePattern['repeatedIndex']>;
type TWindow = { start: number; end: number };

const DAYS_IN_WEEK = 7;

const { DAILY, WEEKLY, MONTHLY, YEARLY } = ENameOfFrequency;
const { absolute, relative } = ENameSubTypeForm;
const UNITS = { [DAILY]: 'day', [WEEKLY]: 'week', [MONTHLY]: 'month', [YEARLY]: 'year' } as const;
const ALL_INDEXES = Object.values(ERepeatedIndexes);

/** The n-th, or the last, of a weekday in a month, if there is one. */
function weekdayOfMonth(month: TDate, weekday: number, index: TIndex) {
  if (index === ERepeatedIndexes.LAST) {
    const last = month.endOf('month').startOf('day');
    return last.subtract((last.day() - weekday + DAYS_IN_WEEK) % DAYS_IN_WEEK, 'day');
  }
  const first = month.add((weekday - month.day() + DAYS_IN_WEEK) % DAYS_IN_WEEK, 'day');
  const day = first.add(ALL_INDEXES.indexOf(index), 'week');
  return day.isSame(month, 'month') ? day : undefined;
}

/** The days that a monthly or yearly rule means in a month, which is given by its first day. */
function daysOfMonth(month: TDate, rule: TRecurrencePattern): TDate[] {
  const { subType, daysOfMonth: numbers = [], daysOfWeek = [], repeatedIndex } = rule;
  if (subType === absolute) {
    return numbers
      .filter((day) => day <= month.daysInMonth())
      .map((day) => month.add(day - 1, 'day'));
  }
  if (!repeatedIndex) return [];
  return daysOfWeek.flatMap((weekday) => weekdayOfMonth(month, weekday, repeatedIndex) ?? []);
}

/** The rule's days in one day, week, month or year, which is given by its beginning. */
function daysOf(period: TDate, rule: TRecurrencePattern): TDate[] {
  switch (rule.type) {
    case DAILY:
      return rule.subType === absolute ? [period] : [];
    case WEEKLY:
      return rule.subType === relative
        ? (rule.daysOfWeek ?? []).map((weekday) => period.add(weekday, 'day'))
        : [];
    case MONTHLY:
      return daysOfMonth(period, rule);
    case YEARLY:
      return (rule.monthsOfYear ?? []).flatMap((month) =>
        daysOfMonth(period.add(month - 1, 'month'), rule),
      );
  }
}

/** The days of months begin at midnight, others at the series' own time. */
function firstPeriod(start: TDate, type: ENameOfFrequency) {
  if (type === DAILY) return start;
  return type === WEEKLY ? start.subtract(start.day(), 'day') : start.startOf(UNITS[type]);
}

/** The moments of a series in the window, whose ends belong to it. */
export function getMomentsOfSeries(
  { seriesStart, seriesEnd, zone }: TSeries,
  rule: TRecurrencePattern,
  window: TWindow,
): TDate[] {
  const unit = UNITS[rule.type];
  const start = dateInZone(seriesStart, zone);
  const from = Math.max(start.valueOf(), window.start);
  const to = Math.min(seriesEnd ? Date.parse(seriesEnd) : window.end, window.end);

  const first = firstPeriod(start.utc(true), rule.type);
  // Whole steps up to the window, so that an old series costs no more than a new one.
  const skipped = dateInZone(from, zone).utc(true).diff(first, unit);
  const moments: TDate[] = [];
  for (let step = skipped - (skipped % rule.interval); ; step += rule.interval) {
    const period = first.add(step, unit);
    if (momentInZone(period, zone).valueOf() > to) return moments;
    for (const day of daysOf(period, rule)) {
      const moment = momentInZone(day, zone);
      if (from <= moment.valueOf() && moment.valueOf() <= to) moments.push(moment);
    }
  }
}
