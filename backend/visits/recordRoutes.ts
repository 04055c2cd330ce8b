/*
 * Registers the routes that create a visit, change its details and close it as completed or
 * failed. The handlers alter the visit they find in place. Both closing routes first compare the
 * request with what the visit already holds and answer a repeat with 204; only otherwise do they
 * ask for an open visit, so that order must stay.
 */
import { isDeepStrictEqual } from 'node:util';
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, originOf, Refusal } from '../http.ts';
import { toVisitAnswer } from './answers.ts';
import { createVisit, newVisitSchema } from './creation.ts';
import { findOpenVisit, findOwnVisit, levelOf } from './held.ts';
import { hashOf, readPicture, savePhoto, stampOf } from './photos.ts';
import type { Photo } from './records.ts';
import { dutySchema, feedbackSchema, formSchema, visitParams, visitSchema } from './schemas.ts';

/**
 * Without data, or with an empty string, there is no photo, even if a file name was sent.
 * readPicture runs before savePhoto, so a refused file uses up no id and is not kept.
 */
const picture = (
  request: FastifyRequest,
  fileName = 'photo',
  base64?: string,
): Photo | undefined =>
  base64 ? savePhoto(request, { fileName, picture: readPicture(fileName, base64) }) : undefined;

/** Whether this is what was said already: two devices of one coach may each say something else. */
const isSaidAlready = (
  said: { comment?: string; photo?: Photo } | undefined,
  comment?: string,
  base64?: string,
) =>
  said !== undefined &&
  said.comment === comment &&
  said.photo?.sha256 === (base64 ? hashOf(Buffer.from(base64, 'base64')) : undefined);

/** A visit's record, from its creation to its completion or failure. */
export function visitRecordRoutes(app: Backend) {
  app.post(
    '/v1/visits',
    { schema: { body: newVisitSchema, response: { 200: visitSchema } } },
    async (request) => {
      const visit = createVisit(request, request.body);
      return toVisitAnswer(request.world, visit, originOf(request));
    },
  );

  app.patch(
    '/v1/visits/:visitId',
    {
      schema: {
        params: visitParams,
        body: z.strictObject({ ...formSchema.partial().shape, ...dutySchema }),
        response: { 200: formSchema },
      },
    },
    async (request) => {
      const { body } = request;
      const visit = findOpenVisit(request);
      // This comes before any change, so a body with testVisit and one more field is refused as a
      // whole.
      if (levelOf(visit) === 'COUNTRY' && Object.keys(body).some((key) => key !== 'testVisit')) {
        throw new Refusal(422, 'Of a country’s visit only the test mark can be changed.');
      }
      // Either somebody was on duty, or there is a reason why nobody is named.
      if (body.mod) delete visit.modMissedReason;
      if (body.modMissedReason) delete visit.mod;
      // Fields that the body doesn't have keep the values they had on the visit.
      return Object.assign(visit, body);
    },
  );

  app.put(
    '/v1/visits/:visitId/complete',
    {
      schema: {
        params: visitParams,
        body: z.strictObject({
          startedAt: z.iso.datetime({ offset: true }).optional(),
          finishedAt: z.iso.datetime({ offset: true }).optional(),
          recognitionPhotoFileName: z.string().optional(),
          recognitionPhotoBase64Data: z.string().optional(),
          recognitionComment: z.string().max(1000).optional(),
          feedback: z.array(feedbackSchema),
        }),
      },
    },
    async (request, reply) => {
      // What remains in photo are the file name and the data of the recognition picture.
      const {
        startedAt,
        finishedAt,
        feedback,
        recognitionComment: comment,
        ...photo
      } = request.body;
      // Looks for the visit whatever its status, since a repeated request meets one that is
      // already completed.
      const known = findOwnVisit(request);
      // Whoever didn't hear that it worked asks again.
      const isRepeated =
        known.status === 'COMPLETED' &&
        known.finishedAt === finishedAt &&
        isDeepStrictEqual(known.feedbacks, feedback) &&
        isSaidAlready(known.recognition, comment, photo.recognitionPhotoBase64Data);
      // A repeat stores no second photo and leaves completedAt as it was. A different startedAt
      // alone doesn't make it a new request, but another finishedAt, feedback, comment or picture
      // does.
      if (isRepeated) return reply.code(204).send();
      const visit = findOpenVisit(request);
      // The picture is read and kept before the visit gets any new value. If it is refused, the
      // error leaves the visit unchanged and still open.
      visit.recognition = {
        comment,
        photo: picture(request, photo.recognitionPhotoFileName, photo.recognitionPhotoBase64Data),
      };
      visit.feedbacks = feedback;
      // Times that weren't sent keep what the visit already had.
      visit.startedAt = startedAt ?? visit.startedAt;
      visit.finishedAt = finishedAt ?? visit.finishedAt;
      // completedAt is taken from the world's clock, while finishedAt is whatever the request
      // says.
      visit.completedAt = stampOf(request).at;
      visit.status = 'COMPLETED';
      return reply.code(204).send();
    },
  );

  app.put(
    '/v1/visits/:visitId/fail',
    {
      schema: {
        params: visitParams,
        body: z.strictObject({
          visitFailedPhotoName: z.string(),
          visitFailedPhotoBase64Data: z.string().optional(),
          visitFailedReasonComment: z.string().min(1).max(1000),
        }),
      },
    },
    async (request, reply) => {
      const { visitFailedReasonComment: comment, ...photo } = request.body;
      const known = findOwnVisit(request);
      // The comment and the picture's hash are compared, not the file name: the same picture under
      // another name is still a repeat.
      if (isSaidAlready(known.failure, comment, photo.visitFailedPhotoBase64Data)) {
        return reply.code(204).send();
      }
      const visit = findOpenVisit(request);
      // As on completion, a refused picture throws before anything on the visit has changed.
      visit.failure = {
        comment,
        photo: picture(request, photo.visitFailedPhotoName, photo.visitFailedPhotoBase64Data),
      };
      // A failed visit gets completedAt too, so only the status tells it from a completed one.
      visit.completedAt = stampOf(request).at;
      visit.status = 'FAILED';
      return reply.code(204).send();
    },
  );
}
