/*
 * Turns away calls without a valid id token before their handler runs, and tells handlers who is
 * calling. The hook files the person under the raw request, where the getter of `request.person`
 * finds it again.
 */
import type { FastifyRequest } from 'fastify';
import { type Backend, Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { findPerson } from '../people/held.ts';
import { readToken } from './tokens.ts';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Answered without a sign-in. */
    open?: boolean;
  }
  interface FastifyRequest {
    /** Who is signed in. Calls that are open have nobody. */
    readonly person: Person;
  }
}

/** Lets calls through that carry a good id token, bare, as their authorization. */
export function guard(app: Backend) {
  // Weak keys let an entry go together with its request.
  const signedIn = new WeakMap<object, Person>();

  app.decorateRequest('person', {
    getter(this: FastifyRequest) {
      const person = signedIn.get(this.raw);
      // Reached when a handler of an open route reads the person, since the hook files nobody
      // there.
      if (!person) throw new Error(`Nobody is signed in for ${this.method} ${this.url}.`);
      return person;
    },
  });

  app.addHook('preValidation', async (request) => {
    // Unknown paths pass, so that they are answered as not found instead of as not signed in.
    if (request.is404 || request.routeOptions.config.open) return;
    const token = request.headers.authorization;
    if (!token) throw new Refusal(401, 'This call needs a sign-in.');
    const claims = readToken(request.world, token, 'id');
    if (typeof claims === 'string') throw new Refusal(401, claims);
    const person = findPerson(request.world, claims.sub);
    if (!person || person.refusal) throw new Refusal(401, 'This person may not sign in any more.');
    signedIn.set(request.raw, person);
    request.call.person = person.userName;
  });
}
