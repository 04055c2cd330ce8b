/*
 * Answers two requests about job openings from the fixed list in the data module: a search that
 * returns a page of them as JSON, and a posting shown as HTML. The jobId in a search result is
 * what leads to its posting.
 */
import { z } from 'zod';
import { type Backend, Refusal } from '../http.ts';
import { openings } from './data.ts';

const sourceSchema = z.object({
  positionType: z.string(),
  description: z.string(),
  location: z.object({ name: z.string() }),
  internalOrExternal: z.string(),
  clientId: z.string(),
  jobId: z.string(),
});

/** Stands for the hiring platform, which answers searches in its own format. */
export function careersRoutes(app: Backend) {
  // Only from and size decide what comes back. With 24 openings, from 20 and size 10 give the last
  // four, and a start beyond the end gives an empty list, not an error.
  app.post(
    '/apply/proxy-es/search-en-us/posting/_search',
    {
      config: { open: true },
      schema: {
        body: z.strictObject({
          from: z.int().nonnegative(),
          size: z.int().positive(),
          _source: z.array(z.string()),
          query: z.strictObject({
            bool: z.strictObject({
              filter: z.union([z.array(z.unknown()), z.record(z.string(), z.unknown())]),
            }),
          }),
          sort: z.unknown(),
        }),
        response: {
          200: z.object({ hits: z.object({ hits: z.array(z.object({ _source: sourceSchema })) }) }),
        },
      },
    },
    async ({ body }) => ({
      hits: {
        hits: openings
          .slice(body.from, body.from + body.size)
          .map((opening) => ({ _source: opening })),
      },
    }),
  );

  app.get(
    '/clients/:clientId/posting/:jobId/en',
    {
      config: { open: true },
      schema: { params: z.strictObject({ clientId: z.string(), jobId: z.string() }) },
    },
    async ({ params }, reply) => {
      // The jobId alone identifies an opening; clientId has no part in the search.
      const opening = openings.find(({ jobId }) => jobId === params.jobId);
      if (!opening) throw new Refusal(404, 'This position has been filled.');
      // The description brings its own paragraph markup, so it is put in as it is.
      return reply
        .type('text/html; charset=utf-8')
        .send(
          `<!doctype html><title>${opening.positionType}</title><h1>${opening.positionType}</h1><h2>${opening.location.name}</h2>${opening.description}`,
        );
    },
  );
}
