/*
 * Answers the questions a coach has before a visit begins: which restaurants, countries and
 * franchisees there are, who is on duty, whether there is an earlier visit to copy from, and which
 * focus areas are offered. The lists go through one search function that filters by words and then
 * cuts out a page. The last route is the only one that writes: it gives a Smart Visit in draft its
 * focus areas and so its questions.
 */
import { z } from 'zod';
import { type Backend, idText, pageOf, Refusal, searchPagingSchema } from '../http.ts';
import { staffOf } from '../people/staff.ts';
import { areaSites, siteOfNumber, sites } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import { findOpenVisit } from './held.ts';
import { organisations, toVisitedStore } from './organisations.ts';
import { countries } from './places.ts';
import { previousOf } from './previous.ts';
import { managerSchema, offeredAreaSchema, visitParams } from './schemas.ts';
import { offeredAreas } from './smartVisit.ts';
import { SMART_VISIT, visitTypes } from './types.ts';

/**
 * A missing query is the same as an empty one, and both find everything.
 */
const searchSchema = searchPagingSchema.extend({ query: z.string().default('') });

/** The page of those of whom one text has the words, in any order. */
function search<Item>(
  items: readonly Item[],
  { query, ...paging }: z.output<typeof searchSchema>,
  textsOf: (item: Item) => readonly string[],
) {
  // Splitting an empty text gives one empty word, which every text includes, so an empty query
  // needs no case of its own.
  const words = query.trim().toLowerCase().split(/\s+/);
  // All words must be in one and the same text. "dale mor" finds Dale Morrow, but a word from a
  // restaurant's name and one from its address don't find it together.
  const found = items.filter((item) =>
    textsOf(item).some((text) => words.every((word) => text.toLowerCase().includes(word))),
  );
  // Pages are cut after filtering, so an offset counts matches and not all items.
  return pageOf(found, paging);
}

/** "GBR,USA"; an empty text names none. */
const codesSchema = z
  .string()
  .default('')
  .transform((codes) => codes.split(',').filter(Boolean));

/**
 * Exactly one entry, which can be a number, a text or null.
 */
const one = z.array(z.union([z.int(), z.string()]).nullable()).length(1);

const countrySchema = z.object({ countryIsoCode: z.string(), countryName: z.string() });
const franchiseeSchema = z.object({
  franchiseeId: z.int(),
  franchiseeName: z.string(),
  countryIsoCode: z.string(),
});
/**
 * A zod object drops keys it doesn't list when it parses, so what toVisitedStore gives beyond
 * these, such as countryIsoCode, is no error.
 */
const restaurantSchema = z.object({
  id: z.int(),
  corvelNumber: z.string(),
  storeName: z.string(),
  storeAddress: z.string(),
  corvelConcept: z.string(),
  aisOrganizationId: z.int(),
  areaId: z.int(),
  internalStoreNumber: z.string(),
  marketId: z.int(),
});

/** What a coach chooses from before there is a visit. */
export function creationRoutes(app: Backend) {
  app.get(
    '/v1/stores/search/assigned',
    {
      schema: {
        querystring: searchSchema.extend({
          includeCountries: codesSchema,
          excludeCountries: codesSchema,
        }),
        response: { 200: z.object({ items: z.array(restaurantSchema), totalElements: z.int() }) },
      },
    },
    async ({ world, person, query }) => {
      // No included countries means all of them; no excluded ones means none. A country in both
      // lists is left out.
      const { includeCountries, excludeCountries } = query;
      // Only restaurants assigned to the person are looked at. Object.keys gives the ids as text,
      // hence the conversion.
      const stores = Object.keys(person.restaurants)
        .map((id) => toVisitedStore(findRestaurant(world, Number(id)).site))
        .filter(
          ({ countryIsoCode }) =>
            (includeCountries.length === 0 || includeCountries.includes(countryIsoCode)) &&
            !excludeCountries.includes(countryIsoCode),
        );
      return search(stores, query, ({ corvelNumber, storeName, storeAddress }) => [
        corvelNumber,
        storeName,
        storeAddress,
      ]);
    },
  );

  app.get(
    '/v1/countries',
    {
      schema: {
        querystring: searchSchema,
        response: { 200: z.object({ items: z.array(countrySchema) }) },
      },
    },
    async ({ query }) =>
      search(countries, query, ({ countryIsoCode, countryName }) => [countryIsoCode, countryName]),
  );

  app.get(
    '/v1/franchisees',
    {
      schema: {
        querystring: searchSchema.extend({ countryIsoCodes: codesSchema }),
        response: { 200: z.object({ items: z.array(franchiseeSchema) }) },
      },
    },
    async ({ query }) => {
      // Unlike the list of included countries above, an empty list here finds nothing: a
      // franchisee is shown only if its country was named.
      const inCountries = organisations
        .filter(({ country }) => query.countryIsoCodes.includes(country))
        .map(({ id, name, country }) => ({
          franchiseeId: id,
          franchiseeName: name,
          countryIsoCode: country,
        }));
      // The id is turned into text because search compares text, so part of an id is enough to
      // find a franchisee.
      return search(inCountries, query, ({ franchiseeId, franchiseeName }) => [
        String(franchiseeId),
        franchiseeName,
      ]);
    },
  );

  app.post(
    '/v1/users/search/franchisee',
    {
      schema: {
        querystring: searchSchema,
        body: z.strictObject({
          internalStoreNumbers: one,
          areaId: one,
          marketId: one,
          aisOrganizationId: one,
        }),
        response: { 200: z.object({ items: z.array(managerSchema) }) },
      },
    },
    async ({ query, body }) => {
      // The store number alone decides which site is meant. It is compared strictly with the
      // site's number, which is a text.
      const site = [...sites, ...areaSites].find(
        (known) => toVisitedStore(known).internalStoreNumber === body.internalStoreNumbers[0],
      );
      // An unknown store number gives an empty list and not a 404. First and last name are joined
      // into one text so that a query may have parts of both.
      return search(site ? staffOf(site) : [], query, ({ firstName, lastName, velmoraId }) => [
        `${firstName} ${lastName}`,
        velmoraId,
      ]);
    },
  );

  app.get(
    '/v1/visits/types/:visitTypeName',
    {
      schema: {
        params: z.strictObject({ visitTypeName: z.string() }),
        querystring: z.strictObject({
          corvelNumber: z.string().optional(),
          countryIsoCode: z.string().optional(),
          aisOrganizationId: idText.optional(),
        }),
        response: { 200: z.object({ copyNA: z.boolean() }) },
      },
    },
    async ({ world, person, params: { visitTypeName }, query }) => {
      // Names are compared exactly, including capitals. A retired type still passes, since only
      // its name is looked at.
      if (!visitTypes.some(({ name }) => name === visitTypeName)) {
        throw new Refusal(404, `There is no visit type "${visitTypeName}".`);
      }
      const site = siteOfNumber(query.corvelNumber);
      // A country given in the query wins over that of the restaurant.
      const { countryIsoCode = site?.country ?? '', aisOrganizationId } = query;
      const place = { storeId: site?.id, countryIsoCode, aisOrganizationId };
      // Uses the same lookup as createVisit, so the choice to copy is offered on the same grounds
      // on which the copy is later made.
      return { copyNA: Boolean(previousOf(world, person, { visitTypeName, ...place })) };
    },
  );

  app.get(
    '/v1/visits/focus-areas',
    {
      schema: {
        querystring: z.strictObject({ corvelNumber: z.string() }),
        response: { 200: z.array(offeredAreaSchema) },
      },
    },
    async ({ query }) => {
      const site = siteOfNumber(query.corvelNumber);
      // An unknown number is an error, whereas a new restaurant is known and gets an empty list.
      if (!site) throw new Refusal(404, `There is no restaurant ${query.corvelNumber}.`);
      // About a new one nobody knows anything yet.
      return site.isNew ? [] : offeredAreas;
    },
  );

  app.post(
    '/v1/visits/:visitId/standards',
    {
      schema: {
        params: visitParams,
        body: z.array(z.strictObject({ id: z.int(), code: z.string() })).min(1),
      },
    },
    async (request, reply) => {
      const visit = findOpenVisit(request);
      // Only a draft can take areas, and taking them ends the draft, so this works once per visit.
      // Questions replaced later would get other meanings under the same ids.
      if (visit.visitTypeName !== SMART_VISIT || visit.status !== 'DRAFT') {
        throw new Refusal(422, 'This visit has its questions already.');
      }
      const codes = request.body.map(({ code }) => code);
      // One unknown code refuses the whole list, before anything is written.
      if (!codes.every((code) => offeredAreas.some((area) => area.code === code))) {
        throw new Refusal(422, 'Some of these areas aren’t known.');
      }
      // The codes are part of the key under which formOf keeps forms, so the next look at this
      // visit builds its form with the new questions and doesn't reuse that of the draft.
      visit.focusAreas = codes;
      visit.status = 'NEW';
      return reply.code(204).send();
    },
  );
}
