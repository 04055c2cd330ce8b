/*
 * Hands out a visit's report in two steps, as a file store would. The POST checks that the person
 * may find the visit and that it is completed, then answers with an address. The GET at that
 * address draws the PDF anew for each request, once the time to make it has passed. Nothing is
 * stored between the two: the address carries the visit's id and the header that names the file.
 */
import { z } from 'zod';
import { type Backend, idText, originOf, Refusal } from '../http.ts';
import { MINUTE } from '../time.ts';
import { findVisit, recordOf } from './held.ts';
import type { Visit } from './records.ts';
import { reportOf } from './report.ts';

/** So long after a visit's completion its report is still being made. */
const TIME_TO_MAKE = MINUTE;

const DISPOSITION = 'response-content-disposition';

const instance = z.strictObject({ id: z.int(), type: z.literal('VISIT') });
/**
 * One to five addresses. The set drops repeats, so a smaller size than the list's means that one
 * was given twice.
 */
const recipients = z
  .array(z.email().max(50))
  .min(1)
  .max(5)
  .refine((all) => new Set(all).size === all.length, 'names somebody twice');

const fileNameOf = ({ id, visitTypeName }: Visit) => `Visit ${id} ${visitTypeName}.pdf`;

export function reportRoutes(app: Backend) {
  app.post(
    '/v1/reports',
    {
      schema: {
        body: z.union([
          z.strictObject({ action: z.strictObject({ type: z.literal('DOWNLOAD_PDF') }), instance }),
          z.strictObject({
            action: z.strictObject({ type: z.literal('RESEND_PDF') }),
            instance,
            email: z.strictObject({ to: recipients }),
          }),
        ]),
        response: {
          200: z.object({ pdf: z.object({ presignedUrl: z.url() }).optional() }),
        },
      },
    },
    async (request) => {
      const { world, person, body } = request;
      const visit = findVisit({ world, person, params: { visitId: body.instance.id } });
      if (visit.status !== 'COMPLETED') {
        throw new Refusal(404, 'Only completed visits have a report.');
      }
      // No mail leaves this machine: to whom it would go stands in the log of calls.
      if ('email' in body) return {};
      const disposition = `attachment; filename="${fileNameOf(visit)}"`;
      // The header's value has quotes, spaces and a semicolon, so it is encoded to pass as a
      // single query parameter.
      const query = `${DISPOSITION}=${encodeURIComponent(disposition)}`;
      return { pdf: { presignedUrl: `${originOf(request)}/reports/${visit.id}?${query}` } };
    },
  );

  // Like photos, reports lie in a file store that asks for no sign-in.
  app.get(
    '/reports/:visitId',
    {
      config: { open: true },
      schema: {
        params: z.strictObject({ visitId: idText }),
        querystring: z.strictObject({ [DISPOSITION]: z.string() }),
      },
    },
    async ({ world, params, query }, reply) => {
      // There is no person on this route, so the visit is looked up by id alone and not through
      // findVisit.
      const visit = recordOf(world, params.visitId);
      // Completed at 09:30:00, a report is there from 09:31:00 on.
      const readyAt = Date.parse(visit?.completedAt ?? '') + TIME_TO_MAKE;
      // Negated on purpose: a comparison with NaN is false, so a date that can't be parsed ends in
      // the 404 too, which `now < readyAt` would let through.
      if (!visit || !(world.now() >= readyAt)) throw new Refusal(404, 'There is no such file.');
      // Large, and most never ask for it.
      const { drawReport } = await import('./pdf.ts');
      return reply
        .type('application/pdf')
        .header('content-disposition', query[DISPOSITION])
        .send(await drawReport(world, reportOf(world, visit)));
    },
  );
}
