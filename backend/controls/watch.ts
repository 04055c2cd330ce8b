import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyRequest } from 'fastify';
import type { Backend } from '../http.ts';
import type { createWorlds, World } from '../worlds.ts';
import { worldNameOf } from '../worlds.ts';
import { type Fault, takeFault } from './faults.ts';
import { type LoggedCall, masked } from './log.ts';

declare module 'fastify' {
  interface FastifyRequest {
    readonly world: World;
    /** What the log says of this call. */
    call: LoggedCall;
  }
}

const LOGGED_HEADERS = ['accept-language', 'x-brand-id', 'x-trace-id'];

const pathOf = (request: FastifyRequest) => request.url.replace(/\?.*/, '');

const isWatched = (request: FastifyRequest) =>
  request.method !== 'OPTIONS' && !pathOf(request).startsWith('/__world');

/**
 * An answer whose connection breaks after its first bytes. Before them a browser would quietly
 * repeat the call.
 */
const brokenAnswer = () =>
  Readable.from(
    (async function* () {
      yield ' ';
      throw new Error('A test wants this answer to be lost.');
    })(),
  );

/** Logs every call of the app, and lets those fail that a test wants to fail. */
export function watchCalls(app: Backend, worlds: ReturnType<typeof createWorlds>) {
  const faults = new WeakMap<object, Fault>();

  app.decorateRequest('world', {
    getter(this: FastifyRequest) {
      return worlds.get(worldNameOf(this.hostname));
    },
  });
  app.decorateRequest('call');

  app.addHook('preValidation', async (request, reply) => {
    const { world, method, headers, query, body } = request;
    const path = pathOf(request);
    request.call = {
      at: new Date(world.now()).toISOString(),
      method,
      path,
      query: masked(query),
      headers: Object.fromEntries(LOGGED_HEADERS.map((name) => [name, headers[name]])),
      body: masked(body),
    };
    if (!isWatched(request)) return;
    if (path !== '/ping') world.calls.add(request.call);

    const fault = takeFault(world.faults, method, path);
    if (!fault) return;
    faults.set(request.raw, fault);
    if (fault.lose === 'request') {
      // Whoever asks whether there is a connection looks at the first byte, and may ask twice.
      if (path === '/ping') return reply.hijack().raw.destroy();
      return reply.send(brokenAnswer());
    }
    if (fault.status) {
      const { status, body: answer = { message: `A test wants this ${status}.` } } = fault;
      return reply.code(status).type('application/json').serializer(JSON.stringify).send(answer);
    }
  });

  app.addHook('onSend', async (request, reply, payload) => {
    const fault = faults.get(request.raw);
    // A test that is over doesn't stay for it.
    if (fault?.delay) await wait(fault.delay, undefined, { ref: false });
    if (fault?.lose !== 'answer') return payload;
    reply.code(200);
    return brokenAnswer();
  });

  app.addHook('onResponse', async (request, reply) => {
    request.call.status = reply.statusCode;
  });
}
