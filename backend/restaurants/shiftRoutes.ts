/*
 * Shows restaurants and their running shifts, and lets people take and give up the lead of a
 * shift. The lead is kept on the shift itself, and `ledBy` finds it again by searching the world's
 * restaurants. Each restaurant also remembers which leader every person was last shown, so that
 * taking over from somebody is refused until the person has seen who leads.
 */
import { z } from 'zod';
import { type Backend, idText, Refusal, storeIdParams } from '../http.ts';
import { forgetDevice } from '../notifications/held.ts';
import type { World } from '../worlds.ts';
import { findRestaurant, lead, type Restaurant, restaurants, runningShift } from './held.ts';
import { toStoreEntry, toStoreRecord } from './records.ts';
import { shiftSchema, storeEntrySchema, storeRecordSchema } from './schemas.ts';

/** The restaurant whose running shift the person leads. */
const ledBy = (world: World, userId: number): Restaurant | undefined =>
  Object.values(restaurants(world)).find(
    (restaurant) => runningShift(world, restaurant)?.userId === userId,
  );

/**
 * Clears both fields together, so no name stays behind without its id. Does nothing if the person
 * leads no running shift.
 */
function endLead(world: World, userId: number) {
  const shift = ledBy(world, userId)?.shift;
  if (!shift) return;
  delete shift.userId;
  delete shift.assignee;
}

export function shiftRoutes(app: Backend) {
  app.get(
    '/stores/:storeId',
    { schema: { params: storeIdParams, response: { 200: storeRecordSchema } } },
    async ({ world, params }) => toStoreRecord(findRestaurant(world, params.storeId).site),
  );

  app.get(
    '/stores/:storeId/shifts',
    { schema: { params: storeIdParams, response: { 200: z.array(shiftSchema) } } },
    async ({ world, params, person }) => {
      const restaurant = findRestaurant(world, params.storeId);
      const shift = runningShift(world, restaurant);
      // Stored even when nobody leads: a key with the value undefined means that the person saw a
      // shift without a leader, while a missing key means that they never looked.
      restaurant.shownLeaders[person.profile.id] = shift?.userId;
      return shift ? [shift] : [];
    },
  );

  app.post(
    '/stores/:storeId/shift-assignments',
    { schema: { params: storeIdParams, body: z.strictObject({ shiftId: idText }) } },
    async ({ world, params, body, person }, reply) => {
      const { id: userId } = person.profile;
      const restaurant = findRestaurant(world, params.storeId);
      const shift = runningShift(world, restaurant);
      // Also refuses when no shift runs, as the id is then undefined.
      if (shift?.id !== body.shiftId) throw new Refusal(409, 'This shift isn’t running any more.');
      const isKnownLeader = restaurant.shownLeaders[userId] === shift.userId;
      // Refuses only if the person has looked, saw a different leader or none, and isn't the
      // leader already. Somebody who never asked for the shifts isn't stopped here.
      if (userId in restaurant.shownLeaders && !isKnownLeader && shift.userId !== userId) {
        throw new Refusal(409, `${shift.assignee} has just taken the lead of this shift.`);
      }
      // Has to come before `lead`, so that a person leads one shift at a time; afterwards it could
      // clear the lead just taken.
      endLead(world, userId);
      lead(shift, person);
      return reply.code(204).send();
    },
  );

  app.get(
    '/my-current-shift',
    {
      schema: {
        response: { 200: shiftSchema.extend({ store: storeEntrySchema }), 204: z.undefined() },
      },
    },
    async ({ world, person }, reply) => {
      const led = ledBy(world, person.profile.id);
      if (!led?.shift) return reply.code(204).send();
      const { id } = led.site;
      // The role at the restaurant itself goes before the one from a franchise. A person with
      // neither counts as the owner.
      const role = person.restaurants[id] ?? person.franchiseRestaurants?.[id] ?? 'Org Owner';
      return { ...led.shift, store: toStoreEntry(led.site, person, role) };
    },
  );

  app.post(
    '/logout',
    {
      schema: {
        body: z.strictObject({
          shiftId: z.int().optional(),
          storeId: z.int().optional(),
          deviceEndpointArn: z.string().optional(),
        }),
      },
    },
    async ({ world, person, body }, reply) => {
      // Who is told late may lead another shift by now, and goes on with it.
      const { id: userId } = person.profile;
      // A logout without a shift id leaves a running lead alone. If the person leads nothing, both
      // sides are undefined, and `endLead` finds nothing to clear.
      if (ledBy(world, userId)?.shift?.id === body.shiftId) endLead(world, userId);
      forgetDevice(world, body.deviceEndpointArn);
      return reply.code(204).send();
    },
  );
}
