import {
  ENameSubTypeForm,
  ERepeatedIndexes,
  formatDaysOfMonth,
  getLongWeekDay,
  getTextContentEveryYearly,
  getWeekDayName,
} from '@/components/cadence/vocabulary';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { ECalendarRepeatValue, ENameOfFrequency, toCadenceWeekday } from '../constants';
import type { TRecurrencePattern } from '../types';

/** The rules by which planned visits repeat, as they are entered. */

const { DAILY, WEEKLY, MONTHLY, YEARLY } = ENameOfFrequency;
const { absolute, relative } = ENameSubTypeForm;
const MONDAY = 1;

/** Where the editor of rules begins, and where it begins again with another frequency. */
export const toBareRule = (type: ENameOfFrequency = DAILY): TRecurrencePattern => ({
  type,
  subType: relative,
  interval: 1,
  isCustom: true,
  daysOfWeek: [],
  daysOfMonth: [],
  monthsOfYear: [],
  repeatedIndex: ERepeatedIndexes.FIRST,
});

/** A rule that goes by the day of the visit goes along when that changes. */
export function followDay(rule: TRecurrencePattern, day: string): TRecurrencePattern {
  if (rule.isCustom) return rule;
  const { type, subType, interval, isCustom } = rule;
  const base = { type, subType, interval, isCustom };
  const start = date(day);
  const daysOfMonth = [start.date()];
  if (type === WEEKLY) return { ...base, daysOfWeek: [start.day()] };
  if (type === MONTHLY) return { ...base, daysOfMonth };
  if (type === YEARLY) return { ...base, daysOfMonth, monthsOfYear: [start.month() + 1] };
  return rule;
}

/** What a simple choice stands for; none for a visit that doesn't repeat, or has a rule of its own. */
export function toSimpleRule(
  choice: ECalendarRepeatValue,
  day: string,
): TRecurrencePattern | undefined {
  if (choice === ECalendarRepeatValue.DOES_NOT_REPEAT) return undefined;
  if (choice === ECalendarRepeatValue.CUSTOM) return undefined;
  const subType = choice === WEEKLY ? relative : absolute;
  return followDay({ type: choice, subType, interval: 1, isCustom: false }, day);
}

/** A weekly visit comes on the weekday of its first one until others are picked. */
export const orFirstWeekDay = (rule: TRecurrencePattern, firstDay: string): TRecurrencePattern =>
  rule.type === WEEKLY && !rule.daysOfWeek?.length
    ? { ...rule, daysOfWeek: [date(firstDay).day()] }
    : rule;

/** The n-th of a weekday is a Monday's until another one is chosen. */
const orMonday = (days: readonly number[] = []) => (days.length > 0 ? [...days] : [MONDAY]);

/** The rule as it is stored, with no more than it needs; nothing for one that names no day. */
export function toCustomRule(entered: TRecurrencePattern): TRecurrencePattern | undefined {
  const { type, subType, interval, daysOfWeek, daysOfMonth, monthsOfYear, repeatedIndex } = entered;
  const base = { type, interval, isCustom: true };
  if (type === DAILY) return { ...base, subType: absolute };
  if (type === WEEKLY) {
    return daysOfWeek?.length ? { ...base, subType: relative, daysOfWeek } : undefined;
  }
  const months = type === YEARLY && { monthsOfYear };
  if (subType === absolute) {
    return daysOfMonth?.length ? { ...base, subType, ...months, daysOfMonth } : undefined;
  }
  return { ...base, subType, ...months, daysOfWeek: orMonday(daysOfWeek), repeatedIndex };
}

/** Each month as long as it can be. */
const LEAP_YEAR = '2028-01-01';

/**
 * Whether there is such a day at all. A visit of every 30th of February, or of a year without a month,
 * could be neither seen nor removed.
 */
export function hasDays(rule: TRecurrencePattern | undefined, firstDay: string) {
  if (rule?.type !== MONTHLY && rule?.type !== YEARLY) return true;
  const first = date(firstDay).month();
  const turns = Array.from({ length: 12 }, (_, turn) => first + turn * rule.interval);
  const months =
    rule.type === MONTHLY ? turns : (rule.monthsOfYear ?? []).map((month) => month - 1);
  const day = rule.subType === absolute ? Math.min(...(rule.daysOfMonth ?? [])) : 1;
  return months.some(
    (month) =>
      day <=
      date(LEAP_YEAR)
        .month(month % 12)
        .daysInMonth(),
  );
}

const weekDayNames = (days: readonly number[], nameOf: (day: number) => string) =>
  days
    .map(toCadenceWeekday)
    .sort((one, other) => one - other)
    .map(nameOf)
    .join(', ');

const TEXTS = 'mobile.common.calendar.cadence.every';

/** What will be planned: "Weekly", or by a rule of the coach's own "Every 2 Weeks on Mon, Wed". */
export const getRepeatText = (repeat: ECalendarRepeatValue, rule?: TRecurrencePattern) =>
  rule?.isCustom
    ? `${translate(TEXTS)} ${getRuleSummary(rule)}`
    : translate(`mobile.calendar.repeat.${repeat}`);

/** "2 Weeks on Mon, Wed": what will be stored. Empty as long as something is missing. */
export function getRuleSummary(rule: TRecurrencePattern): string {
  const { type, subType, interval, daysOfWeek = [], daysOfMonth, repeatedIndex } = rule;
  const isOne = interval === 1;
  const [weekDay = MONDAY] = daysOfWeek;
  switch (type) {
    case DAILY:
      return translate(`${TEXTS}.${isOne ? 'day' : 'days'}.text`, { interval });
    case WEEKLY: {
      const days = weekDayNames(daysOfWeek, getLongWeekDay);
      return days && translate(`${TEXTS}.${isOne ? 'week' : 'weeks'}.text`, { interval, days });
    }
    case MONTHLY: {
      const unit = isOne ? 'month' : 'months';
      if (subType === absolute) {
        const days = formatDaysOfMonth(daysOfMonth);
        return days && translate(`${TEXTS}.${unit}.text`, { interval, days });
      }
      const day = getWeekDayName(toCadenceWeekday(weekDay));
      return translate(`${TEXTS}.${unit}.relative.text`, { interval, repeatedIndex, day });
    }
    default:
      return getTextContentEveryYearly({ ...rule, daysOfWeek: [toCadenceWeekday(weekDay)] }) ?? '';
  }
}
