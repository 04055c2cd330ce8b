/*
 * Lists the running snoozes of a store, snoozes a checklist item and ends a snooze early. A snooze
 * is kept on the item itself, so the three routes share no other store: one route sets the field,
 * one deletes it, and the list gathers it from the routines. Expiry is judged against the world's
 * clock on reading, so a snooze leaves the list in time without being deleted.
 */
import { z } from 'zod';
import { type Backend, idText, Refusal } from '../http.ts';
import { fullName } from '../people/data.ts';
import { people } from '../people/held.ts';
import { toLocalText } from '../time.ts';
import type { World } from '../worlds.ts';
import { findItem, findRoutine, nextIdOf, routines } from './held.ts';
import { itemsOf } from './rules.ts';
import { type Snooze, snoozeSchema } from './schemas.ts';

/**
 * A snooze whose end is exactly now is already left out.
 */
const snoozedIn = (world: World, storeId: number): Snooze[] =>
  Object.values(routines(world).byId)
    .filter((routine) => routine.storeId === storeId)
    .flatMap(({ sections }) => itemsOf(sections).flatMap(({ snooze }) => (snooze ? [snooze] : [])))
    .filter(({ expiredAt }) => Date.parse(expiredAt) > world.now());

export function snoozeRoutes(app: Backend) {
  app.get(
    '/v1/checklists/snoozed-items',
    {
      schema: {
        querystring: z.strictObject({
          storeId: idText,
          offset: z.coerce.number().int().nonnegative().default(0),
          pageSize: idText.optional(),
        }),
        response: { 200: z.object({ items: z.array(snoozeSchema), totalElements: z.int() }) },
      },
    },
    async ({ world, query }) => {
      const all = snoozedIn(world, query.storeId);
      // Without a page size the end stays undefined and the slice runs to the last item. Offset 20
      // with page size 10 gives slice(20, 30), while the total still counts all running snoozes.
      const end = query.pageSize && query.offset + query.pageSize;
      return { items: all.slice(query.offset, end), totalElements: all.length };
    },
  );

  app.post(
    '/v1/checklists/:id/items/:itemId/snooze',
    {
      schema: {
        params: z.strictObject({ id: idText, itemId: idText }),
        body: z.strictObject({
          snoozeOptionId: z.int(),
          expiredDate: z.iso.datetime({ offset: true }),
          snoozedBy: z.int(),
        }),
        response: { 200: snoozeSchema },
      },
    },
    async ({ world, params, body }) => {
      const routine = findRoutine(world, params.id);
      const item = findItem(routine, params.itemId);
      const option = item.snoozeOptions?.find(({ id }) => id === body.snoozeOptionId);
      // An item without any snooze options ends up here too.
      if (!option) throw new Refusal(422, `"${item.name}" can’t be snoozed like this.`);
      const end = Date.parse(body.expiredDate);
      // The end must lie after now, but may fall exactly on the option's latest moment.
      if (end <= world.now() || end > Date.parse(option.maxSnoozeTimestamp)) {
        throw new Refusal(422, `"${item.name}" can be snoozed until ${option.maxSnoozeTimestamp}.`);
      }
      const by = Object.values(people(world)).find(({ profile }) => profile.id === body.snoozedBy);
      if (!by) throw new Refusal(422, `There is no person ${body.snoozedBy}.`);
      // This replaces a snooze the item already has, so an item holds one at most.
      item.snooze = {
        id: nextIdOf(world)(),
        snoozeOptionId: option.id,
        expiredAt: toLocalText(end, routine.zone),
        snoozedBy: fullName(by),
        status: 'SNOOZED_AND_RESTORABLE',
        snoozedItem: { id: item.id, name: item.name },
      };
      return item.snooze;
    },
  );

  app.post(
    '/v1/checklists/items/:itemId/end-snooze',
    { schema: { params: z.strictObject({ itemId: idText }), response: { 200: snoozeSchema } } },
    async ({ world, params }) => {
      // The path names no checklist, so the items of all routines are searched.
      const item = Object.values(routines(world).byId)
        .flatMap(({ sections }) => itemsOf(sections))
        .find(({ id }) => id === params.itemId);
      if (!item?.snooze) throw new Refusal(404, 'This question isn’t snoozed.');
      // The copy is taken before the field goes, so the answer can still show what was ended.
      const ended: Snooze = { ...item.snooze, status: 'RESTORED' };
      delete item.snooze;
      return ended;
    },
  );
}
