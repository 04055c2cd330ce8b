/*
 * Answers the dashboard of a coach: the filters she can choose from, counts of routines and
 * opportunities by status, scores and rankings, and the team of one restaurant. A handler takes
 * its own fields off the query and hands what is left as the scope to `sitesFor`, which yields
 * only restaurants of the signed-in person. The rest is computed from those sites at each call,
 * and nothing is changed.
 */
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, idText, pageOf, pagingSchema, Refusal } from '../http.ts';
import { searchOpportunities } from '../opportunities/routes.ts';
import { searchPast } from '../routines/history.ts';
import {
  countriesOf,
  franchiseesOf,
  matches,
  namesOf,
  rank,
  regionsOf,
  type Scope,
  sitesOf,
  teamOf,
  todayOf,
} from './area.ts';
import { classSchema, periodSchema } from './schemas.ts';
import { isRated, lastScoreOf, scoreOfPeriod } from './scores.ts';

/**
 * The filters that the dashboard calls share. The field names are those of `Scope`, so that what
 * remains of a query can be passed on as it is.
 */
const scopeSchema = z.strictObject({
  countryIsoCode: z.string().optional(),
  franchiseeId: idText.optional(),
  regionId: idText.optional(),
  areaId: idText.optional(),
});
/**
 * Unlike the list of stores, the counts need both ends, and as full times rather than days.
 */
const daysSchema = scopeSchema.extend({ dateFrom: z.iso.datetime(), dateTo: z.iso.datetime() });
const periodPageSchema = scopeSchema.extend({ period: periodSchema, ...pagingSchema.shape });
/**
 * Without a query the default text is contained in each name, so the whole ranking comes.
 */
const rankingSchema = periodPageSchema.extend({ query: z.string().default('') });

/**
 * Generic, so that the type of the items survives into the type of the response.
 */
const pageSchema = <Item extends z.ZodType>(item: Item) =>
  z.object({ items: z.array(item), totalElements: z.int() });

/**
 * The two counting calls differ only in the name of their number, which is handed in as a shape
 * and laid next to `status`.
 */
const countsSchema = <Count extends z.ZodRawShape>(count: Count) =>
  z.array(
    z.object({
      storeId: z.int(),
      storeName: z.string(),
      statuses: z.array(z.object({ status: z.string(), ...count })),
    }),
  );

/**
 * A bare shape and not a schema, so that it can be spread into several objects. The fields are
 * those that `namesOf` gives.
 */
const storeNames = {
  storeId: z.int(),
  storeName: z.string(),
  corvelNumber: z.string(),
  internalStoreNumber: z.string(),
};
/**
 * The score is optional because the people of a restaurant that isn't rated have none.
 */
const person = {
  firstName: z.string(),
  lastName: z.string(),
  operationalRole: z.string(),
  velmoraId: z.string(),
  score: z.number().optional(),
};

/**
 * The brand comes from a header and not from the query. Without a scope, only the brand can narrow
 * the sites.
 */
const sitesFor = ({ world, person, headers }: FastifyRequest, scope?: Scope) =>
  sitesOf(world, person, headers['x-brand-id'], scope);

function filterRoutes(app: Backend) {
  // The value is the text 'true', as it comes from a query. It has to be there, but the handlers
  // don't read it: the sites are those of the person in either case.
  const querystring = z.strictObject({ isAssigned: z.literal('true') });
  app.get(
    '/countries',
    {
      schema: {
        querystring,
        response: {
          200: z.array(z.object({ countryIsoCode: z.string(), countryName: z.string() })),
        },
      },
    },
    async (request) => countriesOf(sitesFor(request)),
  );

  // The countries come in the body as a list, which `Scope` can't express, so the sites are
  // filtered here. An empty list gives no franchisees.
  app.post(
    '/v1/franchisees',
    {
      schema: {
        body: z.strictObject({ countryIsoCodes: z.array(z.string()) }),
        response: {
          200: z.array(
            z.object({
              franchiseeId: z.int(),
              franchiseeName: z.string(),
              countryIsoCode: z.string(),
            }),
          ),
        },
      },
    },
    async (request) =>
      franchiseesOf(
        sitesFor(request).filter(({ country }) => request.body.countryIsoCodes.includes(country)),
      ),
  );

  app.get(
    '/v1/countries/:countryIsoCode/regions',
    {
      schema: {
        params: z.strictObject({ countryIsoCode: z.string() }),
        querystring: querystring.extend({ franchiseeId: idText.optional() }),
        response: {
          200: z.array(
            z.object({
              regionId: z.int(),
              regionName: z.string(),
              areas: z.array(z.object({ areaId: z.int(), areaName: z.string() })),
            }),
          ),
        },
      },
    },
    async (request) => {
      const { franchiseeId } = request.query;
      // The params supply `countryIsoCode` under the name that `Scope` has for it. A
      // `franchiseeId` that wasn't sent is undefined and doesn't narrow.
      return regionsOf(sitesFor(request, { ...request.params, franchiseeId }));
    },
  );
}

/**
 * Counts items by their key, in the order in which the keys first appear: open, done, open gives
 * open 2 and done 1. A key that doesn't occur is missing, not 0.
 */
const countBy = <Item>(items: readonly Item[], keyOf: (item: Item) => string) => {
  const counts = new Map<string, number>();
  for (const item of items) counts.set(keyOf(item), (counts.get(keyOf(item)) ?? 0) + 1);
  return counts;
};

function countRoutes(app: Backend) {
  app.get(
    '/v1/users/dashboard/stores',
    {
      schema: {
        querystring: scopeSchema.extend({
          dateFrom: z.iso.date().optional(),
          dateTo: z.iso.date().optional(),
        }),
        response: { 200: z.array(z.object({ id: z.int(), storeName: z.string() })) },
      },
    },
    async (request) => {
      // The days are taken off so that what remains fits `Scope`.
      const { dateFrom, dateTo, ...scope } = request.query;
      return sitesFor(request, scope).map(({ id, name }) => ({ id, storeName: name }));
    },
  );

  app.get(
    '/v2/users/dashboard/routines/metrics',
    {
      schema: {
        querystring: daysSchema,
        response: { 200: countsSchema({ totalRoutine: z.int() }) },
      },
    },
    async (request) => {
      const { dateFrom, dateTo, ...scope } = request.query;
      // Keeps the day as it is written: '2030-05-01T22:00:00Z' becomes '2030-05-01', even where it
      // is already the 2nd at the restaurant.
      const days = { dateFrom: dateFrom.slice(0, 10), dateTo: dateTo.slice(0, 10) };
      return sitesFor(request, scope).map(({ id, name }) => {
        // One search for each restaurant, so that its counts stay its own. Names and statuses are
        // left empty, as the statuses are told apart afterwards.
        const search = { ...days, storeIds: [id], name: [], status: [] };
        const counts = countBy(searchPast(request.world, search), ({ status }) => status);
        // A restaurant without routines in these days stays in the answer, with an empty list of
        // statuses.
        return {
          storeId: id,
          storeName: name,
          statuses: [...counts].map(([status, totalRoutine]) => ({ status, totalRoutine })),
        };
      });
    },
  );

  app.get(
    '/v2/users/dashboard/opportunities/metrics',
    {
      schema: {
        querystring: daysSchema,
        response: { 200: countsSchema({ totalOpportunity: z.int() }) },
      },
    },
    async (request) => {
      const { dateFrom, dateTo, ...scope } = request.query;
      // The same cut to days as for routines, but this search calls its ends `startDate` and
      // `endDate`.
      const days = { startDate: dateFrom.slice(0, 10), endDate: dateTo.slice(0, 10) };
      return sitesFor(request, scope).map(({ id, name }) => {
        const search = { ...days, storeIds: [id], categories: [], statuses: [] };
        // Counts whatever statuses the search returns, so a new status needs no change here.
        const counts = countBy(searchOpportunities(request.world, search), ({ status }) => status);
        return {
          storeId: id,
          storeName: name,
          statuses: [...counts].map(([status, totalOpportunity]) => ({ status, totalOpportunity })),
        };
      });
    },
  );
}

function scoreRoutes(app: Backend) {
  app.get(
    '/v1/users/dashboard/stores/scorecard',
    {
      schema: {
        querystring: periodPageSchema,
        response: {
          200: pageSchema(
            z.object({
              ...storeNames,
              overallScore: z.number().optional(),
              performanceClass: classSchema.optional(),
            }),
          ),
        },
      },
    },
    async (request) => {
      const { period, offset, pageSize, ...scope } = request.query;
      // Cuts the page first, so that scores are computed only for the restaurants on it. That
      // works because this list isn't ordered by score.
      const { items, totalElements } = pageOf(sitesFor(request, scope), { offset, pageSize });
      // For a restaurant that isn't rated, the `&&` gives false, and spreading false adds nothing.
      // It is listed with its names but without score and class.
      return {
        items: items.map((site) => ({
          ...namesOf(site),
          ...(isRated(site) && scoreOfPeriod(site.id, period, todayOf(request.world, site))),
        })),
        totalElements,
      };
    },
  );

  // Declared apart from `storeNames`, because the scorecard has no places.
  const places = { place: z.int(), score: z.number().optional() };
  app.get(
    '/v1/users/dashboard/stores/leaderboard',
    {
      schema: {
        querystring: rankingSchema,
        response: {
          200: pageSchema(z.object({ ...storeNames, ...places, storeAddress: z.string() })),
        },
      },
    },
    async (request) => {
      const { period, offset, pageSize, query, ...scope } = request.query;
      // Ranked before the search and the paging, so a place is the one among all rated restaurants
      // in scope. Whoever searches for the third best gets it with place 3, not 1.
      const ranked = rank(
        sitesFor(request, scope)
          .filter(isRated)
          .map((site) => ({
            ...namesOf(site),
            storeAddress: `${site.address}, ${site.city}`,
            score: lastScoreOf(site.id, period, todayOf(request.world, site)),
          })),
      );
      // The address is searched too, so a street or a city finds a restaurant as well as its name
      // or number.
      const found = ranked.filter(({ storeName, corvelNumber, storeAddress }) =>
        matches(query, storeName, corvelNumber, storeAddress),
      );
      // Paged last, so the pages are cut from what was found and not from the whole ranking.
      return pageOf(found, { offset, pageSize });
    },
  );

  app.get(
    '/v1/users/dashboard/team/leaderboard',
    {
      schema: {
        querystring: rankingSchema,
        response: {
          200: pageSchema(
            z.object({
              ...person,
              place: z.int(),
              userId: z.int(),
              storeId: z.int(),
              storeName: z.string(),
              internalStoreNumber: z.string(),
            }),
          ),
        },
      },
    },
    async (request) => {
      const { period, offset, pageSize, query, ...scope } = request.query;
      // All teams go into one list, so people are ranked across restaurants. Somebody on the team
      // of two restaurants comes twice, each time with the score for that one.
      const people = sitesFor(request, scope)
        .filter(isRated)
        .flatMap((site) => {
          // Made once for the restaurant and spread into each of its people.
          const names = namesOf(site);
          // Takes `id` out and gives it back as `userId`, so that it can't be mistaken for the
          // `storeId` beside it.
          return teamOf(site, period, todayOf(request.world, site)).map(({ id, ...member }) => ({
            ...member,
            ...names,
            userId: id,
          }));
        });
      // First and last name are searched as one text, so "mia har" finds Mia Hartley. Places are
      // given before the search, as with the restaurants.
      const found = rank(people).filter(({ firstName, lastName, storeName }) =>
        matches(query, `${firstName} ${lastName}`, storeName),
      );
      return pageOf(found, { offset, pageSize });
    },
  );
}

function peopleRoutes(app: Backend) {
  // This call spells its fields with hyphens, so the rules of the paging schema are taken over one
  // by one under the new names.
  app.get(
    '/users',
    {
      schema: {
        querystring: z.strictObject({
          'internal-store-number': z.string(),
          offset: pagingSchema.shape.offset,
          'page-size': pagingSchema.shape.pageSize,
          period: periodSchema,
          'include-score': z.literal('true'),
        }),
        response: { 200: pageSchema(z.object({ id: z.int(), ...person })) },
      },
    },
    async (request) => {
      const { offset, period, 'page-size': pageSize } = request.query;
      const wanted = request.query['internal-store-number'];
      // Compares with the number without leading zeros: a restaurant numbered '00420' is found by
      // '420' and not by '00420'. Only the person's own restaurants are searched, so one that she
      // doesn't look after gives the same 404 as an unknown one.
      const site = sitesFor(request).find((known) => namesOf(known).internalStoreNumber === wanted);
      if (!site) throw new Refusal(404, `There is no restaurant ${wanted}.`);
      // A restaurant that isn't rated is answered too: its people have no scores, so they stay in
      // the order in which `teamOf` gives them.
      return pageOf(rank(teamOf(site, period, todayOf(request.world, site))), { offset, pageSize });
    },
  );
}

/** What a coach sees of all her restaurants. */
export function areaRoutes(app: Backend) {
  filterRoutes(app);
  countRoutes(app);
  scoreRoutes(app);
  peopleRoutes(app);
}
