/*
 * Serves the search through past routines, the names to filter by, and the details of a single
 * routine, live or past. Both searches go through page, which sorts, cuts out the page asked for
 * and adds answers only where they are shift notes. Details look among the live routines first and
 * rebuild a past one only if none is held under that id. Follow-up questions are left out of the
 * details where the restaurant's feature setting isn't on.
 */
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { readBrandFeature } from '../content/routes.ts';
import { type Backend, idText, originOf, pageOf, pagingSchema, Refusal } from '../http.ts';
import { findRestaurant } from '../restaurants/held.ts';
import type { World } from '../worlds.ts';
import { forms, SHIFT_NOTES_KEY, shiftRoutines } from './data.ts';
import { routines, toAnswer, withoutFollowUps } from './held.ts';
import { findPast, type PastRoutine, type Search, searchPast, toPastAnswer } from './history.ts';
import { pastRoutineSchema, routineDetailsSchema, statusSchema } from './schemas.ts';

const sortedPagingSchema = pagingSchema.extend({
  sortBy: z.literal('completion_time_seconds').optional(),
  sortDir: z.enum(['asc', 'desc']).optional(),
});
type Paging = z.output<typeof sortedPagingSchema>;

/**
 * Missing lists become empty ones, which the search takes as no filter. Unknown fields are
 * refused.
 */
const filterSchema = z.strictObject({
  dateFrom: z.iso.date().optional(),
  dateTo: z.iso.date().optional(),
  name: z.array(z.string()).default([]),
  status: z.array(statusSchema).default([]),
});

const searchAnswer = {
  200: z.object({ items: z.array(pastRoutineSchema), totalElements: z.int() }),
};
const namesAnswer = {
  200: z.object({ names: z.array(z.object({ key: z.string(), value: z.string() })) }),
};
/**
 * The key is what the search compares with its name filter, and the value is the text to show.
 */
const names = [...shiftRoutines, ...forms].map(({ key, name: value }) => ({ key, value }));

/**
 * Search results carry no sections, so notes are looked up again by id: first among the live
 * routines, then by rebuilding the past one.
 */
const notesOf = (world: World, { id, template }: PastRoutine, origin: string) =>
  template.key === SHIFT_NOTES_KEY
    ? (routines(world).byId[id] ?? findPast(world, id, origin))?.sections
    : undefined;

function page(request: FastifyRequest, search: Search, { sortBy, sortDir, ...paging }: Paging) {
  const { world } = request;
  const found = searchPast(world, search);
  // Without sortBy the order stays newest first and sortDir has no effect. With it, ascending is
  // the default. Sorting in place is fine here, as searchPast returns a new array.
  if (sortBy) {
    found.sort((one, other) => (one.seconds - other.seconds) * (sortDir === 'desc' ? -1 : 1));
  }
  // Cut after sorting and before notes are fetched, so that sections are built for one page only,
  // while the total still counts everything found.
  const { items, totalElements } = pageOf(found, paging);
  return {
    items: items.map((routine) => ({
      ...toPastAnswer(world, routine),
      sections: notesOf(world, routine, originOf(request)),
    })),
    totalElements,
  };
}

export function historyRoutes(app: Backend) {
  app.post(
    '/checklists/history',
    {
      schema: {
        querystring: sortedPagingSchema,
        body: filterSchema.extend({ storeId: z.int() }),
        response: searchAnswer,
      },
    },
    async (request) => {
      const { storeId, ...filters } = request.body;
      // One restaurant is searched as a list of one, so both routes share the same path.
      return page(request, { ...filters, storeIds: [storeId] }, request.query);
    },
  );

  app.post(
    '/checklists/search',
    {
      schema: {
        querystring: sortedPagingSchema,
        body: filterSchema.extend({ storeIds: z.array(z.int()) }),
        response: searchAnswer,
      },
    },
    async (request) => page(request, request.body, request.query),
  );

  app.get(
    '/checklists/search/criteria',
    { schema: { querystring: z.strictObject({ storeId: idText }), response: namesAnswer } },
    async () => ({ names }),
  );
  app.get('/checklists/search/criteria/names', { schema: { response: namesAnswer } }, async () => ({
    names,
  }));

  app.get(
    '/checklists/:id',
    { schema: { params: z.strictObject({ id: idText }), response: { 200: routineDetailsSchema } } },
    async (request) => {
      const { world, params } = request;
      const live = routines(world).byId[params.id];
      // Asked for each restaurant at the time of the request. Anything but the text TRUE counts as
      // off.
      const isDynamic = (storeId: number) =>
        readBrandFeature(world, {
          feature: 'DynamicRoutines',
          key: 'Enabled',
          ...findRestaurant(world, storeId).site,
        }) === 'TRUE';
      if (live) {
        const { lead, submittedBy, due } = live;
        return {
          ...toAnswer({ ...live, hasFollowUps: isDynamic(live.storeId) }, world.now()),
          lead,
          submittedBy,
          successRoutine: due === undefined,
        };
      }
      const past = findPast(world, params.id, originOf(request));
      if (!past) throw new Refusal(404, `There is no routine ${params.id}.`);
      const { storeId, sections } = past;
      return {
        ...toPastAnswer(world, past),
        sections: isDynamic(storeId) ? sections : withoutFollowUps(sections),
      };
    },
  );
}
