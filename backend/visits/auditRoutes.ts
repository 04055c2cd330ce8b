/*
 * These handlers let a coach write on a visit: choose answers, leave comments, and add, label or
 * remove photos. They get the visit from findOpenVisit, which throws for one that is unknown,
 * another coach's or closed, and placeIn throws for an item that isn't in its form. Only then do
 * they change the visit object in place; there is no separate step that saves it. Answers,
 * comments and photos are kept in records keyed by item id, so dropping an answer means clearing
 * the other two as well. Choosing, commenting and uploading also move a new visit to in progress,
 * while labelling and deleting a photo leave its status alone.
 */
import { z } from 'zod';
import { type Backend, idText, originOf, Refusal } from '../http.ts';
import { toPhotoAnswer } from './answers.ts';
import { placeIn } from './forms.ts';
import { findOpenVisit } from './held.ts';
import { readPicture, savePhoto, stampOf } from './photos.ts';
import type { Photo, Stamp, Visit } from './records.ts';
import { commentSchema, photoSchema, type Scoring, visitParams } from './schemas.ts';

const itemParams = visitParams.extend({ itemId: idText });
const photoParams = itemParams.extend({ photoId: idText });

/**
 * Applies to an item whose form sets no limit of its own.
 */
const MOST_PHOTOS = 5;

const choiceSchema = z.strictObject({
  id: z.int(),
  picklists: z.array(z.int()),
  subPicklists: z.array(z.int()),
});
type Choice = z.output<typeof choiceSchema>;

/**
 * An answer with one of these scorings excludes every other answer to the same standard; answers
 * with other scorings may be combined unless the standard itself allows just one.
 */
const standsAlone = (scoring: Scoring) => scoring === 'G' || scoring === 'NA';

/** Refuses what the form doesn't offer, or not together. */
function checkChoice(visit: Visit, { id, picklists, subPicklists }: Choice) {
  // placeIn finds answers and details too, and sets picklist for both, so an id below the level of
  // a standard is refused here.
  const { standard, picklist } = placeIn(visit, id);
  if (picklist) throw new Refusal(422, `${id} is an answer, not a standard.`);
  // Starts from what the form offers, so unknown ids simply fall out and show up as a shorter
  // list. With 12 offered and 99 not, [12, 99] gives one chosen against two asked and is refused.
  // [12, 12] is refused in the same way.
  const chosen = standard.standards.filter((answer) => picklists.includes(answer.id));
  // Only the details of the chosen answers count, so a detail can't come without its answer, and
  // an empty list of answers allows no details.
  const details = chosen.flatMap((answer) => answer.standards.map((detail) => detail.id));
  if (chosen.length < picklists.length || !subPicklists.every((one) => details.includes(one))) {
    throw new Refusal(422, `"${standard.name}" has no such answer.`);
  }
  const isAlone = standard.singlePicklistDriven || chosen.some((one) => standsAlone(one.scoring));
  if (isAlone && chosen.length > 1) {
    throw new Refusal(422, `"${standard.name}" can't have these answers together.`);
  }
}

/** What belonged to an answer goes with it. */
function choose(visit: Visit, { id, picklists, subPicklists }: Choice, stamp: Stamp) {
  // Undefined if the standard had no answer yet; then the loop has nothing to clear.
  const before = visit.answers[id];
  // Going from answer 12 with detail 13 to answer 12 alone clears the comment and photos of 13 and
  // keeps those of 12. What is attached to the standard itself stays, as its own id isn't in these
  // lists.
  for (const itemId of [...(before?.picklists ?? []), ...(before?.subPicklists ?? [])]) {
    if (picklists.includes(itemId) || subPicklists.includes(itemId)) continue;
    delete visit.comments[itemId];
    delete visit.photos[itemId];
  }
  // An empty list of answers takes the answer back: the key is removed, not kept with empty lists.
  if (picklists.length > 0) visit.answers[id] = { picklists, subPicklists, ...stamp };
  else delete visit.answers[id];
}

/**
 * Returns the very object held in the visit, not a copy: one caller writes the label on it, the
 * other finds it again by identity. placeIn goes first so that an unknown item gets its own
 * message and not the one about a lost photo.
 */
function findPhotoOf(visit: Visit, itemId: number, photoId: number): Photo {
  placeIn(visit, itemId);
  const found = visit.photos[itemId]?.find(({ id }) => id === photoId);
  if (!found) throw new Refusal(404, 'This photo is gone.');
  return found;
}

/**
 * Touches only NEW, so a draft stays a draft and a later change doesn't reset anything.
 */
function begin(visit: Visit) {
  if (visit.status === 'NEW') visit.status = 'IN_PROGRESS';
}

/** What a coach enters on the way through the restaurant. */
export function auditRoutes(app: Backend) {
  app.post(
    '/v1/visits/:visitId/standards/select',
    {
      schema: {
        params: visitParams,
        body: z.strictObject({ standards: z.array(choiceSchema).min(1) }),
      },
    },
    async (request, reply) => {
      const visit = findOpenVisit(request);
      const { standards } = request.body;
      // All of them or none: a list with one bad answer must not be half taken.
      for (const choice of standards) checkChoice(visit, choice);
      // Runs after the whole list has passed. If a standard is in the list twice, the later choice
      // replaces the earlier one.
      for (const choice of standards) choose(visit, choice, stampOf(request));
      begin(visit);
      return reply.code(204).send();
    },
  );

  app.post(
    '/v1/visits/:visitId/standards/:itemId/comments',
    { schema: { params: itemParams, body: commentSchema } },
    async (request, reply) => {
      const { params, body } = request;
      const visit = findOpenVisit(request);
      // Called only for its refusal; standards, answers and details all take comments.
      placeIn(visit, params.itemId);
      // A body without any field removes the comment.
      if (Object.keys(body).length === 0) delete visit.comments[params.itemId];
      else visit.comments[params.itemId] = { comment: body, ...stampOf(request) };
      begin(visit);
      return reply.code(204).send();
    },
  );

  app.post(
    '/v1/visits/:visitId/standards/:itemId/photos',
    {
      schema: {
        params: itemParams,
        body: z
          .array(
            z.strictObject({
              base64data: z.string(),
              fileName: z.string().min(1),
              photoLabel: z.string(),
            }),
          )
          .min(1),
        response: { 200: z.array(photoSchema) },
      },
    },
    async (request) => {
      const { params, body } = request;
      const visit = findOpenVisit(request);
      const { standard, picklist, subPicklist } = placeIn(visit, params.itemId);
      // The innermost item decides alone: a detail without a limit gets the general one, not that
      // of the answer above it.
      const { name, maxPhotoCount = MOST_PHOTOS } = subPicklist ?? picklist ?? standard;
      const present = visit.photos[params.itemId] ?? [];
      const named = (name: string) => present.find(({ fileName }) => fileName === name);
      const isNew = ({ fileName }: { fileName: string }) => !named(fileName);
      // A file name that is already present replaces its photo and takes no new room. With a limit
      // of 5 and 4 present, one known and one new file make 5 and pass; two new ones make 6 and
      // are refused.
      if (present.length + body.filter(isNew).length > maxPhotoCount) {
        throw new Refusal(422, `"${name}" takes ${maxPhotoCount} photos.`);
      }
      // All pictures are read before the first is saved, so if readPicture throws for one of them,
      // none of the request is stored.
      const uploads = body.map(({ base64data, ...upload }) => ({
        ...upload,
        picture: readPicture(upload.fileName, base64data),
      }));
      // A file that comes again stays the same photo: the first answer may have been lost.
      const saved = uploads.map((upload) => savePhoto(request, upload, named(upload.fileName)?.id));
      // Replaced photos leave their old place and come back at the end: with a and b present,
      // uploading b and c gives a, b, c, with b in its new state.
      const others = present.filter(({ id }) => !saved.some((photo) => photo.id === id));
      visit.photos[params.itemId] = [...others, ...saved];
      begin(visit);
      return saved.map((photo) => toPhotoAnswer(photo, originOf(request)));
    },
  );

  app.patch(
    '/v1/visits/:visitId/standards/:itemId/photos/:photoId/label',
    { schema: { params: photoParams, body: z.strictObject({ photoLabel: z.string() }) } },
    async (request, reply) => {
      const { itemId, photoId } = request.params;
      findPhotoOf(findOpenVisit(request), itemId, photoId).photoLabel = request.body.photoLabel;
      return reply.code(204).send();
    },
  );

  app.delete(
    '/v1/visits/:visitId/standards/:itemId/photos/:photoId',
    { schema: { params: photoParams } },
    async (request, reply) => {
      const { itemId, photoId } = request.params;
      const visit = findOpenVisit(request);
      const gone = findPhotoOf(visit, itemId, photoId);
      // Compares by identity, which works because findPhotoOf gives back the held object. After
      // the last photo an empty list remains under the item.
      visit.photos[itemId] = (visit.photos[itemId] ?? []).filter((photo) => photo !== gone);
      return reply.code(204).send();
    },
  );
}
