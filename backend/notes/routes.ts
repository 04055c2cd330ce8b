/*
 * Takes in the notes of a running shift and shows what shifts have left. Notes have no store of
 * their own: a new one becomes the value of an item in the shift's notes form, and reading turns
 * the items of live and past forms into summaries, entries or counts. Live forms come from the
 * held routines and past ones from the history; findSource gives both the same shape, so the later
 * steps needn't tell them apart. Detail and counts both go through entriesOf, which keeps them in
 * agreement.
 */
import { z } from 'zod';
import { type Backend, idText, originOf, pageOf, Refusal, searchPagingSchema } from '../http.ts';
import { fullName } from '../people/data.ts';
import { type Restaurant, restaurants, runningShift } from '../restaurants/held.ts';
import type { Shift } from '../restaurants/schemas.ts';
import { buildItem } from '../routines/build.ts';
import { SHIFT_NOTES_KEY } from '../routines/data.ts';
import { nextIdOf, noteChange, type Routine, routines, routinesOf } from '../routines/held.ts';
import { findPast, searchPast } from '../routines/history.ts';
import { itemsOf } from '../routines/rules.ts';
import type { Item, Section } from '../routines/schemas.ts';
import { text } from '../routines/templates.ts';
import { toLocalText } from '../time.ts';
import type { World } from '../worlds.ts';
import {
  countsSchema,
  createdNoteSchema,
  detailSchema,
  type Entry,
  newNoteSchema,
  type Summary,
  summarySchema,
} from './schemas.ts';

/** A routine of a shift that runs or is over, as far as its notes go. */
type Source = Pick<Routine, 'id' | 'storeId' | 'zone' | 'lead' | 'submitted' | 'submittedBy'> & {
  template: { key: string };
  shift: Pick<Shift, 'id' | 'shiftType' | 'startTimestamp' | 'endTimestamp'>;
  sections: readonly Section[];
};

/** The notes of a shift are the answers of its shift-notes form, whichever way they came in. */
const isNotes = ({ template }: Pick<Source, 'template'>) => template.key === SHIFT_NOTES_KEY;
/**
 * Held routines come first, so a form that is still in memory is used as it stands there, and the
 * history is asked only for the others.
 */
const findSource = (world: World, id: number, origin: string): Source | undefined =>
  routines(world).byId[id] ?? findPast(world, id, origin);

/**
 * Goes by the same test as toEntry does for notes, so the count in a summary matches the number of
 * NOTE entries.
 */
const writtenIn = ({ sections }: Source) => itemsOf(sections).filter(({ value }) => value);

/**
 * Attachments come first and the item's own picture last. Items without a picture give an empty
 * list.
 */
const imagesOf = ({ attachments, imageUrl }: Item) =>
  [...attachments.map((photo) => photo.imageUrl), imageUrl].flatMap((url) =>
    url ? [{ imageUrl: url }] : [],
  );

/**
 * Gives one entry or none, as a list, so that callers can flatten the result and items with
 * nothing to tell drop out.
 */
function toEntry(source: Source, item: Item): Entry[] {
  // A form that hasn't been submitted falls back to the end of its shift. The time is used only
  // for items that don't know when they were changed.
  const { shift, zone, submitted = Date.parse(shift.endTimestamp) } = source;
  const { updatedBy, correctiveActions: record } = item;
  const common = {
    images: imagesOf(item),
    createdBy: updatedBy ? `${updatedBy.firstName} ${updatedBy.lastName}` : source.submittedBy,
    created: item.updatedAt ?? toLocalText(submitted, zone),
    value: item.value ?? undefined,
    comment: item.comment,
    actions: [],
  };
  if (isNotes(source)) return item.value ? [{ ...common, type: 'NOTE' }] : [];
  const asked = { ...common, checklistItemName: item.name };
  const actions = record?.actions.filter(({ selected }) => selected).map(({ action }) => action);
  // Being out of range isn't enough: at least one action must be selected. Without one, the item
  // can still appear below as a comment. An item that meets both conditions gives a single entry,
  // with the comment of the corrective action in place of its own.
  if (item.outOfRange && actions?.length) {
    return [{ ...asked, type: 'CORRECTIVE_ACTION', actions, comment: record?.comment }];
  }
  return item.comment ? [{ ...asked, type: 'COMMENT' }] : [];
}

/** What the next shift should know: notes, and what went wrong or was remarked in the routines. */
function entriesOf(world: World, notes: Source, origin: string): Entry[] {
  const { storeId, shift } = notes;
  const past = searchPast(world, { storeIds: [storeId], name: [], status: [] });
  // A set, because a routine may turn up both among the held ones and in the history, and its
  // entries should be told once.
  const ids = new Set([
    ...Object.values(routines(world).byId)
      .filter((routine) => routine.storeId === storeId)
      .flatMap((routine) => (routine.shift.id === shift.id ? [routine.id] : [])),
    ...past.flatMap((routine) => (routine.shift.id === shift.id ? [routine.id] : [])),
  ]);
  // The notes form is put in front by hand further down; left in the set, it would be listed
  // twice.
  ids.delete(notes.id);
  const others = [...ids].flatMap((id) => findSource(world, id, origin) ?? []);
  return [notes, ...others].flatMap((source) =>
    itemsOf(source.sections).flatMap((item) => toEntry(source, item)),
  );
}

function findByShift(world: World, shiftId: number): { restaurant: Restaurant; shift: Shift } {
  // Only running shifts are looked at, so the id of a past shift ends in the 422 below just as an
  // unknown one does.
  for (const restaurant of Object.values(restaurants(world))) {
    const shift = runningShift(world, restaurant);
    if (shift?.id === shiftId) return { restaurant, shift };
  }
  throw new Refusal(422, 'This shift is over.');
}

/** Those of the running shift, if there are any, and then the past ones, newest first. */
function allNotes(world: World, storeId: number, origin: string): Source[] {
  // Submitted forms are left out here because they are looked up in the history; otherwise they
  // could appear twice.
  const live = Object.values(routines(world).byId).filter(
    (routine) => routine.storeId === storeId && isNotes(routine) && !routine.submitted,
  );
  const past = searchPast(world, { storeIds: [storeId], name: [SHIFT_NOTES_KEY], status: [] });
  // Sorted by the start of the shift, so one that began at 14:00 comes before one that began at
  // 6:00 that day. The sort works on the new array and leaves the held routines in their order.
  return [...live, ...past.flatMap(({ id }) => findSource(world, id, origin) ?? [])].sort(
    (one, other) => Date.parse(other.shift.startTimestamp) - Date.parse(one.shift.startTimestamp),
  );
}

const toSummary = (source: Source): Summary => ({
  checklistInstanceId: source.id,
  shiftId: source.shift.id,
  lead: source.lead,
  notesCount: writtenIn(source).length,
  shiftType: source.shift.shiftType,
  shiftStartTimestamp: source.shift.startTimestamp,
  shiftEndTimestamp: source.shift.endTimestamp,
  feedId: source.id,
  id: String(source.id),
});

/** What the shifts of a restaurant have left, newest first. Those without a word aren't among them. */
export const notesLeftAt = (world: World, storeId: number, origin: string) =>
  allNotes(world, storeId, origin)
    .map(toSummary)
    .filter(({ notesCount }) => notesCount > 0);

export function noteRoutes(app: Backend) {
  app.post(
    '/v1/checklists/shift-notes',
    { schema: { body: newNoteSchema, response: { 200: createdNoteSchema } } },
    async (request) => {
      const { world, person, body } = request;
      const { restaurant, shift } = findByShift(world, body.shiftId);
      const notes = routinesOf(world, restaurant, shift.id, originOf(request)).find(isNotes);
      const [section] = notes?.sections ?? [];
      if (!notes || !section) throw new Refusal(422, 'This shift takes no notes.');
      // Fills the first line that is still empty. With three lines, the first three notes take
      // those, and the fourth gets a new item at the end, with a fresh id from the world.
      let item = section.items.find(({ value }) => value === null);
      if (!item) {
        // Unlike the older form, this one has no last line.
        item = buildItem(text('Note', { photo: 'offered' }), nextIdOf(world));
        section.items.push(item);
      }
      item.value = body.value;
      noteChange(world, notes, person, item);
      return {
        checklistInstanceId: notes.id,
        checklistItemId: item.id,
        createdBy: fullName(person),
        createdAt: toLocalText(world.now(), notes.zone),
      };
    },
  );

  app.get(
    '/v1/checklists/shift-notes/summaries',
    {
      schema: {
        querystring: searchPagingSchema.extend({ storeId: idText, pageSize: idText.default(5) }),
        response: { 200: z.object({ totalElements: z.int(), items: z.array(summarySchema) }) },
      },
    },
    async (request) => {
      const { world, query } = request;
      // Forms without notes are gone before the list is cut into pages, so they take up no place
      // on one.
      return pageOf(notesLeftAt(world, query.storeId, originOf(request)), query);
    },
  );

  app.get(
    '/v1/checklists/:id/shift-notes',
    { schema: { params: z.strictObject({ id: idText }), response: { 200: detailSchema } } },
    async (request) => {
      const { world, params } = request;
      const origin = originOf(request);
      const found = findSource(world, params.id, origin);
      // The id of another kind of routine gets the same 404 as an id that doesn't exist.
      if (!found || !isNotes(found)) throw new Refusal(404, `There are no notes ${params.id}.`);
      const { shiftType, startTimestamp } = found.shift;
      return {
        shiftType,
        shiftStartTimestamp: startTimestamp,
        notes: entriesOf(world, found, origin),
      };
    },
  );

  app.get(
    '/v1/checklists/shift-notes/summary/previous',
    {
      schema: {
        querystring: z.strictObject({ currentShiftId: idText }),
        response: { 200: countsSchema, 204: z.undefined() },
      },
    },
    async (request, reply) => {
      const { world, query } = request;
      const { restaurant, shift } = findByShift(world, query.currentShiftId);
      const origin = originOf(request);
      // The list is newest first, so the first form of another shift is the one to hand over.
      const previous = allNotes(world, restaurant.site.id, origin).find(
        (source) => source.shift.id !== shift.id,
      );
      // Looks no further back: if that form has no notes, the answer is 204, even when an older
      // shift left some or the other routines hold remarks.
      if (!previous || writtenIn(previous).length === 0) return reply.code(204).send();
      const entries = entriesOf(world, previous, origin);
      const types = ['NOTE', 'CORRECTIVE_ACTION', 'COMMENT'] as const;
      return {
        checklistInstanceId: previous.id,
        notes: types.flatMap((type) => {
          // Types without entries are left out. Two notes and one comment give NOTE with 2 and
          // COMMENT with 1, in the order of the list above.
          const notesCount = entries.filter((entry) => entry.type === type).length;
          return notesCount > 0 ? [{ type, notesCount }] : [];
        }),
      };
    },
  );
}
