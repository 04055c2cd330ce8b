import { date, dateNow, type TDate, type TDateInput, timeFromNow, utcDate } from '@/i18n/dates';
import { DEFAULT_BLANK } from './constants';
import { SERVER_DATE_FORMAT } from './time';

type TMaybeDate = TDateInput | null;
type TUnit = Parameters<TDate['diff']>[1];

const OFFSET = /[+-]\d\d:?\d\d$/;

/**
 * A timestamp with the clock time that the back end wrote: 08:00 in the restaurant is 08:00 on
 * every device. The clock time is read as it stands, since the device's own summer time may lack it.
 */
export function parseZoneDate(
  input: TMaybeDate | undefined,
  pattern: string,
  fallback = DEFAULT_BLANK,
) {
  if (!input) return fallback;
  const moment = typeof input === 'string' ? utcDate(input.replace(OFFSET, '')) : date(input);
  return moment.isValid() ? moment.format(pattern) : fallback;
}

/** How long ago, or in how long, in words. */
export function parseRelativeTimeFromNow(input: TMaybeDate | undefined, fallback = DEFAULT_BLANK) {
  const moment = date(input || null);
  return moment.isValid() ? timeFromNow(moment) : fallback;
}

/** The whole units from one date to another, cut toward zero. */
export const getDiffValue = (from: TMaybeDate, to: TMaybeDate, unit: TUnit) =>
  date(to).diff(date(from), unit);

export const withinKey = (from: TMaybeDate, to: TMaybeDate, unit: TUnit) =>
  getDiffValue(from, to, unit) < 1;

/** The instant, or now, as ISO text in UTC. */
export const getISODate = (input?: TDateInput) => (input ? date(input) : dateNow()).toISOString();

export const getISODateBeforeDays = (input: TDateInput, days: number) =>
  date(input).subtract(days, 'day').toISOString();

export const getUtcISOStartOfDate = (input: TDateInput) =>
  utcDate(input).startOf('day').toISOString();

export const getUtcISOEndOfDate = (input: TDateInput) => utcDate(input).endOf('day').toISOString();

/** The date in the numeric form of the date locale. */
export const formatLocaleLongDate = (input: TDateInput) => date(input).format('L');

/** The day of a timestamp, or today, on the device's calendar. The key of a day. */
export const getDayDate = (input?: TDateInput) =>
  (input === undefined ? dateNow() : date(input)).format(SERVER_DATE_FORMAT);
