/*
 * Serves and changes what a restaurant is like: its hours, equipment, assets and time zone, along
 * with its sensors and recurring tasks. Handlers look the restaurant up in the request's world and
 * change that held object directly, so a later request sees the change. Rules that span several
 * fields are checked in the handlers, before anything is written, and broken ones are refused with
 * 422. Changes of hours or zone end in `reviewShift`, because a shift held from before was worked
 * out with the old values.
 */
import { z } from 'zod';
import { type Backend, idText, Refusal, storeIdParams } from '../http.ts';
import { abbreviationOf, isZone } from '../time.ts';
import type { World } from '../worlds.ts';
import { findRestaurant, type Restaurant } from './held.ts';
import { overlapOf } from './hours.ts';
import { cadences, sensorsOf } from './profileData.ts';
import {
  assetsSchema,
  cadenceSchema,
  type Equipment,
  equipmentSchema,
  sensorSchema,
} from './profileSchemas.ts';
import { scheduleSchema } from './schemas.ts';

/** New hours hold at once, unless somebody is leading the shift that the old ones gave. */
function reviewShift(restaurant: Restaurant) {
  // A shift with a leader is kept as it is, old times included, so that its leader doesn't lose it
  // midway.
  if (!restaurant.shift?.userId) delete restaurant.shift;
}

/**
 * Looks at the list as a whole, which the schema can't do: a sensor may sit on one unit only, even
 * across different kinds of equipment.
 */
function checkSensors(equipment: readonly Equipment[]) {
  const taken = new Set<string>();
  for (const { name, quantity, storeIotDevices } of equipment) {
    for (const { deviceId, order } of storeIotDevices) {
      // Units count from 1, so a quantity of 2 allows orders 1 and 2, and a quantity of 0 allows
      // no sensor at all.
      if (order > quantity) throw new Refusal(422, `${name} has no unit ${order}.`);
      if (taken.has(deviceId)) throw new Refusal(422, `Two units share the sensor ${deviceId}.`);
      taken.add(deviceId);
    }
  }
}

export function restaurantProfileRoutes(app: Backend) {
  const schedule = { params: storeIdParams, response: { 200: scheduleSchema } };
  app.get('/stores/:storeId/schedule', { schema: schedule }, async ({ world, params }) => {
    const restaurant = findRestaurant(world, params.storeId);
    if (!restaurant.schedule) throw new Refusal(404, 'This restaurant has no hours yet.');
    return restaurant.schedule;
  });
  app.patch(
    '/stores/:storeId/schedule',
    { schema: { ...schedule, body: scheduleSchema } },
    async ({ world, params, body }) => {
      const restaurant = findRestaurant(world, params.storeId);
      // Each day is checked before the first is stored, so one bad day leaves all the hours as
      // they were.
      for (const [weekday, day] of Object.entries(body)) {
        const overlap = overlapOf(day);
        if (overlap) throw new Refusal(422, `${weekday}: ${overlap}`);
      }
      // Merges by weekday, not by shift. If Monday has DAY and EVENING and the body gives Monday
      // only DAY, EVENING is gone, while weekdays that the body leaves out keep their hours.
      restaurant.schedule = { ...restaurant.schedule, ...body };
      reviewShift(restaurant);
      return restaurant.schedule;
    },
  );

  const equipment = { params: storeIdParams, response: { 200: z.array(equipmentSchema) } };
  const assets = { params: storeIdParams, body: assetsSchema };
  // The second version is for restaurants whose brand uses sensors. It takes and gives the same.
  for (const version of ['', '/v2']) {
    app.get(
      `${version}/stores/:storeId/equipment`,
      { schema: equipment },
      async (request) => findRestaurant(request.world, request.params.storeId).equipment,
    );
    // The body replaces the whole list, so equipment that it leaves out is dropped.
    app.put(
      `${version}/stores/:storeId/equipment`,
      { schema: { ...equipment, body: z.array(equipmentSchema) } },
      async ({ world, params, body }) => {
        checkSensors(body);
        const restaurant = findRestaurant(world, params.storeId);
        restaurant.equipment = body;
        return body;
      },
    );
    app.put(
      `${version}/stores/:storeId/assets`,
      { schema: assets },
      async ({ world, params, body }, reply) => {
        // The schema leaves the serial number optional, because it is needed only with sensors
        // switched on.
        if (body.enabledIot && !body.iotSerialNo) {
          throw new Refusal(422, 'Sensors need the serial number of one of them.');
        }
        findRestaurant(world, params.storeId).assets = body;
        return reply.code(204).send();
      },
    );
  }

  app.get(
    '/stores/:storeId/assets',
    { schema: { params: storeIdParams, response: { 200: assetsSchema } } },
    async ({ world, params }) => {
      const found = findRestaurant(world, params.storeId).assets;
      if (!found) throw new Refusal(404, 'Nobody has entered this restaurant’s assets yet.');
      return found;
    },
  );

  // The abbreviation is worked out for the world's present time, since it changes with the season:
  // London has GMT in winter and BST in summer.
  const describeZone = (world: World, { zone }: Restaurant) => ({
    name: zone,
    abbrev: abbreviationOf(zone, world.now()),
    availableTimeZones: [],
  });
  app.get(
    '/stores/:storeId/timezone',
    {
      schema: {
        params: storeIdParams,
        response: {
          200: z.object({
            name: z.string(),
            abbrev: z.string(),
            availableTimeZones: z.array(z.unknown()),
          }),
        },
      },
    },
    async ({ world, params }) => describeZone(world, findRestaurant(world, params.storeId)),
  );
  // The body must carry all three fields, but only the name is stored; the abbreviation is derived
  // anew on reading.
  app.put(
    '/stores/:storeId/timezone',
    {
      schema: {
        params: storeIdParams,
        body: z.strictObject({ name: z.string(), abbrev: z.string(), utcOffset: z.string() }),
      },
    },
    async ({ world, params, body }, reply) => {
      if (!isZone(body.name)) throw new Refusal(422, `There is no time zone ${body.name}.`);
      const restaurant = findRestaurant(world, params.storeId);
      // The new zone has to be in place before the shift is dropped, so that whatever is worked
      // out next uses it.
      restaurant.zone = body.name;
      reviewShift(restaurant);
      return reply.code(204).send();
    },
  );

  // Comes from the site and not from the saved equipment, so the list also has sensors that sit on
  // no unit and doesn't change when equipment is saved.
  app.get(
    '/v1/stores/:storeId/iot-devices',
    { schema: { params: storeIdParams, response: { 200: z.array(sensorSchema) } } },
    async ({ world, params }) => sensorsOf(findRestaurant(world, params.storeId).site),
  );

  // The bracketed names are plain keys, matched literally. They are listed because a strict object
  // refuses keys it doesn't know; only the store's id affects the answer.
  app.get(
    '/v1/checklists/schedules',
    {
      schema: {
        querystring: z.strictObject({
          storeId: idText,
          'storeTimeZone[name]': z.string().optional(),
          'storeTimeZone[abbrev]': z.string().optional(),
          'storeTimeZone[utcOffset]': z.string().optional(),
        }),
        response: { 200: z.array(cadenceSchema) },
      },
    },
    async ({ world, query }) =>
      findRestaurant(world, query.storeId).site.isNew ? [] : [...cadences],
  );
}
