/*
 * Words the dates of a score chart: axis labels, tooltip, title and subtitle. The exported
 * functions pick a wording by period, and the small formatters above them do the work. Fiscal
 * periods take their number from a lookup by day, while weeks and months are worked out from the
 * day itself. Titles and subtitles read the last keys of the chart, so its days must be in
 * ascending order.
 */
import { EScoreCardPeriod } from '@/auth/profile/constants';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { DATE_FORMAT } from '@/utils/time';

/** What a score's chart and title call its dates: by week, by month, or by fiscal period. */

type TDates = Readonly<Record<string, number>>;
type TPeriodNumbers = TDates | undefined;

const { FISCAL_PERIOD, MONTH, YEAR } = EScoreCardPeriod;
const MONTH_AND_YEAR = 'MMM YYYY';

const nameOf = (period: 'period' | 'week' | 'month') =>
  translate(`mobile.dashboard.scoreCard.shownPeriod.${period}`);
/**
 * A day with no number, or with 0, is shown as the day itself.
 */
const numberOf = (day: string, numbers: TPeriodNumbers) => numbers?.[day] || day;

/** Without accents and marks, as capitals. */
const toCapitals = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean)
    .join(' ')
    .toUpperCase();

export const formatSubtitleToPeriod = (day?: string, numbers?: TDates) =>
  day ? `${nameOf('period')} ${numberOf(day, numbers)}` : '';
/**
 * ISO weeks begin on Monday, so 2024-05-06 opens week 19.
 */
export const formatTitleToWeek = (day?: string) =>
  day ? `${nameOf('week')} ${date(day).isoWeek()}` : '';
export const formatTitleToMonth = (day?: string) => (day ? date(day).format(MONTH_AND_YEAR) : '');
export const formatSubtitleToWeek = (days: readonly string[] = []) =>
  days.map((day) => date(day).format(DATE_FORMAT)).join(' - ');
export const formatSubtitleToMonth = (days: readonly string[] = []) =>
  days.map(formatTitleToMonth).join(' - ');

export function formatLabels(day: string, period?: EScoreCardPeriod, numbers?: TDates) {
  if (period === FISCAL_PERIOD) return `P${numberOf(day, numbers)}`;
  if (period === MONTH) return String(date(day).isoWeek());
  // Just the initial, so May and March both give M.
  return date(day).format('MMM').charAt(0);
}

export function formatSecondaryLabels(day: string, period?: EScoreCardPeriod, hasYears = false) {
  if (period === FISCAL_PERIOD || period === MONTH) {
    const name = nameOf(period === MONTH ? 'week' : 'period');
    return hasYears ? toCapitals(name) : name;
  }
  // With years shown, the year of the day takes the place of the word for month.
  return period === YEAR && !hasYears ? nameOf('month') : date(day).format('YYYY');
}

export function formatTooltip(day: string, period?: EScoreCardPeriod, numbers?: TDates) {
  if (period === FISCAL_PERIOD) return formatSubtitleToPeriod(day, numbers);
  return toCapitals(period === MONTH ? formatTitleToWeek(day) : date(day).format('MMM'));
}

type TOverall = [period?: EScoreCardPeriod, chart?: TDates, numbers?: TDates];

export function getOverAllScoreTitle(...[period, chart = {}, numbers]: TOverall) {
  // An empty chart leaves this undefined, which each formatter below turns into an empty text.
  const day = Object.keys(chart).at(-1);
  if (period === FISCAL_PERIOD) return formatSubtitleToPeriod(day, numbers);
  return period === YEAR ? formatTitleToMonth(day) : formatTitleToWeek(day);
}

export function getOverAllScoreSubtitle(...[period, chart = {}, numbers]: TOverall) {
  // The last two days make a range; a single day stands alone, without a dash.
  const days = Object.keys(chart).slice(-2);
  if (period === FISCAL_PERIOD) return formatSubtitleToPeriod(days.at(-1), numbers);
  return period === YEAR ? formatSubtitleToMonth(days) : formatSubtitleToWeek(days);
}
