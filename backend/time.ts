import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone.js';
import utc from 'dayjs/plugin/utc.js';

dayjs.extend(utc);
dayjs.extend(timezone);

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** The moment as the clocks of the zone show it, with its offset from UTC. */
export const toLocalText = (moment: number, zone: string) =>
  dayjs(moment).tz(zone).format('YYYY-MM-DDTHH:mm:ssZ');

/** "YYYY-MM-DD" in the zone. */
export const toLocalDate = (moment: number, zone: string) =>
  dayjs(moment).tz(zone).format('YYYY-MM-DD');

export const toLocalHour = (moment: number, zone: string) => dayjs(moment).tz(zone).hour();

/** The moment at which the zone's clocks show "HH:mm" on that date. */
export const fromLocal = (date: string, time: string, zone: string) =>
  dayjs.tz(`${date} ${time}`, zone).valueOf();

export const nextDate = (date: string, days = 1) =>
  dayjs.utc(date).add(days, 'day').format('YYYY-MM-DD');

/** 0 is Sunday. */
export const weekdayOf = (date: string) => dayjs.utc(date).day();

export function isZone(name: string) {
  try {
    new Intl.DateTimeFormat('en', { timeZone: name });
    return true;
  } catch {
    return false;
  }
}

/** "CET", "GMT+2" … as the zone is called at that moment. */
export const abbreviationOf = (zone: string, moment: number) =>
  new Intl.DateTimeFormat('en-GB', { timeZone: zone, timeZoneName: 'short' })
    .formatToParts(moment)
    .find(({ type }) => type === 'timeZoneName')?.value ?? zone;
