import * as v from 'valibot';
import type { TDateRange } from '@/components/dates/filterPeriods';
import { detail, detailOr, listOf, record, timestamp } from '@/network/answers';
import type { ESalesByChannelPeriod } from './constants';

const text = detail(v.string());
const number = detail(v.number());

// Audits: the last visit, and those before it

const oxaVisit = {
  date: detail(timestamp),
  kdsp: text,
  brandStandards: text,
  localStandards: text,
};
export const oxaScoreCard = v.pipe(
  record,
  v.object({ ...oxaVisit, history: detailOr(listOf(v.object(oxaVisit)), []) }),
);
export type TOXAScoreCard = v.InferOutput<typeof oxaScoreCard>;

const plekVisit = { date: detail(timestamp), kdsp: text, brand: text };
export const plekScoreCard = v.pipe(
  record,
  v.object({ ...plekVisit, history: detailOr(listOf(v.object(plekVisit)), []) }),
);
export type TPlekScoreCard = v.InferOutput<typeof plekScoreCard>;

/** How satisfied guests are, in per cent. */
export const osatScoreCard = v.pipe(
  record,
  v.object({
    last30daysPercentage: number,
    diffPercentage: number,
    numberOfReviews: number,
    lastYearPercentage: number,
    lastPeriodPercentage: number,
  }),
);
export type TOSATScoreCard = v.InferOutput<typeof osatScoreCard>;

/** How many routines ended in which way. Null for a count that can't be read: left out, it would be "none". */
export const routineCounts = v.array(
  v.object({ status: v.string(), totalRoutine: v.fallback(v.nullable(v.number()), null) }),
);
export type TRoutineStatusCount = v.InferOutput<typeof routineCounts>[number];

// Sales

/** Null where the sales service has no figure. */
const amount = v.optional(v.fallback(v.nullable(v.number()), null));

const forecastPoint = v.object({
  date: timestamp,
  forecast: amount,
  lastYearSales: amount,
  actualSales: amount,
});
export type TSalesForecastPoint = v.InferOutput<typeof forecastPoint>;

export const salesForecast = v.object({
  forecasts: detailOr(listOf(forecastPoint), []),
  metadata: v.object({ updatedAt: detail(timestamp), diff: number }),
});

/** The day as a whole; without any of it where there is no forecast. */
export type TSalesCard = Partial<TSalesForecastPoint> & {
  lastUpdated?: string;
  /** In per cent. */
  percentageDifference?: number;
};

/** Of no sales at all there is no share. */
const share = { total: v.number(), share: number };
const channel = v.object({
  name: v.string(),
  ...share,
  /** By the hour of the day, or by "Mon" to "Sun". */
  sales: detailOr(
    listOf(
      v.object({
        ...share,
        timeUnit: v.object({
          value: v.pipe(v.union([v.string(), v.number()]), v.transform(String)),
        }),
      }),
    ),
    [],
  ),
});

export const salesByChannel = v.pipe(
  v.object({
    // Without an odd one the total would be wrong.
    channels: v.array(channel),
    metadata: v.object({
      totalSales: number,
      period: v.object({ from: timestamp, to: timestamp }),
      week: detail(v.union([v.string(), v.number()])),
    }),
  }),
  v.transform(({ channels, metadata }) => ({ channels, ...metadata })),
);
export type TSalesByChannelPeriod = v.InferOutput<typeof salesByChannel>;
/** Null for a restaurant without sales figures. */
export type TSalesByChannel = Partial<Record<ESalesByChannelPeriod, TSalesByChannelPeriod | null>>;

// State

/** What is known of one restaurant. Absent is what hasn't been answered, or couldn't be the last time. */
export type TMetrics = {
  oxa?: TOXAScoreCard;
  plek?: TPlekScoreCard;
  osat?: TOSATScoreCard;
  b2bOsat?: TOSATScoreCard;
  salesForecast?: TSalesCard;
  detailedForecast?: TSalesForecastPoint[];
  salesByChannel?: TSalesByChannel;
  /** How many routines ended in which way, and on which days. */
  routines?: { dateRange: TDateRange; totalStatus: Record<string, number | null> };
};

/** By restaurant. */
export type TMetricsState = Record<string, TMetrics>;
