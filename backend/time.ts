import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone.js';
import utc from 'dayjs/plugin/utc.js';

dayjs.extend(utc);
dayjs.extend(timezone);

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Zones are slow to look up, and hundreds of restaurants have the same days. */
function remembered<Value>(look: (key: string) => Value): (key: string) => Value {
  const known = new Map<string, Value>();
  return (key) => {
    const value = known.get(key) ?? look(key);
    known.set(key, value);
    return value;
  };
}

/** No clock is changed within a quarter of an hour. */
const QUARTER = 15 * MINUTE;

const offsets = remembered((key) => {
  const [zone, quarter] = key.split(' ');
  return dayjs(Number(quarter) * QUARTER)
    .tz(zone)
    .utcOffset();
});

/** The moment as the zone's clocks show it, and how many minutes they are ahead of UTC. */
function shownIn(zone: string, moment: number) {
  const offset = offsets(`${zone} ${Math.floor(moment / QUARTER)}`);
  return { shown: new Date(moment + offset * MINUTE).toISOString(), offset };
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The moment as the clocks of the zone show it, with its offset from UTC. */
export function toLocalText(moment: number, zone: string) {
  const { shown, offset } = shownIn(zone, moment);
  const [hours, minutes] = [Math.floor(Math.abs(offset) / 60), Math.abs(offset) % 60];
  return `${shown.slice(0, 19)}${offset < 0 ? '-' : '+'}${twoDigits(hours)}:${twoDigits(minutes)}`;
}

/** "YYYY-MM-DD" in the zone. */
export const toLocalDate = (moment: number, zone: string) =>
  shownIn(zone, moment).shown.slice(0, 10);

export const toLocalHour = (moment: number, zone: string) =>
  Number(shownIn(zone, moment).shown.slice(11, 13));

const moments = remembered((key) => {
  const [date, time, zone] = key.split(' ');
  return dayjs.tz(`${date} ${time}`, zone).valueOf();
});

/** The moment at which the zone's clocks show "HH:mm" on that date. */
export const fromLocal = (date: string, time: string, zone: string) =>
  moments(`${date} ${time} ${zone}`);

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
