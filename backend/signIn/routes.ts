/*
 * Plays the login service of the app with the OAuth authorization code flow. Showing the login
 * page and submitting it both check the same query; a good submission leads back to the app with a
 * code. The token route swaps that code for an id token and a refresh token, and later takes the
 * refresh token for a new id token. Open codes wait in the world's sign-in state between the two
 * steps, while tokens are not stored here but checked by their signature.
 */
import { createHash, randomUUID } from 'node:crypto';
import type { FastifyReply } from 'fastify';
import { z } from 'zod';
import { flavours } from '../../src/config/flavours.ts';
import { type Backend, Refusal } from '../http.ts';
import { PASSWORD, type Person } from '../people/data.ts';
import { findPerson, people } from '../people/held.ts';
import { MINUTE } from '../time.ts';
import type { World } from '../worlds.ts';
import { CLIENT_ID, signIn } from './held.ts';
import { handOverPage, loginPage, refusalPage } from './pages.ts';
import { readToken, signToken } from './tokens.ts';

const redirectUris: string[] = Object.values(flavours).map(({ scheme }) => `${scheme}://login`);

/**
 * Unknown query parameters are dropped, not refused. The refinement compares whether each field is
 * missing, so challenge and method must come together or not at all.
 */
const authorizeSchema = z
  .object({
    response_type: z.literal('code'),
    client_id: z.literal(CLIENT_ID),
    redirect_uri: z.enum(redirectUris),
    state: z.string().optional(),
    code_challenge: z.string().optional(),
    code_challenge_method: z.literal('S256').optional(),
  })
  .refine((query) => !query.code_challenge === !query.code_challenge_method, {
    path: ['code_challenge_method'],
    error: 'goes with code_challenge, and is S256',
  });
type Authorize = z.output<typeof authorizeSchema>;

const tokenSchema = z.discriminatedUnion('grant_type', [
  z.strictObject({
    grant_type: z.literal('authorization_code'),
    client_id: z.literal(CLIENT_ID),
    code: z.string(),
    redirect_uri: z.string(),
    code_verifier: z.string().optional(),
  }),
  z.strictObject({
    grant_type: z.literal('refresh_token'),
    client_id: z.literal(CLIENT_ID),
    refresh_token: z.string().optional(),
  }),
]);

/**
 * Undefined values are left out, since URLSearchParams would write them as the word "undefined". A
 * sign-in without a state thus gets a link without one.
 */
const linkTo = (redirectUri: string, values: Record<string, string | undefined>) => {
  const query = new URLSearchParams(
    Object.entries(values).flatMap(([key, value]) => (value === undefined ? [] : [[key, value]])),
  );
  return `${redirectUri}?${query}`;
};

function giveCode(world: World, person: Person, query: Authorize): string {
  const code = randomUUID();
  // The redirect address and the challenge are kept with the code, so that `takeCode` can compare
  // them with what the exchange sends.
  signIn(world).codes[code] = {
    userName: person.userName,
    clientId: query.client_id,
    redirectUri: query.redirect_uri,
    challenge: query.code_challenge,
    expiresAt: world.now() + 5 * MINUTE,
  };
  return code;
}

function takeCode(world: World, grant: z.output<(typeof tokenSchema)['options'][0]>): string {
  const { codes } = signIn(world);
  const given = codes[grant.code];
  // The code goes before any check, so a failed exchange uses it up as well.
  delete codes[grant.code];
  if (!given) throw new Refusal(400, 'This code is unknown, or was used before.');
  if (given.expiresAt <= world.now()) throw new Refusal(400, 'This code has expired.');
  if (given.redirectUri !== grant.redirect_uri) {
    throw new Refusal(400, 'This code was given for another redirect_uri.');
  }
  // With S256 the challenge is the base64url SHA-256 of the verifier, so the same hash is made
  // here. It only counts if the sign-in came with a challenge.
  const proof = createHash('sha256')
    .update(grant.code_verifier ?? '')
    .digest('base64url');
  if (given.challenge && given.challenge !== proof) {
    throw new Refusal(400, 'The code_verifier doesn’t belong to this sign-in.');
  }
  return given.userName;
}

function makeTokens(world: World, person: Person) {
  const { idTokenSeconds, refreshTokenSeconds } = signIn(world);
  // Token times are in seconds, the world's clock in milliseconds; `readToken` multiplies by 1000
  // again. With 3600 seconds the id token lasts an hour.
  const now = Math.floor(world.now() / 1000);
  const { profile, hasNoProfile } = person;
  const { id, velmoraId, firstName, lastName, operationalRole, userPrimaryBrand, vendorTools } =
    profile;
  const known = { firstName, lastName, operationalRole, userPrimaryBrand, vendorTools, stores: [] };
  // The user claim is JSON text inside the JSON of the token, so a reader has to parse it a second
  // time. For a person without a profile it lacks both ids.
  const idToken = signToken(world, {
    use: 'id',
    sub: person.userName,
    iat: now,
    exp: now + idTokenSeconds,
    identities: [{ userId: velmoraId, providerName: 'Velmora' }],
    drovbot_user: JSON.stringify(hasNoProfile ? known : { id, velmoraId, ...known }),
  });
  const refreshToken = signToken(world, {
    use: 'refresh',
    sub: person.userName,
    exp: now + refreshTokenSeconds,
  });
  return { idToken, refreshToken, idTokenSeconds };
}

/**
 * These pages can hold a login code or a typed user name, so no cache may keep them.
 */
const sendPage = (reply: FastifyReply, page: string, status = 200) =>
  reply
    .code(status)
    .type('text/html; charset=utf-8')
    .header('cache-control', 'no-store')
    .send(page);

export function signInRoutes(app: Backend) {
  // Gives the checked query, or a string that says what is wrong with it. The routes check it
  // themselves instead of in their schema, so that a mistake is shown as a page.
  const readQuery = (query: unknown): Authorize | string => {
    const result = authorizeSchema.safeParse(query);
    return result.success ? result.data : z.prettifyError(result.error);
  };

  app.get('/oauth2/authorize', { config: { open: true } }, async ({ world, query }, reply) => {
    const asked = readQuery(query);
    if (typeof asked === 'string') return sendPage(reply, refusalPage(asked), 400);
    return sendPage(reply, loginPage(Object.values(people(world)), {}));
  });

  app.post(
    '/oauth2/authorize',
    {
      config: { open: true },
      schema: {
        body: z.strictObject({
          userId: z.string().trim(),
          password: z.string(),
          parentOrigin: z.string(),
        }),
      },
    },
    async ({ world, query, body, hostname }, reply) => {
      const asked = readQuery(query);
      if (typeof asked === 'string') return sendPage(reply, refusalPage(asked), 400);

      const { userId, password, parentOrigin } = body;
      const person = findPerson(world, userId);
      // An unknown name and a wrong password get the same answer.
      if (!person || password !== PASSWORD) {
        const message = 'The user name or the password is wrong.';
        const form = { userName: userId, parentOrigin, message };
        return sendPage(reply, loginPage(Object.values(people(world)), form), 401);
      }

      // A refused person also goes back to the app, with an error instead of a code. The state is
      // returned in both cases, so the app can match the answer to its request.
      const link = linkTo(asked.redirect_uri, {
        ...(person.refusal
          ? { error: 'access_denied', error_description: person.refusal }
          : { code: giveCode(world, person, asked) }),
        state: asked.state,
      });
      // An empty origin means that the login page wasn't in a frame, so the browser can follow the
      // link itself.
      if (!parentOrigin) return reply.redirect(link, 302);
      // Only host names are compared, so the ports may differ: a page on `signin.localhost:8081`
      // may frame the login on `signin.localhost:4000`.
      if (new URL(parentOrigin).hostname !== hostname) {
        return sendPage(
          reply,
          refusalPage(`The page around this one is foreign: ${parentOrigin}`),
          403,
        );
      }
      return sendPage(reply, handOverPage(link, parentOrigin));
    },
  );

  app.post(
    '/oauth2/token',
    { config: { open: true }, schema: { body: tokenSchema } },
    async ({ world, body }) => {
      if (body.grant_type === 'authorization_code') {
        const person = findPerson(world, takeCode(world, body));
        if (!person) throw new Refusal(400, 'This person is gone.');
        const { idToken, refreshToken, idTokenSeconds } = makeTokens(world, person);
        return {
          id_token: idToken,
          refresh_token: refreshToken,
          expires_in: idTokenSeconds,
          token_type: 'Bearer',
        };
      }
      // A missing refresh token is read as an empty one, which `readToken` turns away with a
      // reason.
      const claims = readToken(world, body.refresh_token ?? '', 'refresh');
      if (typeof claims === 'string') throw new Refusal(400, claims);
      const person = findPerson(world, claims.sub);
      if (!person || person.refusal)
        throw new Refusal(400, 'This person may not sign in any more.');
      const { idToken, idTokenSeconds } = makeTokens(world, person);
      // No new refresh token is handed out, so the app goes on with the one it has.
      return { id_token: idToken, expires_in: idTokenSeconds, token_type: 'Bearer' };
    },
  );
}
