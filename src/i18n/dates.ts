/**
 * The app's one way to work with dates. A date is an immutable value with methods (`add`, `diff`,
 * `isBefore`, `format('YYYY-MM-DD')` …). Ask this module for "now" and for phrases relative to it:
 * the methods without an argument (`fromNow`, `isToday`) would read the system's clock.
 */
import dayjs, { type ConfigType, type Dayjs } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import isoWeek from 'dayjs/plugin/isoWeek';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import utc from 'dayjs/plugin/utc';
import { now } from '@/utils/clock';
import { DAY_IN_MS, MIN_IN_MS } from '@/utils/time';
import { dateLocales } from './dateLocales';
import { offsetIn } from './timeZones';

export { deviceTimeZone } from './timeZones';

dayjs.extend(utc);
dayjs.extend(isoWeek);
dayjs.extend(relativeTime);
dayjs.extend(localizedFormat);
dayjs.extend(customParseFormat);
dayjs.extend(advancedFormat);

export type TDate = Dayjs;
export type TDateInput = Exclude<ConfigType, null | undefined>;

/** This moment, in the device's time zone. */
export const dateNow = (): TDate => dayjs(now());

/**
 * A date in the device's time zone. What is missing or can't be read gives a date whose
 * `isValid()` is false, never "now".
 */
export const date = (input: TDateInput | null | undefined): TDate => dayjs(input ?? null);

/**
 * Month first is how English writes a date. In other languages such a pattern gives the order, and the
 * signs, of that language: "2 janv. 2027".
 */
const inOrderOf = (locale: string, pattern: string) =>
  locale.startsWith('en')
    ? pattern
    : pattern
        .replace(/MMMM D[Do]?,? YYYY/, 'LL')
        .replace(/MMM D[Do]?,? YY(YY)?/, 'll')
        .replace(/(MMMM?),? (D[Do]?)/, '$2 $1');

dayjs.extend((_, { prototype }) => {
  const { format } = prototype;
  prototype.format = function formatInOrder(pattern) {
    return format.call(this, pattern && inOrderOf(this.locale(), pattern));
  };
});

/** Reads a text written exactly in the given pattern. */
export const parseDate = (text: string, pattern: string): TDate => dayjs(text, pattern, true);

/** A date in UTC. */
export const utcDate = (input: TDateInput | null | undefined): TDate => dayjs.utc(input ?? null);

const OFFSET = /[+-]\d\d:?\d\d$/;

/** A timestamp with the clock time that it was written with: its own offset, not the device's. */
export function dateInItsOffset(timestamp: string): TDate {
  const offset = OFFSET.exec(timestamp)?.[0];
  // The library takes an offset in minutes, or a text, but reads small numbers as hours.
  if (offset && !/^[+-]00:?00$/.test(offset)) return dayjs(timestamp).utcOffset(offset);
  return offset || timestamp.endsWith('Z') ? dayjs.utc(timestamp) : dayjs(timestamp);
}

/**
 * What the clocks of a time zone show at a moment. Both are milliseconds: what is shown is written as
 * if it were UTC, so that its days can be counted without looking at the zone.
 */
export const shownInZone = (moment: number, zone: string) =>
  moment + offsetIn(zone, moment) * MIN_IN_MS;

/**
 * The moment at which the clocks of the zone show that. A time that they skip in spring is as much
 * later; of one that they show twice in autumn it is the first.
 */
export function momentInZone(shown: number, zone: string): number {
  /** What it is with the offset of the day before, or of the day after. */
  const read = (day: number) => shown - offsetIn(zone, shown + day * DAY_IN_MS) * MIN_IN_MS;
  const [first, second] = [read(-1), read(1)];
  const isThere = (moment: number) => shownInZone(moment, zone) === shown;
  return first !== second && !isThere(first) && isThere(second) ? second : first;
}

/** How long ago, or in how long: "2 hours ago", in the words of the date locale. */
export const timeFromNow = (input: TDate): string => input.from(dateNow());

/** The date locale for a lower-case code ("fr", "fr-ca"), if the app carries it. */
export function findDateLocale(code: string): string | undefined {
  if (Object.hasOwn(dateLocales, code)) dateLocales[code]?.();
  return Object.hasOwn(dayjs.Ls, code) ? code : undefined;
}

/** The phrases of a locale; "%d" stands for the number, "%s" for the duration's phrase. */
export type TRelativeTimeTable = Record<
  'future' | 'past' | 's' | 'ss' | 'm' | 'mm' | 'h' | 'hh' | 'd' | 'M' | 'MM' | 'y' | 'yy',
  string
> & { dd: (days: number) => string };

/** Makes a locale the one that dates are written in, with the given phrases for relative time. */
export function setDateLocale(locale: string, phrases: TRelativeTimeTable) {
  const definition = dayjs.Ls[locale];
  if (!definition) return;
  Object.assign(definition, { relativeTime: phrases });
  dayjs.locale(locale);
}
