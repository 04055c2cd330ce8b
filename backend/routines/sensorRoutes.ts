/*
 * Answers a sync request with one made-up reading for each sensor of a restaurant's equipment.
 * Readings held for a device take precedence, and usual values fill in whatever they leave out.
 */
import { z } from 'zod';
import { type Backend, idText, Refusal } from '../http.ts';
import { findRestaurant, type Restaurant } from '../restaurants/held.ts';
import { MINUTE } from '../time.ts';
import { findRoutine } from './held.ts';

const readingSchema = z.object({
  deviceId: z.string(),
  equipmentItem: z.string(),
  order: z.int(),
  /** Degrees Celsius as text; empty when the sensor sent none. */
  value: z.string(),
  /** Seconds. */
  timestamp: z.int(),
});

/** What usual equipment measures, by its kind. */
const usual: Record<string, number> = { WALK_IN_FREEZER: -18.4, HOLDING_CABINET: 66.2 };

/** One sensor lost its connection hours ago, and another one sends nothing: both happen. */
function readSensors({ equipment, readings }: Restaurant, now: number) {
  return equipment.flatMap(({ item, storeIotDevices }) =>
    storeIotDevices.map(({ deviceId, order }) => {
      const isLost = item === 'DRINKS_FRIDGE';
      const isSilent = item === 'PREP_TABLE' && order === 2;
      // Without a held value, a HOLDING_CABINET sensor of order 1 gives 66.2 + 0.1, written
      // "66.30". Kinds not in the table start from 3.1.
      const { value = isSilent ? '' : ((usual[item] ?? 3.1) + order / 10).toFixed(2), minutesAgo } =
        readings[deviceId] ?? {};
      // Age in minutes: order 2 is 14 minutes old unless the reading says otherwise, and a held 0
      // counts.
      const age = minutesAgo ?? (isLost ? 260 : 7 * order);
      return {
        deviceId,
        equipmentItem: item,
        order,
        value,
        timestamp: Math.floor((now - age * MINUTE) / 1000),
      };
    }),
  );
}

export function sensorRoutes(app: Backend) {
  app.get(
    '/v1/checklists/:id/iot-sync',
    {
      schema: {
        params: z.strictObject({ id: idText }),
        querystring: z.strictObject({ storeId: idText, shiftId: idText }),
        response: { 200: z.array(readingSchema) },
      },
    },
    async ({ world, params, query }) => {
      findRoutine(world, params.id);
      const restaurant = findRestaurant(world, query.storeId);
      // Needs sensors enabled and some equipment with a quantity. An empty equipment list is
      // refused too, since "every" is true of it.
      if (
        !restaurant.assets?.enabledIot ||
        restaurant.equipment.every(({ quantity }) => !quantity)
      ) {
        throw new Refusal(422, 'The restaurant’s equipment profile isn’t set up for sensors.');
      }
      return readSensors(restaurant, world.now());
    },
  );
}
