/*
 * Fetches the figures for the metrics cards and pairs each network answer with the schema that it
 * has to match. Most calls are wrapped with a fallback, so a store without such figures yields an
 * empty value instead of an error; the routine counts have none. The scorecards and routines go by
 * store id, the sales by a local store number together with a fixed region.
 */
import { answerOf, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { getUtcISOEndOfDate, getUtcISOStartOfDate } from '@/utils/dates';
import { type ESalesByChannelPeriod, SALES_UK_REGION } from './constants';
import {
  osatScoreCard,
  oxaScoreCard,
  plekScoreCard,
  routineCounts,
  salesByChannel,
  salesForecast,
  type TSalesCard,
} from './types';

// Not every restaurant has been visited, or rated by its guests

export const getOXAScoreCard = (storeId: number) =>
  foundOr(
    { history: [] },
    answerOf(oxaScoreCard, networkManager.get(pathOf`/v2/stores/${storeId}/scorecard/oxa`)),
  );

export const getPlekScoreCard = (storeId: number) =>
  foundOr(
    { history: [] },
    answerOf(plekScoreCard, networkManager.get(pathOf`/stores/${storeId}/scorecard/plek`)),
  );

/**
 * Its fallback is a bare object, as this score carries no history that a reader would expect to be
 * a list.
 */
export const getOSATScore = (storeId: number) =>
  foundOr(
    {},
    answerOf(osatScoreCard, networkManager.get(pathOf`/stores/${storeId}/scorecard/osat`)),
  );

/** The satisfaction of other businesses. */
export const getB2BOsatCard = (storeId: number) =>
  foundOr(
    {},
    answerOf(osatScoreCard, networkManager.get(pathOf`/stores/${storeId}/scorecard/b2b`)),
  );

/** How a restaurant's routines of some days ended. The days are counted in UTC. */
export const getRestaurantRoutineMetrics = (storeId: number, dateFrom: string, dateTo: string) =>
  answerOf(
    routineCounts,
    networkManager.get('/v1/checklists/status/metrics', {
      dateFrom: getUtcISOStartOfDate(dateFrom),
      dateTo: getUtcISOEndOfDate(dateTo),
      storeId,
    }),
  );

// Sales: the restaurant is asked for by the number that this service knows it by. It knows some alone

type TStoreNumber = string | number;

/**
 * Serves both the sales card and the hourly chart. The flag is either true or left out, never
 * false, and the fallback has the same two parts as an answer, so callers can take it apart
 * unchecked.
 */
const askForForecast = (localStoreNumber: TStoreNumber, detailed?: true) =>
  foundOr(
    { forecasts: [], metadata: {} },
    answerOf(
      salesForecast,
      networkManager.get('v1/sales/forecast', {
        regionId: SALES_UK_REGION,
        localStoreNumber,
        detailed,
      }),
    ),
  );

/**
 * Flattens the answer for the card: the first forecast's fields, plus the update time and the
 * difference from the metadata under new names. Without a forecast it gives an empty object, even
 * if there is metadata.
 */
export async function getSalesForecast(localStoreNumber: TStoreNumber): Promise<TSalesCard> {
  const { forecasts, metadata } = await askForForecast(localStoreNumber);
  const [day] = forecasts;
  return day
    ? { ...day, lastUpdated: metadata.updatedAt, percentageDifference: metadata.diff }
    : {};
}

/**
 * Keeps the whole list, where the card takes just its first entry, and drops the metadata.
 */
export const getDetailedForecast = async (localStoreNumber: TStoreNumber) =>
  (await askForForecast(localStoreNumber, true)).forecasts;

/**
 * The result is keyed by the period asked for, so answers for several periods can be merged into
 * one object. A period without figures is present as null, which differs from one that was not
 * asked for.
 */
export const getSalesByChannel = async (
  period: ESalesByChannelPeriod,
  localStoreNumber: TStoreNumber,
) => ({
  [period]: await foundOr(
    null,
    answerOf(
      salesByChannel,
      networkManager.get('v1/sales/channels', {
        regionId: SALES_UK_REGION,
        localStoreNumber,
        period,
      }),
    ),
  ),
});
