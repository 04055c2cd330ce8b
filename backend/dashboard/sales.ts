import dayjs from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek.js';
import utc from 'dayjs/plugin/utc.js';
import { randomFrom } from '../random.ts';
import { type Site, sites } from '../restaurants/data.ts';
import { fromLocal, HOUR, nextDate, toLocalDate, toLocalHour, toLocalText } from '../time.ts';
import type { ChannelPeriod, Channels, Forecast } from './schemas.ts';

dayjs.extend(utc);
dayjs.extend(isoWeek);

/** The region under which the service knows its restaurants. */
const REGION = 5;

/** The sales service knows the British restaurants of one brand, by numbers of its own. */
export const siteWithSales = (regionId: number, localStoreNumber: string): Site | undefined =>
  regionId === REGION
    ? sites.find(
        ({ brand, country, number }) =>
          brand === 'QVR' && country === 'GBR' && number.replace(/^0+/, '') === localStoreNumber,
      )
    : undefined;

const FIRST_HOUR = 10;
/** How much of a day's sales each hour from then on has, in per cent. */
const shape = [2, 6, 14, 11, 5, 4, 6, 12, 16, 13, 7, 4];
const weekdays = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];
const busy = [0.8, 0.82, 0.9, 1, 1.35, 1.4, 1.05];
const channels = [
  { name: 'In restaurant', part: 0.44 },
  { name: 'Delivery', part: 0.31 },
  { name: 'Click and collect', part: 0.17 },
  { name: 'Kiosk', part: 0.08 },
];

const round = (value: number, digits = 2) => Number(value.toFixed(digits));
const sumOf = (values: readonly number[]) => round(values.reduce((sum, value) => sum + value, 0));
const dayNumber = (date: string) => dayjs.utc(date).isoWeekday() - 1;

/** What a restaurant takes in an hour of a day, give or take. */
function takings({ id }: Site, date: string, hour: number, isForecast = false) {
  const part = shape[hour - FIRST_HOUR] ?? 0;
  const luck = isForecast ? 0.5 : randomFrom(id + Date.parse(date) / 1000 + hour)();
  return round(52 * part * (busy[dayNumber(date)] ?? 1) * (0.85 + luck * 0.3));
}
const hours = shape.map((_, index) => FIRST_HOUR + index);

/** Today, hour by hour or as a whole. Actual sales go up to the last full hour. */
export function forecastOf(site: Site, now: number, isDetailed: boolean): Forecast {
  const { zone } = site;
  const today = toLocalDate(now, zone);
  const lastYear = nextDate(today, -364);
  const byHour = hours.map((hour) => ({
    date: toLocalText(fromLocal(today, `${hour}:00`, zone), zone),
    forecast: takings(site, today, hour, true),
    lastYearSales: takings(site, lastYear, hour),
    actualSales: hour < toLocalHour(now, zone) ? takings(site, today, hour) : null,
  }));
  const day = {
    date: toLocalText(fromLocal(today, '00:00', zone), zone),
    forecast: sumOf(byHour.map(({ forecast }) => forecast)),
    lastYearSales: sumOf(byHour.map(({ lastYearSales }) => lastYearSales)),
    actualSales: sumOf(byHour.map(({ actualSales }) => actualSales ?? 0)),
  };
  return {
    forecasts: isDetailed ? byHour : [day],
    metadata: {
      updatedAt: toLocalText(now - (now % HOUR), zone),
      diff: round((day.forecast / day.lastYearSales - 1) * 100, 1),
    },
  };
}

/** The first days of the weeks that a period is about: what it shows is their average. */
function weeksOf(period: ChannelPeriod, today: string) {
  const monday = nextDate(today, -dayNumber(today));
  if (period === 'last_year') return [nextDate(monday, -364)];
  const count = period === 'last_week' ? 1 : 6;
  return Array.from({ length: count }, (_, index) => nextDate(monday, -7 * (index + 1)));
}

export function channelsOf(site: Site, now: number, period: ChannelPeriod): Channels {
  const today = toLocalDate(now, site.zone);
  const isToday = period === 'today';
  const weeks = weeksOf(period, today);
  const dayTotal = (date: string) => sumOf(hours.map((hour) => takings(site, date, hour)));
  const units = isToday
    ? hours
        .filter((hour) => hour < toLocalHour(now, site.zone))
        .map((hour) => ({ value: hour, total: takings(site, today, hour) }))
    : weekdays.map((value, index) => ({
        value,
        total: sumOf(weeks.map((monday) => dayTotal(nextDate(monday, index)))) / weeks.length,
      }));
  const totalSales = sumOf(units.map(({ total }) => total));
  const first = weeks.at(-1) ?? today;
  return {
    channels: channels.map(({ name, part }) => ({
      name,
      total: round(totalSales * part),
      share: part * 100,
      sales: units.map(({ value, total }) => ({
        total: round(total * part),
        share: part * 100,
        timeUnit: { value },
      })),
    })),
    metadata: {
      totalSales,
      period: isToday
        ? { from: today, to: today }
        : { from: first, to: nextDate(weeks[0] ?? today, 6) },
      week: dayjs.utc(isToday ? today : first).isoWeek(),
    },
  };
}
