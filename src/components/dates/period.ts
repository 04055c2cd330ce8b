import { type TDateInput, utcDate } from '@/i18n/dates';
import { colors } from '@/theme/colors';
import { SERVER_DATE_FORMAT } from '@/utils/time';

const DAYS_IN_WEEK = 7;

/** Days are texts, "YYYY-MM-DD", and reckoned in UTC, where each has 24 hours. */
const toDay = (date: TDateInput) => utcDate(date).format(SERVER_DATE_FORMAT);

const CIRCLE = 30;

/** The number of a day at either end of a period, on a circle of its own. */
export const customTextStyle = {
  width: CIRCLE,
  height: CIRCLE,
  borderRadius: CIRCLE / 2,
  overflow: 'hidden',
  lineHeight: CIRCLE,
  textAlign: 'center',
  color: colors.white,
  backgroundColor: colors.primary500,
} as const;

export const markedDateSelectedStyle = {
  /** Of the band. */
  color: colors.primary050,
  customTextStyle,
};

type TPeriodMark = Partial<typeof markedDateSelectedStyle> & {
  startingDay?: boolean;
  endingDay?: boolean;
};

/** The marks of a period by day, from its first day to its last. */
export function createDateRange(from: string, to: string): Record<string, TPeriodMark> {
  const marks: Record<string, TPeriodMark> = {};
  for (let day = from; day <= to; day = toDay(utcDate(day).add(1, 'day'))) {
    const ends = {
      ...(day === from && { startingDay: true }),
      ...(day === to && { endingDay: true }),
    };
    marks[day] =
      day === from || day === to
        ? { ...ends, ...markedDateSelectedStyle }
        : { color: colors.primary050 };
  }
  return marks;
}

/** The week of a day, for weeks that start `offset` days after Monday. It ends by `maxDate`. */
export function getStartEndDateOfWeek(date: string, offset = 0, maxDate?: string) {
  const start = utcDate(date).subtract(offset, 'day').startOf('isoWeek').add(offset, 'day');
  const end = toDay(start.add(DAYS_IN_WEEK - 1, 'day'));
  return {
    startDateWeek: toDay(start),
    endDateWeek: maxDate && end > maxDate ? maxDate : end,
  };
}

type TPeriod = { dateFrom?: string | null; dateTo?: string | null };
type TPressedPeriod = [from: string, to: string | null];

/** The period after a press on a day: the first press begins it, the second ends it. */
export function extendByDay(day: string, { dateFrom, dateTo }: TPeriod): TPressedPeriod {
  if (!dateFrom || dateTo) return [day, null];
  return day > dateFrom ? [dateFrom, day] : [day, dateFrom];
}

/** The same where a day before the first one begins the period anew. */
export const extendOnwards = (day: string, { dateFrom, dateTo }: TPeriod): TPressedPeriod =>
  dateFrom && !dateTo && day >= dateFrom ? [dateFrom, day] : [day, null];

type TWeeks = { offset?: number; maxDate?: string };

/** The period after a press on a day of a week: it grows by weeks, and one longer than a week ends. */
export function extendByWeek(
  day: string,
  { dateFrom, dateTo = null }: TPeriod,
  { offset, maxDate }: TWeeks = {},
): TPressedPeriod {
  const { startDateWeek, endDateWeek } = getStartEndDateOfWeek(day, offset, maxDate);
  const isLong =
    dateFrom && dateTo && utcDate(dateTo).diff(utcDate(dateFrom), 'day') >= DAYS_IN_WEEK;
  if (!dateFrom || isLong) return [startDateWeek, endDateWeek];
  return dateTo && day > dateTo ? [dateFrom, endDateWeek] : [startDateWeek, dateTo];
}
