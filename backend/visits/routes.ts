/*
 * Serves the visits: the types on offer, a person's open visits, the searchable list, and a single
 * visit with its rating. The handlers take the world and the person from the request, let the
 * functions of held.ts decide which visits are in reach, and shape the result with toEntry or
 * toVisitAnswer. Lists work on visit heads; the full record is fetched or recalled just for the
 * page that is sent, because the rating needs the answers. Deleting an open visit is the one
 * change made here.
 */
import { z } from 'zod';
import { type Backend, originOf, pageOf, Refusal, searchPagingSchema } from '../http.ts';
import { photoUrl } from '../photos/routes.ts';
import { toEntry, toVisitAnswer } from './answers.ts';
import {
  findOpenVisit,
  findVisit,
  isOver,
  isOwn,
  levelOf,
  ratingOf,
  seenBy,
  visits,
} from './held.ts';
import { type Icon, iconUrl } from './icons.ts';
import type { VisitHead } from './records.ts';
import {
  levelSchema,
  ratingSchema,
  statusSchema,
  visitEntrySchema,
  visitParams,
  visitSchema,
  visitTypeSchema,
} from './schemas.ts';
import { recall } from './seeds.ts';
import { toTypeAnswer, visitTypes } from './types.ts';

/**
 * The keys are also the names sent by the categories route, in this order.
 */
const categoryIcons: Record<string, Icon> = {
  'Food Safety': 'thermometer',
  Cleanliness: 'sparkle',
  'Product Quality': 'plate',
  Operations: 'clock',
  Growth: 'growth',
  Equipment: 'oven',
  Market: 'globe',
  'Cold chain': 'thermometer',
  'Speed of service': 'clock',
  Products: 'plate',
  'Guests’ areas': 'people',
};

/** What to bring and to do before a product is tasted. */
const guidances: Record<string, string> = {
  'Classic Crust':
    'Order one large Classic Crust without telling the kitchen. Bring a thermometer, a ruler and the picture card, and begin within two minutes after it was cut.',
  Wings: 'Order twelve wings in two sauces. Measure the largest piece first.',
};

/**
 * Extends the common paging fields, so one object serves both `passes` and pageOf. The defaults
 * mean that nothing is filtered out.
 */
const filterSchema = searchPagingSchema.extend({
  status: z.enum(['ALL_STATUS', 'IN_PROGRESS', 'FINISHED']).default('ALL_STATUS'),
  visitType: z.string().optional(),
  visitEntityType: z.enum(['ALL', 'TEST', 'REAL']).default('ALL'),
  query: z.string().default(''),
  visitLevel: levelSchema.optional(),
});
type Filter = z.output<typeof filterSchema>;

/**
 * All four conditions must hold. Where a type or level is not asked for, the visit's own value
 * stands in and is compared with itself, which always holds. The status filter knows just two
 * halves: FINISHED takes the visits that are over, IN_PROGRESS all others, so a NEW or a DRAFT
 * visit falls under the latter if isOver denies it.
 */
const passes = (visit: VisitHead, { status, visitType, visitEntityType, visitLevel }: Filter) =>
  (status === 'ALL_STATUS' || isOver(visit) === (status === 'FINISHED')) &&
  (visitType ?? visit.visitTypeName) === visit.visitTypeName &&
  (visitEntityType === 'ALL' || visit.testVisit === (visitEntityType === 'TEST')) &&
  (visitLevel ?? levelOf(visit)) === levelOf(visit);

export function visitRoutes(app: Backend) {
  app.get(
    '/v1/visits/types',
    {
      schema: {
        querystring: z.strictObject({
          permission: z.enum(['creation', 'view']),
          visitLevel: levelSchema.optional(),
        }),
        response: { 200: z.array(visitTypeSchema) },
      },
    },
    async (request) => {
      // Retired types are withheld from those who want to create a visit but stay in the list for
      // viewing, where past visits may still carry them.
      const { permission, visitLevel } = request.query;
      const { visitAccessBrands, countryVisitAccessBrands } = request.person.profile;
      return visitTypes
        .filter(({ level, brands, isRetired }) => {
          // Access is granted by brand, separately for restaurants and for countries. One shared
          // brand is enough for a type to be offered.
          const accessible = level === 'STORE' ? visitAccessBrands : countryVisitAccessBrands;
          return (
            (visitLevel ?? level) === level &&
            brands.some((brand) => accessible.includes(brand)) &&
            !(permission === 'creation' && isRetired)
          );
        })
        .map((type) => toTypeAnswer(type, originOf(request)));
    },
  );

  app.get(
    '/v1/visits/active-visits',
    { schema: { response: { 200: z.array(visitEntrySchema) } } },
    async (request) => {
      const { world, person } = request;
      // What a person sees may include the visits of others, hence the further test for their own.
      return seenBy(world, person)
        .filter((visit) => isOwn(visit, person) && !isOver(visit))
        .map((visit) => toEntry(world, visit, { reader: person, origin: originOf(request) }));
    },
  );

  app.delete(
    '/v1/visits/active-visits/:visitId',
    { schema: { params: visitParams } },
    async (request, reply) => {
      // The id is taken from the visit that findOpenVisit returns, not straight from the path, so
      // the lookup comes before the deletion.
      delete visits(request.world)[findOpenVisit(request).id];
      return reply.code(204).send();
    },
  );

  app.get(
    '/v2/visits',
    {
      schema: {
        querystring: filterSchema,
        response: {
          200: z.object({ items: z.array(visitEntrySchema), totalElements: z.int() }),
        },
      },
    },
    async (request) => {
      const { world, person, query: filter } = request;
      const origin = originOf(request);
      // Both sides are lower-cased, so "harbour" finds "Harbour Street". Blanks around the query
      // don't count, those within it do.
      const wanted = filter.query.trim().toLowerCase();
      const found = seenBy(world, person).filter((visit) => {
        // The cheap filters go first, because the text search has to build a whole entry for each
        // visit that is left.
        if (!passes(visit, filter)) return false;
        // The search runs over the entry, not the head, since names and addresses of restaurants,
        // countries and organisations are not in the head. Several of them may be absent,
        // depending on the level of the visit.
        const entry = toEntry(world, visit, { reader: person, origin });
        const texts = [
          entry.name,
          entry.storeName,
          entry.storeCorvelNumber,
          entry.storeAddress,
          entry.countryName,
          entry.organizationName,
          entry.visitorName,
        ];
        return texts.some((text) => text?.toLowerCase().includes(wanted));
      });
      // Paging comes after all filtering, so that the pages and the total refer to the visits that
      // matched.
      const { items, totalElements } = pageOf(found, filter);
      return {
        items: items.map((visit) => {
          // Visits held by the world have their answers at hand. A past visit is known by its head
          // alone and is filled in again for the rating.
          const whole = visits(world)[visit.id] ?? recall(visit);
          // Failed and open visits go out without a rating in the list, though the ratings route
          // does give one for a failed visit.
          const rating = visit.status === 'COMPLETED' ? ratingOf(whole).rating : undefined;
          return toEntry(world, visit, { reader: person, origin, rating });
        }),
        totalElements,
      };
    },
  );

  app.get(
    '/v1/visits/categories',
    { schema: { response: { 200: z.array(z.object({ name: z.string(), iconUrl: z.url() })) } } },
    async (request) =>
      Object.entries(categoryIcons).map(([name, icon]) => ({
        name,
        iconUrl: iconUrl(originOf(request), icon),
      })),
  );

  app.get(
    '/v1/visits/guidances',
    {
      schema: {
        querystring: z.strictObject({ visitTypeNames: z.string() }),
        response: {
          200: z.array(z.object({ visitName: z.string(), localizedContent: z.string() })),
        },
      },
    },
    async ({ query }) =>
      query.visitTypeNames.split(',').flatMap((visitName) => {
        // Names must match the keys exactly, blanks after a comma included. A name without
        // guidance is left out, so the answer can be shorter than the question.
        const localizedContent = guidances[visitName];
        return localizedContent ? [{ visitName, localizedContent }] : [];
      }),
  );

  app.get(
    '/v1/visits/:visitId',
    { schema: { params: visitParams, response: { 200: visitSchema } } },
    async (request) => toVisitAnswer(request.world, findVisit(request), originOf(request)),
  );

  app.get(
    '/v1/visits/:visitId/ratings',
    {
      schema: {
        params: visitParams,
        response: {
          200: ratingSchema.extend({
            id: z.int(),
            status: statusSchema,
            visitType: z.string(),
            storeCorvelNumber: z.string().optional(),
            storeCountryCode: z.string().optional(),
            countryIsoCode: z.string().optional(),
            location: visitSchema.shape.location,
            recognitionComment: z.string().optional(),
            recognitionPhotoPresignedUrl: z.url().optional(),
            visitFailedReasonComment: z.string().optional(),
            visitFailedPhotoUrl: z.url().optional(),
          }),
        },
      },
    },
    async (request) => {
      const { world, person } = request;
      const visit = findVisit(request);
      // Open visits end here, so what follows deals with finished ones, completed or failed.
      if (!isOver(visit)) throw new Refusal(404, 'This visit isn’t rated before it is completed.');
      const origin = originOf(request);
      const { recognition, failure } = visit;
      const urlOf = (photo?: { id: number }) => photo && photoUrl(origin, photo.id);
      // Borrows the restaurant and country fields from the list entry, so that both answers tell
      // the same of a visit.
      const { storeCorvelNumber, storeCountryCode, countryIsoCode, aisOrganizationId } = toEntry(
        world,
        visit,
        { reader: person, origin },
      );
      // The order of the spreads matters: the fixed rating of a failed visit has to come after
      // ratingOf to replace its result. For other visits the spread of `false` adds nothing.
      return {
        ...ratingOf(visit),
        // Whatever was answered before.
        ...(visit.status === 'FAILED' && { rating: 'Underperforming' }),
        id: visit.id,
        status: visit.status,
        visitType: visit.visitTypeName,
        storeCorvelNumber,
        storeCountryCode,
        countryIsoCode,
        location: countryIsoCode ? { countryIsoCode, aisOrganizationId } : undefined,
        recognitionComment: recognition?.comment,
        recognitionPhotoPresignedUrl: urlOf(recognition?.photo),
        visitFailedReasonComment: failure?.comment,
        visitFailedPhotoUrl: urlOf(failure?.photo),
      };
    },
  );
}
