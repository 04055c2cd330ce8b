/*
 * Lets the app page through notifications, count them and mark them as seen, and streams new ones
 * to open pages. The lists and devices live in the held state; routes for a person use two lists,
 * one per group, and those for a restaurant use a third. Marking changes the held objects
 * themselves, so a later count or page sees it. On the push side a device is registered under an
 * id, and a page that opens the stream with that id receives what is sent to it.
 */
import { PassThrough } from 'node:stream';
import { z } from 'zod';
import { type Backend, originOf, Refusal } from '../http.ts';
import { arrive, listen, notifications, ofPerson, ofStore, register } from './held.ts';
import {
  allSeenSchema,
  arrivalSchema,
  countQuerySchema,
  type Notification,
  notificationSchema,
  ofPersonSchema,
  ofStoreSchema,
  pageSchema,
  registrationSchema,
  seenSchema,
} from './schemas.ts';

const PAGE_SIZE = 20;
/**
 * Marking goes through both of a person's lists, because neither a notification's id nor the
 * request says which group it belongs to.
 */
const GROUPS = ['ACTIVITY_FEED', 'OTHER'] as const;

/** Those after the last page. Its key counts from the end, so that new ones don't move the next page. */
function pageOf(origin: string, list: readonly Notification[], lastKey?: { before: number }) {
  // With 45 notifications the first page is 0 to 19 and its key is 25. If 3 new ones arrive, the
  // list has 48, and the next page starts at 48 - 25 = 23, just where the first one ended. Its key
  // is 5, and the third page holds those 5 and has no key.
  const left = lastKey?.before ?? list.length;
  const start = list.length - left;
  const next = left - PAGE_SIZE;
  return {
    records: list.slice(start, start + PAGE_SIZE).map(({ iconUrl, ...notification }) => ({
      ...notification,
      // Those of this back end are paths.
      iconUrl: iconUrl && new URL(iconUrl, origin).href,
    })),
    ...(next > 0 && { lastKey: { before: next } }),
  };
}

function markSeen(list: readonly Notification[], id: string) {
  const notification = list.find(({ notificationId }) => notificationId === id);
  if (!notification) throw new Refusal(404, `There is no notification ${id}.`);
  // Callers may pass a flattened copy of several lists, since the objects in it are still the held
  // ones.
  notification.status = 'SEEN';
}

const idParams = z.strictObject({ id: z.string() });

export function notificationRoutes(app: Backend) {
  app.post(
    '/v1/notification/register',
    {
      schema: {
        body: registrationSchema,
        response: { 200: z.object({ endpointArn: z.string() }) },
      },
    },
    async ({ world, body }) => ({
      endpointArn: register(world, body.deviceId, body.velmoraId),
    }),
  );

  app.post(
    '/v2/notification-histories',
    { schema: { body: ofStoreSchema, response: { 200: pageSchema } } },
    async (request) => {
      const { world, body } = request;
      return pageOf(originOf(request), ofStore(world, body.storeId), body.lastKey);
    },
  );

  app.post(
    '/v2/user-notification-histories',
    { schema: { body: ofPersonSchema, response: { 200: pageSchema } } },
    async (request) => {
      const { world, person, body } = request;
      return pageOf(originOf(request), ofPerson(world, person, body.group), body.lastKey);
    },
  );

  app.get(
    '/v1/notifications/histories/count',
    { schema: { querystring: countQuerySchema, response: { 200: z.object({ total: z.int() }) } } },
    async ({ world, person, query: { type, status, storeId } }) => {
      // What a restaurant is told of counts among the others.
      const ofRestaurant = type === 'OTHER' && storeId ? ofStore(world, storeId) : [];
      // The person's list is created on first use, so a count is right even before the list has
      // been opened.
      const all = [...ofPerson(world, person, type), ...ofRestaurant];
      return { total: all.filter((notification) => notification.status === status).length };
    },
  );

  app.patch(
    '/v1/notification-histories/:id',
    { schema: { params: idParams, body: seenSchema } },
    async ({ world, params }, reply) => {
      markSeen(Object.values(notifications(world).lists).flat(), params.id);
      return reply.code(204).send();
    },
  );

  app.patch(
    '/v1/user-notification-histories/:id',
    { schema: { params: idParams, body: seenSchema } },
    async ({ world, person, params }, reply) => {
      markSeen(
        GROUPS.flatMap((group) => ofPerson(world, person, group)),
        params.id,
      );
      return reply.code(204).send();
    },
  );

  app.put(
    '/v1/notifications/histories',
    { schema: { body: allSeenSchema } },
    async ({ world, person, body: { storeId } }, reply) => {
      const lists = [
        ...GROUPS.map((group) => ofPerson(world, person, group)),
        storeId ? ofStore(world, storeId) : [],
      ];
      // Seen ones are simply set again, so repeating the request changes nothing more.
      for (const notification of lists.flat()) notification.status = 'SEEN';
      return reply.code(204).send();
    },
  );

  // For tests and developers: something happens, and somebody is told.
  app.post(
    '/__world/notifications',
    {
      config: { open: true },
      schema: { body: arrivalSchema, response: { 200: notificationSchema } },
    },
    async ({ world, body }) => arrive(world, body),
  );

  // The push service of browsers: a page listens as long as it is open.
  app.get(
    '/__world/push/:id',
    { config: { open: true }, schema: { params: idParams } },
    async ({ world, params, raw }, reply) => {
      // Stays open after the handler returns; messages are written to it as they come until the
      // page goes away.
      const stream = new PassThrough();
      // The first bytes tell the browser that it is connected.
      stream.write(':\n\n');
      // Messages that waited for this device are written during this very call, so the stream must
      // exist by now. JSON.stringify escapes line breaks, which keeps each message on a single
      // data line; the blank line after it ends the event.
      const stop = listen(world, params.id, (data) =>
        stream.write(`data: ${JSON.stringify(data)}\n\n`),
      );
      // Stops listening before the stream ends, so that no later message is written to a closed
      // stream. From then on, messages for a registered device wait for the next page, unless
      // another page has already taken its place.
      raw.on('close', () => {
        stop();
        stream.end();
      });
      return reply.type('text/event-stream').header('cache-control', 'no-store').send(stream);
    },
  );
}
