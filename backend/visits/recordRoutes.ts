import { isDeepStrictEqual } from 'node:util';
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, originOf, Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import type { World } from '../worlds.ts';
import { toVisitAnswer } from './answers.ts';
import { findOpenVisit, findOwnVisit, isOver, isOwn, levelOf, visits } from './held.ts';
import { nextId } from './ids.ts';
import { hashOf, readPicture, savePhoto, stampOf } from './photos.ts';
import { copyNotApplicable, previousOf } from './previous.ts';
import type { Photo, Visit, VisitHead } from './records.ts';
import {
  daypartSchema,
  dutySchema,
  feedbackSchema,
  formSchema,
  natureSchema,
  visitParams,
  visitSchema,
} from './schemas.ts';
import { toVisitor } from './seeds.ts';
import { SMART_VISIT, visitTypes } from './types.ts';

const MOST_ACTIVE_VISITS = 5;

const common = {
  visitTypeId: z.int(),
  visitTypeName: z.string(),
  copyNA: z.boolean(),
  testVisit: z.boolean(),
};
const storeVisitSchema = z.strictObject({
  ...common,
  visitLevel: z.literal('STORE'),
  storeId: z.int(),
  corvelNumber: z.string(),
  type: natureSchema,
  daypart: daypartSchema,
  ...dutySchema,
});
const countryVisitSchema = z.strictObject({
  ...common,
  visitLevel: z.literal('COUNTRY'),
  countryIsoCode: z.string().length(3),
  aisOrganizationId: z.coerce.number().int().optional(),
  organizationName: z.string().optional(),
});
const newVisitSchema = z.discriminatedUnion('visitLevel', [storeVisitSchema, countryVisitSchema]);
type NewVisit = z.output<typeof newVisitSchema>;

function toHead(world: World, person: Person, asked: NewVisit): VisitHead {
  const type = visitTypes.find(
    ({ id, name }) => id === asked.visitTypeId && name === asked.visitTypeName,
  );
  if (!type || type.isRetired || type.level !== asked.visitLevel) {
    throw new Refusal(422, 'This kind of visit has changed. Choose it again.');
  }
  const visit = {
    id: nextId(world, 'visit'),
    visitTypeName: type.name,
    visitor: toVisitor(person),
    status: type.name === SMART_VISIT ? ('DRAFT' as const) : ('NEW' as const),
    testVisit: asked.testVisit,
    createdAt: new Date(world.now()).toISOString(),
  };
  if (asked.visitLevel === 'COUNTRY') {
    const { countryIsoCode, aisOrganizationId } = asked;
    const { countryVisitAccessBrands } = person.profile;
    const brand = type.brands.find((one) => countryVisitAccessBrands.includes(one));
    if (!brand) throw new Refusal(403, 'Visits of countries aren’t open to this person.');
    return { ...visit, brand, countryIsoCode, aisOrganizationId };
  }
  const { storeId, daypart, mod, modMissedReason } = asked;
  const { brand, country } = findRestaurant(world, storeId).site;
  return {
    ...visit,
    brand,
    storeId,
    countryIsoCode: country,
    type: asked.type,
    daypart,
    mod,
    modMissedReason,
  };
}

const picture = (
  request: FastifyRequest,
  fileName = 'photo',
  base64?: string,
): Photo | undefined =>
  base64 ? savePhoto(request, { fileName, picture: readPicture(fileName, base64) }) : undefined;

/** Begins a visit, unless it is of a kind that has changed or the coach has enough of them open. */
export function createVisit({ world, person }: { world: World; person: Person }, asked: NewVisit) {
  const active = Object.values(visits(world)).filter(
    (visit) => isOwn(visit, person) && !isOver(visit),
  );
  if (active.length >= MOST_ACTIVE_VISITS) {
    throw new Refusal(409, `There are ${active.length} active visits already.`);
  }
  const head = toHead(world, person, asked);
  const before = asked.copyNA ? previousOf(world, person, head) : undefined;
  const stamp = { by: person.userName, at: head.createdAt };
  const answers = before ? copyNotApplicable(before, head, stamp) : {};
  const visit: Visit = { ...head, answers, comments: {}, photos: {} };
  visits(world)[visit.id] = visit;
  return visit;
}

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
      if (levelOf(visit) === 'COUNTRY' && Object.keys(body).some((key) => key !== 'testVisit')) {
        throw new Refusal(422, 'Of a country’s visit only the test mark can be changed.');
      }
      // Either somebody was on duty, or there is a reason why nobody is named.
      if (body.mod) delete visit.modMissedReason;
      if (body.modMissedReason) delete visit.mod;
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
      const {
        startedAt,
        finishedAt,
        feedback,
        recognitionComment: comment,
        ...photo
      } = request.body;
      const known = findOwnVisit(request);
      // Whoever didn't hear that it worked asks again.
      const isRepeated =
        known.status === 'COMPLETED' &&
        known.finishedAt === finishedAt &&
        isDeepStrictEqual(known.feedbacks, feedback) &&
        isSaidAlready(known.recognition, comment, photo.recognitionPhotoBase64Data);
      if (isRepeated) return reply.code(204).send();
      const visit = findOpenVisit(request);
      visit.recognition = {
        comment,
        photo: picture(request, photo.recognitionPhotoFileName, photo.recognitionPhotoBase64Data),
      };
      visit.feedbacks = feedback;
      visit.startedAt = startedAt ?? visit.startedAt;
      visit.finishedAt = finishedAt ?? visit.finishedAt;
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
      if (isSaidAlready(known.failure, comment, photo.visitFailedPhotoBase64Data)) {
        return reply.code(204).send();
      }
      const visit = findOpenVisit(request);
      visit.failure = {
        comment,
        photo: picture(request, photo.visitFailedPhotoName, photo.visitFailedPhotoBase64Data),
      };
      visit.completedAt = stampOf(request).at;
      visit.status = 'FAILED';
      return reply.code(204).send();
    },
  );
}
