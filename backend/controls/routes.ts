/*
 * Gives tests their calls under `/__world`: reset the world, move its clock, set and clear faults,
 * read the log, and read or change what it holds. The world is the one that the request's host
 * names. The handlers change its objects in place, so the calls of the app that follow meet the
 * new state.
 */
import { z } from 'zod';
import { type HeldPart, held } from '../features.ts';
import type { Backend } from '../http.ts';
import type { createWorlds } from '../worlds.ts';
import { faultSchema } from './faults.ts';
import { pathMatcher } from './paths.ts';

/**
 * Arrays and null have to be ruled out by hand, as `typeof` says 'object' for them too.
 */
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Lays the change over the record: fields that are null go, lists are replaced as a whole. */
function merge(record: Record<string, unknown>, change: Record<string, unknown>) {
  for (const [key, value] of Object.entries(change)) {
    // Goes deeper only where both sides are records: `{ flags: { AppForceUpdate: true } }` changes
    // that flag and keeps the others. The work is done in place, so whoever holds the inner record
    // sees the change.
    const present = record[key];
    if (value === null) delete record[key];
    else if (isRecord(value) && isRecord(present)) merge(present, value);
    else record[key] = value;
  }
}

const partNames = Object.keys(held);
/**
 * The type guard lets `partParams` narrow the text to `HeldPart`, so that the handlers can look up
 * `held[params.part]` without a cast.
 */
const isPart = (name: string): name is HeldPart => partNames.includes(name);
const partParams = z.strictObject({
  part: z.string().refine(isPart, { error: `must be one of ${partNames.join(', ')}` }),
});

/** What tests do to the world that the address names. */
export function controlRoutes(app: Backend, worlds: ReturnType<typeof createWorlds>) {
  // Spread into the other routes here, so that none of them needs somebody signed in.
  const open = { config: { open: true } };

  app.post('/__world/reset', open, async ({ world }, reply) => {
    worlds.reset(world.name);
    return reply.code(204).send();
  });

  app.patch(
    '/__world/clock',
    { ...open, schema: { body: z.strictObject({ forward: z.int() }) } },
    async ({ world, body }) => {
      // A negative number is accepted as well. The answer has the time after the move.
      world.moveClock(body.forward);
      return { now: new Date(world.now()).toISOString() };
    },
  );

  app.post(
    '/__world/faults',
    { ...open, schema: { body: faultSchema } },
    async ({ world, body }, reply) => {
      // Goes to the end, and `takeFault` takes the first that fits, so of two faults for the same
      // call the older one is used up first.
      world.faults.push(body);
      return reply.code(204).send();
    },
  );
  app.delete('/__world/faults', open, async ({ world }, reply) => {
    // Empties the same array in place of setting a new one.
    world.faults.length = 0;
    return reply.code(204).send();
  });

  app.get(
    '/__world/calls',
    {
      ...open,
      schema: {
        querystring: z.strictObject({
          method: z.string().optional(),
          path: z.string().default('**'),
        }),
      },
    },
    async ({ world, query }) => {
      // Built once for all logged calls. The default `**` fits each path, so a call without a
      // query gives the whole log.
      const matches = pathMatcher(query.path);
      return world.calls
        .all()
        .filter(({ method, path }) => method === (query.method ?? method) && matches(path));
    },
  );

  app.get(
    '/__world/held/:part',
    { ...open, schema: { params: partParams } },
    async ({ world, params }) => held[params.part](world),
  );
  app.patch(
    '/__world/held/:part',
    { ...open, schema: { params: partParams, body: z.record(z.string(), z.unknown()) } },
    async ({ world, params, body }, reply) => {
      const part: unknown = held[params.part](world);
      // Merging writes into the held object itself, so nothing has to be stored back.
      if (isRecord(part)) merge(part, body);
      return reply.code(204).send();
    },
  );
}
