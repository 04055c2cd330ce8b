/*
 * Builds a Fastify server from its parts: schemas, a form parser, cross-origin headers, error
 * answers, then the call watcher, the guard and the routes. Each createBackend call makes new
 * worlds from the clock it is given and hands them to the watcher and the control routes.
 */
import Fastify, { type FastifyError } from 'fastify';
import { controlRoutes } from './controls/routes.ts';
import { watchCalls } from './controls/watch.ts';
import { features } from './features.ts';
import { type Backend, compileAnswerSchema, compileRequestSchema } from './http.ts';
import { guard } from './signIn/guard.ts';
import { type Clock, createWorlds } from './worlds.ts';

const PHOTO_SIZE_LIMIT = 30 * 1024 * 1024;

const APP_HEADERS = 'Authorization, Accept-Language, Content-Type, X-Trace-Id, x-brand-id';

/** Makes the back end without starting to listen, so tests can ask it with `inject`. */
export function createBackend({ clock = Date.now }: { clock?: Clock } = {}): Backend {
  const worlds = createWorlds(clock);
  const app: Backend = Fastify({
    bodyLimit: PHOTO_SIZE_LIMIT,
    routerOptions: { ignoreTrailingSlash: true, maxParamLength: 500 },
    forceCloseConnections: true,
  });
  app.setValidatorCompiler(compileRequestSchema);
  app.setSerializerCompiler(compileAnswerSchema);
  // Fastify has no parser of its own for forms. A field that comes twice keeps its last value:
  // `a=1&a=2` becomes `{ a: '2' }`.
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, done) => done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );

  // The app is served from another port, and is let in from wherever it runs.
  app.addHook('onRequest', async (request, reply) => {
    // The date is the world's, not the machine's. Browsers hide Date and Retry-After from scripts
    // of another origin unless they are exposed.
    reply.headers({
      date: new Date(request.world.now()).toUTCString(),
      'access-control-expose-headers': 'Date, Retry-After',
      'access-control-allow-origin': '*',
      'access-control-allow-headers': APP_HEADERS,
      'access-control-allow-methods': 'GET, HEAD, POST, PUT, PATCH, DELETE',
      'access-control-max-age': '600',
    });
    // A browser's preflight carries no token, so it ends here, after the headers are set.
    // Returning the reply stops Fastify from going on to a handler.
    if (request.method === 'OPTIONS') return reply.code(204).send();
  });

  app.setErrorHandler<FastifyError>((error, request, reply) => {
    // An error without a status counts as 500. Only those from 500 up are logged.
    const { statusCode = 500, message } = error;
    if (statusCode >= 500) console.error(`${request.method} ${request.url}`, error);
    return reply.code(statusCode).send({ message });
  });
  app.setNotFoundHandler(({ method, url }, reply) =>
    reply.code(404).send({ message: `There is no call ${method} ${url}.` }),
  );

  watchCalls(app, worlds);
  guard(app);
  app.get('/ping', { config: { open: true } }, async (_request, reply) => reply.code(204).send());
  controlRoutes(app, worlds);
  for (const addRoutes of features) addRoutes(app);
  return app;
}
