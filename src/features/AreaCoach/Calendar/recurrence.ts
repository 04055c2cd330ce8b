import { ENameSubTypeForm, ERepeatedIndexes } from '@/components/cadence/vocabulary';
import { momentInZone, shownInZone } from '@/i18n/dates';
import { DAY_IN_MS } from '@/utils/time';
import { ENameOfFrequency } from './constants';
import type { TRecurrencePattern } from './types';

/**
 * When the visits of a series are. The days are counted on the clocks of the zone in which it was
 * planned, and only then turned into moments: a visit at eight stays at eight when the clocks change.
 * All of it is done in milliseconds, since a calendar can hold a thousand series.
 */

type TSeries = { seriesStart: string; seriesEnd?: string; zone: string };
type TIndex = NonNullable<TRecurrencePattern['repeatedIndex']>;
type TWindow = { start: number; end: number };

const DAYS_IN_WEEK = 7;
const WEEK = DAYS_IN_WEEK * DAY_IN_MS;
const MONTHS_IN_YEAR = 12;

const { DAILY, WEEKLY, MONTHLY, YEARLY } = ENameOfFrequency;
const { absolute, relative } = ENameSubTypeForm;
const ALL_INDEXES = Object.values(ERepeatedIndexes);

const weekdayOf = (day: number) => new Date(day).getUTCDay();

/** Months are counted from January 1970, 0. */
function monthOf(day: number) {
  const date = new Date(day);
  return (date.getUTCFullYear() - 1970) * MONTHS_IN_YEAR + date.getUTCMonth();
}
const firstDayOf = (month: number) => Date.UTC(1970, month);

/** The n-th, or the last, of a weekday in a month, if there is one. */
function weekdayOfMonth(month: number, weekday: number, index: TIndex) {
  const [start, end] = [firstDayOf(month), firstDayOf(month + 1)];
  const first = start + ((weekday - weekdayOf(start) + DAYS_IN_WEEK) % DAYS_IN_WEEK) * DAY_IN_MS;
  const isLast = index === ERepeatedIndexes.LAST;
  const turn = isLast ? Math.ceil((end - first) / WEEK) - 1 : ALL_INDEXES.indexOf(index);
  const day = first + turn * WEEK;
  return day < end ? day : undefined;
}

/** The days that a monthly or yearly rule means in a month. */
function daysOfMonth(month: number, rule: TRecurrencePattern): number[] {
  const { subType, daysOfMonth: numbers = [], daysOfWeek = [], repeatedIndex } = rule;
  if (subType === absolute) {
    return numbers
      .map((number) => firstDayOf(month) + (number - 1) * DAY_IN_MS)
      .filter((day) => day < firstDayOf(month + 1));
  }
  if (!repeatedIndex) return [];
  return daysOfWeek.flatMap((weekday) => weekdayOfMonth(month, weekday, repeatedIndex) ?? []);
}

/** The rule's days in one day, week, month or year, which is given by its beginning. */
function daysOf(begin: number, rule: TRecurrencePattern): number[] {
  switch (rule.type) {
    case DAILY:
      return rule.subType === absolute ? [begin] : [];
    case WEEKLY:
      return rule.subType === relative
        ? (rule.daysOfWeek ?? []).map((weekday) => begin + weekday * DAY_IN_MS)
        : [];
    case MONTHLY:
      return daysOfMonth(monthOf(begin), rule);
    case YEARLY:
      return (rule.monthsOfYear ?? []).flatMap((month) =>
        daysOfMonth(monthOf(begin) + month - 1, rule),
      );
  }
}

/**
 * The days, weeks, months or years of a series: where each begins, and which one a time lies in. Those
 * of months begin at midnight, others at the series' own time.
 */
function turnsOf(type: ENameOfFrequency, start: number) {
  if (type === DAILY || type === WEEKLY) {
    const length = type === DAILY ? DAY_IN_MS : WEEK;
    const first = type === DAILY ? start : start - weekdayOf(start) * DAY_IN_MS;
    return {
      beginOf: (turn: number) => first + turn * length,
      turnAt: (time: number) => Math.floor((time - first) / length),
    };
  }
  const length = type === MONTHLY ? 1 : MONTHS_IN_YEAR;
  const first = Math.floor(monthOf(start) / length);
  return {
    beginOf: (turn: number) => firstDayOf((first + turn) * length),
    turnAt: (time: number) => Math.floor(monthOf(time) / length) - first,
  };
}

/** The moments of a series in the window, whose ends belong to it. */
export function getMomentsOfSeries(
  { seriesStart, seriesEnd, zone }: TSeries,
  rule: TRecurrencePattern,
  window: TWindow,
): number[] {
  const start = Date.parse(seriesStart);
  const from = Math.max(start, window.start);
  const to = Math.min(seriesEnd ? Date.parse(seriesEnd) : window.end, window.end);

  const { beginOf, turnAt } = turnsOf(rule.type, shownInZone(start, zone));
  // Whole steps up to the window, so that an old series costs no more than a new one.
  const skipped = turnAt(shownInZone(from, zone));
  const moments: number[] = [];
  for (let turn = skipped - (skipped % rule.interval); ; turn += rule.interval) {
    const begin = beginOf(turn);
    if (momentInZone(begin, zone) > to) return moments;
    for (const day of daysOf(begin, rule)) {
      const moment = momentInZone(day, zone);
      if (from <= moment && moment <= to) moments.push(moment);
    }
  }
}
