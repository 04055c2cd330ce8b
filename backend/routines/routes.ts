/*
 * Serves the endpoints through which an app lists routines, answers their questions, records
 * corrective actions, keeps photos and submits the result. The handlers that write first fetch the
 * routine through findOpen, so a submitted one no longer changes, and then alter its items in
 * place. Answers go through takeAnswers whether they come alone, in a list or with a submission,
 * and rules.ts judges them. The two list endpoints also write: they set hasFollowUps, which submit
 * reads later to decide which questions count.
 */
import type { FastifyRequest } from 'fastify';
import { z } from 'zod';
import { type Backend, idText, originOf, Refusal } from '../http.ts';
import { fullName, type Person } from '../people/data.ts';
import { keepPhoto, photoUrl } from '../photos/routes.ts';
import { findRestaurant } from '../restaurants/held.ts';
import type { World } from '../worlds.ts';
import {
  findItem,
  findRoutine,
  nextIdOf,
  noteChange,
  type Routine,
  routinesOf,
  statusOf,
  toAnswer,
} from './held.ts';
import { isAsked, itemsOf, missingOf, reviewFollowUps, setValue } from './rules.ts';
import {
  attachmentSchema,
  type Item,
  type ItemAnswer,
  itemAnswerSchema,
  routineSchema,
  statusSchema,
} from './schemas.ts';

/**
 * Counts only the attachments of a question. The photo sent with an answer and the one of a
 * corrective action are held elsewhere and don't use up this number.
 */
const MOST_PHOTOS = 5;

const listAnswer = { 200: z.object({ checklists: z.array(routineSchema) }) };
const routineParams = z.strictObject({ id: idText });
const itemParams = z.strictObject({ id: idText, itemId: idText });
const actionParams = itemParams.extend({ actionId: idText });

/** Several of a list, separated by commas, in one query value. */
const statusList = z
  .string()
  .transform((text) => text.split(','))
  .pipe(z.array(statusSchema));

const listRoutines = (request: FastifyRequest, asked: { storeId: number; shiftId: number }) => {
  const restaurant = findRestaurant(request.world, asked.storeId);
  return routinesOf(request.world, restaurant, asked.shiftId, originOf(request));
};

/**
 * The gate before a write: it answers 422 once a moment of submission is set, so handlers call it
 * before they touch an item.
 */
function findOpen(world: World, id: number): Routine {
  const routine = findRoutine(world, id);
  if (routine.submitted !== undefined) {
    throw new Refusal(422, `"${routine.template.name}" was submitted before.`);
  }
  return routine;
}

/**
 * Keeps the record, its id and its choices, and resets only what a person entered. A question that
 * is still out of range therefore lacks a corrective action again when missingOf looks at it.
 */
function withdrawActions({ correctiveActions: record }: Item) {
  if (!record) return;
  for (const action of record.actions) action.selected = false;
  delete record.comment;
  delete record.imageUrl;
}

/**
 * Writes one answer into its question. It may throw after earlier answers of the same list were
 * written, so call it through takeAnswers, which can put them back.
 */
function takeAnswer(request: FastifyRequest, routine: Routine, answer: ItemAnswer) {
  const item = findItem(routine, answer.id);
  if (item.type.name !== answer.type) {
    throw new Refusal(400, `"${item.name}" is a ${item.type.name}, not a ${answer.type}.`);
  }
  // An absent value and an empty one both clear the answer. The comparison is strict so that 0
  // stays an answer: it is kept as "0", where a test for falsy values would have dropped it.
  const value = answer.value === undefined || answer.value === '' ? null : answer.value;
  setValue(item, value, answer.notAvailable ?? false);
  // Must follow setValue, because the follow-ups are judged by the value just written. It gets the
  // items of the whole routine, since a follow-up may sit in another section or group.
  reviewFollowUps(item, itemsOf(routine.sections));
  // Left out, the comment stays as it was; sent as null, it is removed.
  if (answer.comment !== undefined) item.comment = answer.comment ?? undefined;
  // One that an earlier answer had says nothing of this one.
  item.inputSource = answer.inputSource ?? undefined;
  // An answer that doesn't speak of a photo leaves the earlier one alone. One that names PHOTO but
  // brings no image removes it.
  if (!answer.contentType.includes('PHOTO')) return;

  delete item.imageId;
  delete item.imageUrl;
  delete item.imageThumbnail;
  if (answer.imageBase64) {
    // A fresh id for each photo gives it an address of its own. The thumbnail is the same picture
    // at the same address.
    item.imageId = nextIdOf(request.world)();
    keepPhoto(request.world, item.imageId, answer.imageBase64);
    item.imageUrl = photoUrl(originOf(request), item.imageId);
    item.imageThumbnail = item.imageUrl;
  }
}

/** All of them or none: a list with one bad answer must not be half taken. */
function takeAnswers(request: FastifyRequest, routine: Routine, answers: readonly ItemAnswer[]) {
  // Has to be a deep copy, because takeAnswer changes the items in place. After a failure the
  // routine holds the copy, so an item looked up before the call no longer belongs to it.
  const before = structuredClone(routine.sections);
  try {
    for (const answer of answers) takeAnswer(request, routine, answer);
  } catch (error) {
    routine.sections = before;
    throw error;
  }
  // Changes are noted only once the whole list has been accepted, so a refused list leaves no
  // note. If a list names a question twice, the later answer stands.
  for (const { id } of answers) {
    noteChange(request.world, routine, request.person, findItem(routine, id));
  }
}

function submit(routine: Routine, person: Person, moment: number) {
  // With follow-ups, a snoozed question or a follow-up that isn't fulfilled doesn't count. Without
  // them, all follow-ups are left out, and a snooze excuses nothing.
  const missing = itemsOf(routine.sections)
    .filter((item) => (routine.hasFollowUps ? isAsked(item) : !item.dependency))
    .flatMap((item) => {
      const what = missingOf(item);
      return what ? [`"${item.name}" lacks ${what}`] : [];
    });
  // Names three questions at most, to keep the message short. Nothing of the submission has been
  // written at this point.
  if (missing.length > 0) throw new Refusal(422, `${missing.slice(0, 3).join('; ')}.`);
  routine.submitted = moment;
  routine.submittedBy = fullName(person);
  // A lead who is already set stays; otherwise the person who submits becomes the lead.
  routine.lead ??= routine.submittedBy;
}

export function routineRoutes(app: Backend) {
  app.get(
    '/checklists',
    {
      schema: {
        querystring: z.strictObject({ storeId: idText, shiftId: idText }),
        response: listAnswer,
      },
    },
    async (request) => {
      const { world, query } = request;
      const open = listRoutines(request, query).filter(({ submitted }) => submitted === undefined);
      // Remembered on the routine itself: a submission after this list is judged without
      // follow-ups, until the newer list is read.
      for (const routine of open) routine.hasFollowUps = false;
      return { checklists: open.map((routine) => toAnswer(routine, world.now())) };
    },
  );

  app.get(
    '/v2/checklists',
    {
      schema: {
        querystring: z.strictObject({
          storeId: idText,
          shiftId: idText,
          type: z.enum(['MANDATORY_ROUTINE', 'SUCCESS_ROUTINE']),
          status: statusList,
        }),
        response: listAnswer,
      },
    },
    async (request) => {
      const { world, query } = request;
      // One moment for the whole request, so that status, snoozes and answers agree with each
      // other.
      const now = world.now();
      // Having no due time must match having asked for success routines. A routine with a due time
      // gives false on the left, and MANDATORY_ROUTINE gives false on the right, so it is kept.
      const asked = listRoutines(request, query).filter(
        (routine) =>
          (routine.due === undefined) === (query.type === 'SUCCESS_ROUTINE') &&
          query.status.includes(statusOf(routine, now)),
      );
      for (const routine of asked) {
        routine.hasFollowUps = true;
        for (const item of itemsOf(routine.sections)) {
          // A snooze that ends exactly now is over. It has to be deleted, because isAsked looks
          // only at whether a snooze is there and not at its end.
          if (item.snooze && Date.parse(item.snooze.expiredAt) <= now) delete item.snooze;
        }
      }
      return { checklists: asked.map((routine) => toAnswer(routine, now)) };
    },
  );

  app.put(
    '/checklists/:id/items/:itemId',
    { schema: { params: itemParams, body: itemAnswerSchema } },
    async (request, reply) => {
      const { world, params, body } = request;
      if (params.itemId !== body.id) throw new Refusal(400, 'The path names another question.');
      // Sent as a list of one, so a single answer is put back on failure and noted just like
      // several.
      takeAnswers(request, findOpen(world, params.id), [body]);
      return reply.code(204).send();
    },
  );

  app.put(
    '/checklists/:id/items',
    { schema: { params: routineParams, body: z.array(itemAnswerSchema) } },
    async (request, reply) => {
      takeAnswers(request, findOpen(request.world, request.params.id), request.body);
      return reply.code(204).send();
    },
  );

  app.put(
    '/checklists/:id/items/:itemId/corrective-actions/:actionId',
    {
      schema: {
        params: actionParams,
        body: z.strictObject({
          comment: z.string().max(512).nullish(),
          actions: z.array(
            z.strictObject({ actionId: z.int(), action: z.string(), selected: z.boolean() }),
          ),
          base64image: z.string(),
          outOfRange: z.literal(true),
        }),
      },
    },
    async (request, reply) => {
      const { world, params, body, person } = request;
      const routine = findOpen(world, params.id);
      const item = findItem(routine, params.itemId);
      const record = item.correctiveActions;
      // Covers two cases at once: a question without a record gives undefined here, which differs
      // from the id in the path just as a wrong id does.
      if (record?.id !== params.actionId) {
        throw new Refusal(404, `"${item.name}" has no corrective actions ${params.actionId}.`);
      }
      for (const action of record.actions) {
        // The request replaces the whole selection: an action it leaves out becomes unselected,
        // and an id the record doesn't have is ignored.
        action.selected = body.actions.some(
          ({ actionId, selected }) => selected && actionId === action.actionId,
        );
      }
      record.comment = body.comment ?? undefined;
      // The earlier photo goes even when no new one is sent, as an empty base64image means none.
      delete record.imageUrl;
      if (body.base64image) {
        // Another photo, another address: apps keep what they have loaded.
        const photoId = nextIdOf(world)();
        keepPhoto(world, photoId, body.base64image);
        record.imageUrl = photoUrl(originOf(request), photoId);
      }
      noteChange(world, routine, person, item);
      return reply.code(204).send();
    },
  );

  app.put(
    '/checklists/:id/items/:itemId/corrective-actions/:actionId/clear',
    { schema: { params: actionParams } },
    async ({ world, params, person }, reply) => {
      const routine = findOpen(world, params.id);
      const item = findItem(routine, params.itemId);
      withdrawActions(item);
      noteChange(world, routine, person, item);
      return reply.code(204).send();
    },
  );

  app.patch(
    '/v2/checklists/:id',
    {
      schema: {
        params: routineParams,
        body: z.strictObject({
          status: z.literal('COMPLETED'),
          location: z
            .strictObject({ latitude: z.number().optional(), longitude: z.number().optional() })
            .optional(),
          items: z.array(itemAnswerSchema).optional(),
          submitTimestamp: z.iso.datetime({ offset: true }).optional(),
        }),
      },
    },
    async (request, reply) => {
      const { world, params, body, person } = request;
      const routine = findOpen(world, params.id);
      // Answers come first, so that submit judges the questions with them. If submit then refuses,
      // the answers taken here remain.
      takeAnswers(request, routine, body.items ?? []);
      routine.location = body.location;
      // Without a timestamp, parsing the empty text gives NaN, which is falsy, so the world's
      // clock is used.
      submit(routine, person, Date.parse(body.submitTimestamp ?? '') || world.now());
      return reply.code(204).send();
    },
  );

  app.post(
    '/checklists/:id/items/:itemId/attachments',
    {
      schema: {
        params: itemParams,
        body: z.array(z.strictObject({ imageBase64: z.string().min(1) })).min(1),
        response: { 200: z.array(attachmentSchema) },
      },
    },
    async (request) => {
      const { world, params, body, person } = request;
      const routine = findOpen(world, params.id);
      const item = findItem(routine, params.itemId);
      // Checked before any photo is kept, so a request is taken whole or not at all: 3 held and 3
      // sent make 6, and none of the new ones is added.
      if (item.attachments.length + body.length > MOST_PHOTOS) {
        throw new Refusal(422, `A question takes ${MOST_PHOTOS} photos.`);
      }
      const added = body.map(({ imageBase64 }) => {
        const id = nextIdOf(world)();
        keepPhoto(world, id, imageBase64);
        const imageUrl = photoUrl(originOf(request), id);
        return { id, imageUrl, imageThumbnail: imageUrl };
      });
      // New photos go to the front. This is the list missingOf looks at when a question requires a
      // photo.
      item.attachments = [...added, ...item.attachments];
      noteChange(world, routine, person, item);
      return added;
    },
  );

  app.delete(
    '/checklists/:id/items/:itemId/attachments/:attachmentId',
    { schema: { params: itemParams.extend({ attachmentId: idText }) } },
    async ({ world, params, person }, reply) => {
      const routine = findOpen(world, params.id);
      const item = findItem(routine, params.itemId);
      const others = item.attachments.filter(({ id }) => id !== params.attachmentId);
      // An unchanged length means that no attachment had this id.
      if (others.length === item.attachments.length) throw new Refusal(404, 'This photo is gone.');
      item.attachments = others;
      noteChange(world, routine, person, item);
      return reply.code(204).send();
    },
  );
}
