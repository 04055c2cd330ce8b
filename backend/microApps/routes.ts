/*
 * Lists a world's micro-apps for the signed-in user, hands out tokens for them and serves their
 * pages. Control runs from the host app to the page: authorize with "request" or "confirm" stores
 * a token, and the page later trades it at redeem for the user's name. The list, both token routes
 * and the tablet's code share the state held by microApps(world). An agreement is kept there as
 * user name and micro-app id in one string, so the list and the token route have to build that
 * string alike.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, idText, originOf, Refusal } from '../http.ts';
import { findPerson } from '../people/held.ts';
import { iconUrl } from '../visits/icons.ts';
import { microApps } from './held.ts';
import { ordersPage, plannerPage, portalPage, prizesPage, thiefPage } from './pages.ts';

/**
 * The keys are the page names used in record.page and in the address, so a new page needs its
 * entry here before locationOf can point to something that is served.
 */
const pages: Record<string, string> = {
  orders: ordersPage,
  planner: plannerPage,
  portal: portalPage,
  prizes: prizesPage,
  thief: thiefPage,
};

/** Each has a site of its own, as far as the name that this back end is called by allows. */
function locationOf(request: FastifyRequest, page: string) {
  // Only the host name is replaced below, so the port and the path stay. For a world "w1" called
  // at localhost:3000, the page "orders" ends up at host w1.orders.localhost:3000 with the path
  // /micro-apps/orders.
  const site = new URL(`/micro-apps/${page}`, originOf(request));
  if (site.hostname.endsWith('localhost'))
    site.hostname = `${request.world.name}.${page}.localhost`;
  return site.href;
}

const microAppSchema = z.object({
  mappId: z.string(),
  mappLocation: z.string(),
  nameTranslationKey: z.string(),
  imageUrl: z.string(),
  isAuthorizedByUser: z.boolean(),
  isPremium: z.boolean().optional(),
  isHideAddressBar: z.boolean().optional(),
  vendorTools: z.array(z.string()).optional(),
});

const tokenSchema = z.object({ mappToken: z.string() });

/** Web apps of other teams, and who their pages may know. */
export function microAppRoutes(app: Backend) {
  app.get(
    '/v1/user-mapps',
    {
      schema: {
        querystring: z.strictObject({ storeId: idText.optional() }),
        response: { 200: z.object({ mapps: z.array(microAppSchema), userId: z.string() }) },
      },
    },
    async (request) => {
      // A record's own mappLocation wins, a page of this back end comes second, and a record with
      // neither gets an empty location. The inner page and icon fields are taken out of the record
      // before the rest is spread.
      const { records, agreed } = microApps(request.world);
      const { userName, profile } = request.person;
      return {
        userId: profile.velmoraId,
        mapps: records.map(({ page, mappLocation, icon, ...record }) => ({
          ...record,
          mappLocation: mappLocation ?? (page ? locationOf(request, page) : ''),
          imageUrl: iconUrl(originOf(request), icon),
          isAuthorizedByUser: agreed.includes(`${userName}/${record.mappId}`),
        })),
      };
    },
  );

  app.post(
    '/v1/mapp/authorize',
    {
      schema: {
        querystring: z.strictObject({ action: z.enum(['request', 'confirm']) }),
        body: z.strictObject({ mappId: z.string(), mappToken: z.string().optional() }),
        response: { 200: tokenSchema },
      },
    },
    async ({ world, person: { userName }, query, body: { mappId, mappToken } }) => {
      const { records, agreed, tokens } = microApps(world);
      // Checked before anything is stored, so that neither an agreement nor a token can name a
      // micro-app that the world doesn't have.
      if (!records.some((record) => record.mappId === mappId)) {
        throw new Refusal(404, `There is no micro-app ${mappId}.`);
      }
      const agreement = `${userName}/${mappId}`;
      if (query.action === 'confirm') {
        const asked = tokens.find((token) => token.mappToken === mappToken);
        // A missing or unknown token leaves asked undefined. Its mappId then differs from the one
        // in the body, so the refusal comes before asked.userName is read.
        if (asked?.mappId !== mappId || asked.userName !== userName) {
          throw new Refusal(400, 'This token was made for something else.');
        }
        // Has to happen before the new token is stored below, because isConfirmed is worked out
        // from this list at that moment.
        agreed.push(agreement);
      }
      const token = { mappToken: randomUUID(), mappId, userName };
      // The mark is fixed when the token is made. A token from a first "request" stays unconfirmed
      // even after the user agrees; the page needs the one that "confirm" returns. Once the
      // agreement is held, a plain "request" gives a confirmed token too.
      tokens.push({ ...token, isConfirmed: agreed.includes(agreement) });
      return token;
    },
  );

  app.post(
    '/v1/mapp/qr',
    {
      schema: {
        body: z.strictObject({
          qrCode: z.string(),
          action: z.enum(['validateQrCode', 'confirmQrCode']),
        }),
        response: { 200: z.object({ valid: z.boolean() }) },
      },
    },
    async ({ world, person, body: { qrCode, action } }) => {
      const { tablet } = microApps(world);
      const valid = qrCode === tablet.code;
      // Validating only reports whether the code fits and changes nothing. Confirming a wrong code
      // is refused with 400, and a right one ties the tablet to the user.
      if (action === 'confirmQrCode') {
        if (!valid) throw new Refusal(400, 'No tablet shows this code.');
        tablet.userName = person.userName;
      }
      return { valid };
    },
  );

  // The micro-apps' own side.

  app.get(
    '/micro-apps/:page',
    { config: { open: true }, schema: { params: z.strictObject({ page: z.string() }) } },
    async ({ params }, reply) => {
      // The own-property check keeps names such as "toString", which every plain object inherits,
      // from being taken for a page.
      const page = Object.hasOwn(pages, params.page) && pages[params.page];
      if (!page) throw new Refusal(404, `There is no page "${params.page}".`);
      return reply.type('text/html; charset=utf-8').send(page);
    },
  );

  app.post(
    '/micro-apps/redeem',
    {
      config: { open: true },
      schema: { body: tokenSchema, response: { 200: z.object({ name: z.string() }) } },
    },
    async ({ world, body }) => {
      const token = microApps(world).tokens.find(({ mappToken }) => mappToken === body.mappToken);
      // An unknown token, an unconfirmed one and a user who can't be found all end in the same
      // 403.
      const person = token?.isConfirmed && findPerson(world, token.userName);
      if (!person) throw new Refusal(403, 'The user has not agreed to this.');
      return { name: `${person.profile.firstName} ${person.profile.lastName}` };
    },
  );
}
