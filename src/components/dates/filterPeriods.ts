import { date, dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { SERVER_DATE_FORMAT } from '@/utils/time';
import { getStartEndDateOfWeek } from './period';

/** The periods that a dashboard's widgets can show. */
export const EDateFilterOption = {
  Yesterday: 0,
  Last7Days: 1,
  LastWeek: 2,
  Last30Days: 3,
  Custom: 4,
} as const;
export type EDateFilterOption = (typeof EDateFilterOption)[keyof typeof EDateFilterOption];

/** Whole days, "YYYY-MM-DD", both included. Without an end it is one day, or still being picked. */
export type TDateRange = { dateFrom: string; dateTo?: string };

export type TDateRangeFilterOption = { value: EDateFilterOption; label: string };

const { Yesterday, Last7Days, LastWeek, Last30Days, Custom } = EDateFilterOption;

const LABELS = {
  [Yesterday]: () => translate('common.relativeTime.yesterday'),
  [Last7Days]: () => translate('common.relativeTime.lastXDays', { days: 7 }),
  [LastWeek]: () => translate('common.relativeTime.lastWeek'),
  [Last30Days]: () => translate('common.relativeTime.lastXDays', { days: 30 }),
  [Custom]: () => translate('common.custom'),
};
export const toFilterOptions = (...values: EDateFilterOption[]): TDateRangeFilterOption[] =>
  values.map((value) => ({ value, label: LABELS[value]() }));

export const createDateRangeFilterOptions = (isByWeeks: boolean) =>
  toFilterOptions(isByWeeks ? LastWeek : Last7Days, Custom);

const daysAgo = (days: number) => dateNow().subtract(days, 'day').format(SERVER_DATE_FORMAT);

/** The last day that can be picked. */
export const getToday = () => daysAgo(0);

/** So many whole days, up to yesterday. */
export const createLastXDaysSinceYesterday = (days: number): Required<TDateRange> => ({
  dateFrom: daysAgo(days),
  dateTo: daysAgo(1),
});

/** The whole week before this one; weeks begin so many days after Monday. */
function createLastWeek(firstDayIndex = 0): Required<TDateRange> {
  const { startDateWeek, endDateWeek } = getStartEndDateOfWeek(daysAgo(7), firstDayIndex);
  return { dateFrom: startDateWeek, dateTo: endDateWeek };
}

/** The days of an option, as of now; those of a custom one are picked, be it a single one. */
export function getRangeOfOption(
  option: EDateFilterOption,
  { dateFrom, dateTo = dateFrom }: TDateRange,
  firstDayIndex?: number,
): Required<TDateRange> {
  switch (option) {
    case Yesterday:
      return createLastXDaysSinceYesterday(1);
    case Last7Days:
      return createLastXDaysSinceYesterday(7);
    case LastWeek:
      return createLastWeek(firstDayIndex);
    case Last30Days:
      return createLastXDaysSinceYesterday(30);
    default:
      return { dateFrom, dateTo };
  }
}

/** "Custom: 05/01/2024 - 05/07/2024", as the language writes dates. */
export function createCustomDateRangeText(
  { dateFrom, dateTo = dateFrom }: TDateRange,
  label: string,
) {
  const write = (day: string) => date(day).format('L');
  return `${label}: ${write(dateFrom)} - ${write(dateTo)}`;
}
