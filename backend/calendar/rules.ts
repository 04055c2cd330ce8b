import dayjs from 'dayjs';
import { toLocalDate, weekdayOf } from '../time.ts';
import type { Rule } from './schemas.ts';

const indexes = ['first', 'second', 'third', 'fourth', 'fifth'];

/** Whether a monthly or yearly rule means this day of its month. */
function isDayOfMonth(date: string, { subType, daysOfMonth, daysOfWeek, repeatedIndex }: Rule) {
  const day = dayjs.utc(date).date();
  if (subType === 'absolute') return daysOfMonth?.includes(day) ?? false;
  if (!daysOfWeek?.includes(weekdayOf(date))) return false;
  return repeatedIndex === 'last'
    ? day + 7 > dayjs.utc(date).daysInMonth()
    : repeatedIndex === indexes[Math.ceil(day / 7) - 1];
}

/** Whether a series that began on the first date has a visit on the second one. */
export function isDayOf(first: string, date: string, rule: Rule) {
  const [start, day] = [dayjs.utc(first), dayjs.utc(date)];
  const isTurn = (steps: number) => steps % rule.interval === 0;
  switch (rule.type) {
    case 'daily':
      return isTurn(day.diff(start, 'day'));
    case 'weekly':
      return (
        isTurn(day.startOf('week').diff(start.startOf('week'), 'week')) &&
        (rule.daysOfWeek?.includes(day.day()) ?? false)
      );
    case 'monthly':
      return (
        isTurn(day.startOf('month').diff(start.startOf('month'), 'month')) &&
        isDayOfMonth(date, rule)
      );
    case 'yearly':
      return (
        isTurn(day.year() - start.year()) &&
        (rule.monthsOfYear?.includes(day.month() + 1) ?? false) &&
        isDayOfMonth(date, rule)
      );
  }
}

type Series = { seriesStart: string; seriesEnd?: string; timeZone: string; rule: Rule };

/** Whether the series has a visit on the day on which that moment lies where it was planned. */
export function isInSeries({ seriesStart, seriesEnd, timeZone, rule }: Series, moment: string) {
  const [first, at] = [Date.parse(seriesStart), Date.parse(moment)];
  if (at < first || (seriesEnd && at > Date.parse(seriesEnd))) return false;
  return isDayOf(toLocalDate(first, timeZone), toLocalDate(at, timeZone), rule);
}

/** A series ends some years after it began. */
const YEARS = 3;
export const endOfSeries = (seriesStart: string) =>
  seriesStart.replace(/^\d+/, (year) => String(Number(year) + YEARS)).replace('02-29', '02-28');
