/*
 * Registers the calls behind a restaurant's dashboard: scores, leaderboard, routine counts,
 * audits, satisfaction, sales, feedback and trainings. Most handlers first turn the store id into
 * a restaurant and its local day, then hand these to a function that works out the answer. The
 * sales calls look up their restaurant by region and local number instead. Schemas describe what
 * comes in and what goes out, and restaurants without a rating get an empty score rather than an
 * error.
 */
import { z } from 'zod';
import {
  type Backend,
  idText,
  originOf,
  pageOf,
  pagingSchema,
  Refusal,
  storeIdParams,
} from '../http.ts';
import type { Site } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import { toStoreRecord } from '../restaurants/records.ts';
import { searchPast } from '../routines/history.ts';
import { toLocalDate } from '../time.ts';
import { toVisitedStore } from '../visits/organisations.ts';
import type { World } from '../worlds.ts';
import { auditsOf, satisfactionOf } from './audits.ts';
import { findComments, providersFor } from './comments.ts';
import { leaderboardOf } from './leaderboard.ts';
import { channelsOf, forecastOf, siteWithSales } from './sales.ts';
import {
  auditSchema,
  channelPeriodSchema,
  channelsSchema,
  commentsSchema,
  type Dashboard,
  dashboardSchema,
  forecastSchema,
  leaderboardSchema,
  periodSchema,
  providersSchema,
  routineCountsSchema,
  satisfactionSchema,
  scoreSchema,
  trainingsSchema,
} from './schemas.ts';
import { isRated, scoreOfPeriod, scoreOn } from './scores.ts';
import { trainingsOf } from './trainings.ts';

/**
 * Just the part of a request that placeOf reads. Calls that carry the store id in the query can
 * therefore pass the query as params.
 */
type Asked = { world: World; params: { storeId: number } };

/** The restaurant that a call is about, and what day it is there. */
function placeOf({ world, params }: Asked) {
  const { site } = findRestaurant(world, params.storeId);
  // The day is taken in the restaurant's own zone, so two restaurants can be on different dates at
  // the same moment.
  return { site, today: toLocalDate(world.now(), site.zone) };
}

/**
 * An unrated restaurant gets its profile alone; the other two widgets need a score.
 */
function dashboardOf(site: Site, today: string): Dashboard {
  const { aisOrganizationId, areaId } = toVisitedStore(site);
  const profile = { ...toStoreRecord(site), aisOrganizationId, areaId };
  if (!isRated(site)) return [{ widget: 'STORE_PROFILE', data: profile }];
  // What the score consists of has a call of its own.
  const { metrics, chart, ...score } = scoreOfPeriod(site.id, 'YEAR', today);
  const ranked = leaderboardOf(site, today);
  // Only the restaurant's own row is sent, while totalElements counts the whole ranking, so a
  // client can tell that it is, say, 7th of 45.
  const own = ranked.filter(({ storeId }) => storeId === site.id);
  return [
    { widget: 'STORE_PROFILE', data: profile },
    { widget: 'SCORECARD', data: score },
    { widget: 'LEADER_BOARD', data: { items: own, totalElements: ranked.length } },
  ];
}

/** "A,B" */
const namesText = z.string().transform((text) => text.split(','));

/**
 * A strict object refuses query keys it doesn't know, so a new parameter has to be added here
 * before clients send it.
 */
const periodQuery = z.strictObject({ period: periodSchema });
/**
 * A plain shape rather than a schema, so that it can extend the params of both restaurants and
 * people.
 */
const dayParams = { date: z.iso.date() };
const score = { 200: scoreSchema };

/** What a restaurant is rated, and each of its people. */
function scoreRoutes(app: Backend) {
  app.get(
    '/stores/:storeId/scorecard',
    { schema: { params: storeIdParams, querystring: periodQuery, response: score } },
    async (request) => {
      const { site, today } = placeOf(request);
      return isRated(site) ? scoreOfPeriod(site.id, request.query.period, today) : {};
    },
  );
  app.get(
    '/stores/:storeId/scorecard/:date/metrics',
    {
      schema: {
        params: storeIdParams.extend(dayParams),
        querystring: periodQuery,
        response: score,
      },
    },
    async (request) => {
      const { site } = placeOf(request);
      // The day comes from the path here, so the restaurant's today plays no part. The empty
      // object passes because all fields of the score are optional.
      return isRated(site) ? scoreOn(site.id, request.params.date) : {};
    },
  );

  const params = z.strictObject({ userId: idText });
  const querystring = periodQuery.extend({ storeId: idText });
  /** Everybody is rated for what they do in one restaurant. */
  const personOf = (request: {
    world: World;
    params: { userId: number };
    query: { storeId: number };
  }) => {
    // The path names the person and the query the restaurant, so the query stands in for the
    // params.
    const { site, today } = placeOf({ world: request.world, params: request.query });
    // The seed mixes person and restaurant: user 100 in restaurant 5 gets 705, in restaurant 6
    // gets 706, and so has a score of their own in each. Whether there is a score at all depends
    // on the restaurant.
    return { seed: request.params.userId * 7 + site.id, today, isRated: isRated(site) };
  };
  app.get(
    '/users/:userId/scorecard',
    { schema: { params, querystring, response: score } },
    async (request) => {
      // Within these handlers isRated is the boolean from personOf and hides the imported function
      // of that name.
      const { seed, today, isRated } = personOf(request);
      return isRated ? scoreOfPeriod(seed, request.query.period, today) : {};
    },
  );
  app.get(
    '/users/:userId/scorecard/:date/metrics',
    { schema: { params: params.extend(dayParams), querystring, response: score } },
    async (request) => {
      const { seed, isRated } = personOf(request);
      return isRated ? scoreOn(seed, request.params.date) : {};
    },
  );
  // The short form of a person's score. It is worked out in full, but the response schema names
  // just three of its fields.
  app.get(
    '/users/:userId/scorecard/header',
    {
      schema: {
        params,
        querystring: querystring.partial({ period: true }),
        response: {
          200: scoreSchema.pick({ overallScore: true, performanceClass: true, delta: true }),
        },
      },
    },
    async (request) => {
      const { seed, today, isRated } = personOf(request);
      // Only this call may leave the period out, and then it gets the month.
      return isRated ? scoreOfPeriod(seed, request.query.period ?? 'MONTH', today) : {};
    },
  );
}

function restaurantRoutes(app: Backend) {
  app.get(
    '/stores/:storeId/dashboard',
    { schema: { params: storeIdParams, response: { 200: dashboardSchema } } },
    async (request) => {
      const { site, today } = placeOf(request);
      return dashboardOf(site, today);
    },
  );

  app.get(
    '/leaderboard',
    {
      schema: {
        querystring: pagingSchema.extend({ storeId: idText, type: z.literal('LIST') }),
        response: { 200: leaderboardSchema },
      },
    },
    async ({ world, query }) => {
      const { site, today } = placeOf({ world, params: query });
      // The ranking is worked out in full before a page is cut from it, so places count from the
      // top of the list and not of the page.
      return pageOf(leaderboardOf(site, today), query);
    },
  );

  app.get(
    '/v1/checklists/status/metrics',
    {
      schema: {
        querystring: z.strictObject({
          dateFrom: z.iso.datetime(),
          dateTo: z.iso.datetime(),
          storeId: idText,
        }),
        response: { 200: routineCountsSchema },
      },
    },
    async ({ world, query: { dateFrom, dateTo, storeId } }) => {
      // Keeps the date as written, without moving it to the restaurant's zone:
      // 2024-03-05T22:00:00Z counts as 2024-03-05.
      const [from, to] = [dateFrom.slice(0, 10), dateTo.slice(0, 10)];
      const search = { storeIds: [storeId], dateFrom: from, dateTo: to, name: [] };
      // One search for each status, so all three are listed in this order, even with a count of 0.
      return ['COMPLETED', 'OVERDUE', 'NOT_SUBMITTED'].map((status) => ({
        status,
        totalRoutine: searchPast(world, { ...search, status: [status] }).length,
      }));
    },
  );
}

function cardRoutes(app: Backend) {
  // Both audit calls share this schema. The path decides on the programme, and a restaurant of the
  // other brand gets an empty object.
  const audits = { schema: { params: storeIdParams, response: { 200: auditSchema } } };
  app.get('/v2/stores/:storeId/scorecard/oxa', audits, async (request) => {
    const { site, today } = placeOf(request);
    return auditsOf(site, 'oxa', today);
  });
  app.get('/stores/:storeId/scorecard/plek', audits, async (request) => {
    const { site, today } = placeOf(request);
    return auditsOf(site, 'plek', today);
  });

  const satisfaction = { schema: { params: storeIdParams, response: { 200: satisfactionSchema } } };
  // This call and the next differ only in the flag, which changes the seed and the possible number
  // of reviews: up to 1900 for guests, 60 for firms.
  app.get('/stores/:storeId/scorecard/osat', satisfaction, async (request) =>
    satisfactionOf(placeOf(request).site, false),
  );
  app.get('/stores/:storeId/scorecard/b2b', satisfaction, async (request) =>
    satisfactionOf(placeOf(request).site, true),
  );

  // The number is compared as text with leading zeros already removed from the restaurant's side,
  // so 42 finds restaurant 0042.
  const salesQuery = z.strictObject({ regionId: idText, localStoreNumber: z.string() });
  app.get(
    '/v1/sales/forecast',
    {
      schema: {
        querystring: salesQuery.extend({ detailed: z.literal('true').optional() }),
        response: { 200: forecastSchema },
      },
    },
    async ({ world, query: { regionId, localStoreNumber, detailed } }) => {
      const site = siteWithSales(regionId, localStoreNumber);
      // No sales is an ordinary answer here, as the forecast schema allows an empty list and empty
      // metadata.
      if (!site) return { forecasts: [], metadata: {} };
      // The schema accepts only "true" or nothing. Without it the hours are added up into a single
      // entry for the day.
      return forecastOf(site, world.now(), detailed === 'true');
    },
  );
  app.get(
    '/v1/sales/channels',
    {
      schema: {
        querystring: salesQuery.extend({ period: channelPeriodSchema }),
        response: { 200: channelsSchema },
      },
    },
    async ({ world, query: { regionId, localStoreNumber, period } }) => {
      const site = siteWithSales(regionId, localStoreNumber);
      // Unlike the forecast, this answer has no empty form: its schema demands a total, a period
      // and a week. So the call is refused.
      if (!site) throw new Refusal(404, `Nothing is sold in restaurant ${localStoreNumber}.`);
      return channelsOf(site, world.now(), period);
    },
  );
}

function peopleRoutes(app: Backend) {
  // Lists arrive as one text each: rates "4,5" becomes [4, 5]. The times carry no offset, since
  // they are compared with the restaurant's own clocks.
  app.get(
    '/v2/stores/:storeId/feedback',
    {
      schema: {
        params: storeIdParams,
        querystring: pagingSchema.extend({
          providers: namesText.optional(),
          rates: namesText.transform((rates) => rates.map(Number)).optional(),
          from: z.iso.datetime({ local: true }).optional(),
          to: z.iso.datetime({ local: true }).optional(),
        }),
        response: { 200: commentsSchema },
      },
    },
    async (request) => {
      const { world, query } = request;
      const { site } = placeOf(request);
      // Filtering comes before paging, so pages are cut from the matches only.
      return pageOf(findComments(world, site, query, originOf(request)), query);
    },
  );
  app.get(
    '/v2/stores/feedback-providers',
    { schema: { response: { 200: providersSchema } } },
    async (request) => providersFor(originOf(request)),
  );
  app.get(
    '/v1/stores/:storeId/trainings',
    { schema: { params: storeIdParams, response: { 200: trainingsSchema } } },
    async (request) => trainingsOf(request.world, placeOf(request).site),
  );
}

/** What a restaurant's dashboard shows. All of it follows from the restaurant and the day. */
export function dashboardRoutes(app: Backend) {
  scoreRoutes(app);
  restaurantRoutes(app);
  cardRoutes(app);
  peopleRoutes(app);
}
