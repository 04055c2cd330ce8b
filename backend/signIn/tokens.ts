import { createHmac, timingSafeEqual } from 'node:crypto';
import { z } from 'zod';
import type { World } from '../worlds.ts';

const claimsSchema = z.looseObject({
  use: z.enum(['id', 'refresh']),
  sub: z.string(),
  exp: z.number(),
});
export type Claims = z.output<typeof claimsSchema>;

const encoded = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** The key follows from the world's name, so a restart of the back end signs nobody out. */
const signatureOf = (world: World, content: string) =>
  createHmac('sha256', `world ${world.name}`).update(content).digest();

export function signToken(world: World, claims: Claims): string {
  const content = `${encoded({ alg: 'HS256', typ: 'JWT' })}.${encoded(claims)}`;
  return `${content}.${signatureOf(world, content).toString('base64url')}`;
}

/** Gives the claims of a token of this world that hasn't expired, else why it isn't taken. */
export function readToken(world: World, token: string, use: Claims['use']): Claims | string {
  const [head, body, signature] = token.split('.');
  if (!head || !body || !signature) return 'This is no token.';
  const expected = signatureOf(world, `${head}.${body}`);
  const given = Buffer.from(signature, 'base64url');
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) {
    return `This token was not made in the world "${world.name}".`;
  }
  const claims = claimsSchema.parse(JSON.parse(Buffer.from(body, 'base64url').toString()));
  if (claims.use !== use) return `This is no ${use} token.`;
  return claims.exp * 1000 > world.now() ? claims : 'The token has expired.';
}
