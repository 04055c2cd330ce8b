import { getLongWeekDay } from '@/components/cadence/vocabulary';
import { date, dateNow, type TDateInput } from '@/i18n/dates';
import { round } from '@/utils/numbers';
import { SERVER_EN_WEEKDAY_NAMES } from '@/utils/time';
import type { TSalesByChannelPeriod } from './types';

/** What the sales charts draw, and which part of the day they show first. */

type TAmount = number | null | undefined;

// The day, in hours on the device's clocks: 14:45 is 14.75

export function getHourTime(input: TDateInput) {
  const moment = date(input);
  return moment.hour() + moment.minute() / 60;
}
export const getActualChartTime = () => getHourTime(dateNow());

const DAY_END = 24;

/** So many hours, of which some are over. */
function getWindow(hours: number, hoursBefore: number) {
  const now = getActualChartTime();
  const start = round(now, 1) - hoursBefore;
  if (now < 2) return { startXZoomDomain: 0, endXZoomDomain: hours };
  if (now > DAY_END - hours) return { startXZoomDomain: DAY_END - hours, endXZoomDomain: DAY_END };
  return { startXZoomDomain: round(start, 1), endXZoomDomain: round(start + hours, 1) };
}
export const getChartZoomXDomains = () => getWindow(5, 2);
/** In whole hours: of half a bar, half of the amount would show. */
export function getSalesByChannelGraphZoomXDomains() {
  const { startXZoomDomain, endXZoomDomain } = getWindow(7, 3);
  return {
    startXZoomDomain: Math.floor(startXZoomDomain),
    endXZoomDomain: Math.floor(endXZoomDomain),
  };
}

// Amounts

export const getFixedAmount = (amount: TAmount, digits = 0) =>
  amount == null ? 0 : round(amount, digits);

export function getMaxChartValue(amounts: readonly TAmount[]) {
  const known = amounts.filter((amount) => amount != null);
  return known.length > 0 ? Math.max(...known) : 0;
}

export const getChartTimeValue = (points: readonly { date: string; value: TAmount }[] = []) =>
  points.map(({ date: moment, value }) => ({ x: getHourTime(moment), y: value }));

// Channels

export type TChannelSalesPoint = {
  /** An hour, or the short name of a weekday. */
  timeUnitValue: string;
  /** When that begins. */
  date: string;
  sales: number;
  percentage?: number;
};
type TTimeUnitSales = Pick<TChannelSalesPoint, 'timeUnitValue' | 'sales'>;

const toHeight = (sales: number) => Math.max(0, getFixedAmount(sales));

export const getGraphTimeValue = (points: readonly TTimeUnitSales[] = []) =>
  points.map(({ timeUnitValue, sales }) => ({ x: Number(timeUnitValue), y: toHeight(sales) }));
export const getGraphDayValue = (points: readonly TTimeUnitSales[] = []) =>
  points.map(({ timeUnitValue, sales }) => ({ x: timeUnitValue, y: toHeight(sales) }));

const SERVER_DAYS: readonly string[] = SERVER_EN_WEEKDAY_NAMES;

type TChannel = TSalesByChannelPeriod['channels'][number];

/** A channel's sales by hour or, over more than a day, by weekday in the words of the app's language. */
function toPoints({ sales }: TChannel, from: string, isOneDay: boolean): TChannelSalesPoint[] {
  const start = date(from);
  return sales
    .flatMap(({ total, share, timeUnit: { value } }) => {
      const position = isOneDay ? Number(value) : SERVER_DAYS.indexOf(value);
      if (!(position >= 0)) return [];
      return {
        timeUnitValue: isOneDay ? value : getLongWeekDay(position + 1),
        // Some days have an hour more or less than others.
        date: (isOneDay ? start.hour(position) : start.add(position, 'day')).toISOString(),
        sales: total,
        percentage: share,
      };
    })
    .sort((one, other) => Date.parse(one.date) - Date.parse(other.date));
}

/** One period's sales, ready to be drawn. */
export function getPreparedSalesByChannelData(data?: TSalesByChannelPeriod) {
  const { channels = [], period, week } = data ?? {};
  const totalSales = data?.totalSales ?? channels.reduce((sum, { total }) => sum + total, 0);
  const isOneDay = period?.from === period?.to;
  const channelsGraphData = Object.fromEntries(
    channels.map((channel) => [channel.name, toPoints(channel, period?.from ?? '', isOneDay)]),
  );
  const salesOn = (day: string) =>
    Object.values(channelsGraphData)
      .map((points) => points.find(({ timeUnitValue }) => timeUnitValue === day)?.sales)
      .reduce<number>((sum, sales) => sum + getFixedAmount(sales), 0);
  const days = isOneDay ? [] : SERVER_DAYS.map((_, day) => getLongWeekDay(day + 1));

  return {
    channelNames: channels.map(({ name }) => name),
    channelsGraphData,
    channelsData: channels.map(({ name, total, share }) => ({
      channel: name,
      sales: total,
      percentage: share,
    })),
    channelsTotal: totalSales,
    channelsWeek: week,
    channelsPeriod: period,
    /** All channels together, by weekday. Nothing for a single day, which has hours. */
    generalChannelsData: days.map((day) => ({ timeUnitValue: day, sales: salesOn(day) })),
  };
}

export type TPreparedSales = ReturnType<typeof getPreparedSalesByChannelData>;
