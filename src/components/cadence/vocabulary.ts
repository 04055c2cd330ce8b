import { parseDate } from '@/i18n/dates';
import { translate } from '@/i18n/translate';

/** How a monthly or yearly rule names its days. */
export const ENameSubTypeForm = {
  /** By their numbers. */
  absolute: 'absolute',
  /** As the n-th week day of the month. */
  relative: 'relative',
} as const;
export type ENameSubTypeForm = (typeof ENameSubTypeForm)[keyof typeof ENameSubTypeForm];

/** Which of a month's Mondays, Tuesdays … */
export const ERepeatedIndexes = {
  FIRST: 'first',
  SECOND: 'second',
  THIRD: 'third',
  FOURTH: 'fourth',
  FIFTH: 'fifth',
  LAST: 'last',
} as const;

export type TChoice<Value = number> = {
  value: Value;
  label: string;
  /** Said in place of a label that is only a letter. */
  name?: string;
};

const WEEK_DAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];
const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

export const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const inOrder = (numbers: readonly number[]) => [...numbers].sort((a, b) => a - b);

/** "Monday" for 1 to "Sunday" for 7. */
export const getWeekDayName = (day: number) =>
  capitalize(translate(`common.calendar.${WEEK_DAYS[day - 1]}`));
/** "Mon" for 1 to "Sun" for 7. */
export const getLongWeekDay = (day: number) =>
  capitalize(translate(`common.calendar.short.${WEEK_DAYS[day - 1]?.slice(0, 3)}`));
/** "M" for 1 to "S" for 7. */
const getShortWeekDay = (day: number) => translate(`common.calendar.${WEEK_DAYS[day - 1]}.short`);
/** "Jan" for 1 to "Dec" for 12. */
const getMonthName = (month: number) =>
  capitalize(translate(`common.calendar.short.${MONTHS[month - 1]}`));
export const getRepeatedIndexName = (index: string) =>
  translate(`mobile.common.calendar.cadence.${index}`);

const choices = (count: number, getLabel: (value: number) => string): TChoice[] =>
  Array.from({ length: count }, (_, index) => ({ value: index + 1, label: getLabel(index + 1) }));

export const getWeekDayChoices = () => choices(7, getWeekDayName);
export const getShortWeekDayChoices = () =>
  getWeekDayChoices().map(({ value, label }) => ({
    value,
    label: getShortWeekDay(value),
    name: label,
  }));
export const getMonthChoices = () => choices(12, getMonthName);
export const getDayOfMonthChoices = () => choices(31, String);
export const getRepeatedIndexChoices = (): TChoice<string>[] =>
  Object.values(ERepeatedIndexes).map((value) => ({ value, label: getRepeatedIndexName(value) }));

/** "1st, 15th" in the order of the month, in the words of the date locale. */
export const formatDaysOfMonth = (days: readonly number[] | null | undefined) =>
  inOrder(days ?? [])
    // Any month of 31 days has a date for each number.
    .map((day) => parseDate(`2023-05-${String(day).padStart(2, '0')}`, 'YYYY-MM-DD').format('Do'))
    .join(', ');
export const formatMonths = (months: readonly number[] | null | undefined) =>
  inOrder(months ?? [])
    .map(getMonthName)
    .join(', ');
export const formatWeekDays = (days: readonly number[] | null | undefined) =>
  inOrder(days ?? [])
    .map(getWeekDayName)
    .join(', ');

type TYearlyRule = {
  subType?: ENameSubTypeForm;
  daysOfMonth?: readonly number[];
  daysOfWeek?: readonly number[];
  repeatedIndex?: string;
  monthsOfYear?: readonly number[];
};

/** "Year on 15th of Mar"; nothing while the rule lacks its months or days. */
export function getTextContentEveryYearly({
  subType = ENameSubTypeForm.relative,
  daysOfMonth = [],
  daysOfWeek: [weekDay] = [],
  repeatedIndex = ERepeatedIndexes.FIRST,
  monthsOfYear = [],
}: TYearlyRule): string | undefined {
  if (monthsOfYear.length === 0) return undefined;
  const months = formatMonths(monthsOfYear);
  if (subType === ENameSubTypeForm.absolute) {
    if (daysOfMonth.length === 0) return undefined;
    return translate('mobile.common.calendar.cadence.every.year.text', {
      days: formatDaysOfMonth(daysOfMonth),
      months,
    });
  }
  if (weekDay === undefined) return undefined;
  return translate('mobile.common.calendar.cadence.every.year.relative.text', {
    repeatedIndex,
    day: getWeekDayName(weekDay),
    month: months,
  });
}
