/*
 * Holds the routines that are open or were submitted in a world, and works out what is shown of
 * them. Asking for a restaurant's routines is also what creates them: routinesOf opens those of
 * the running shift, hands in old notes and replaces submitted forms before it answers. The
 * routines, and the counter that numbers them and their questions, are one shared state per world,
 * changed in place. Status isn't stored but worked out from the due and submitted moments and the
 * answers, and toAnswer turns moments into local text.
 */
import { Refusal } from '../http.ts';
import { fullName, type Person } from '../people/data.ts';
import { randomFrom } from '../random.ts';
import { FIRST_FRANCHISE_ID } from '../restaurants/data.ts';
import { type Restaurant, runningShift } from '../restaurants/held.ts';
import type { Shift } from '../restaurants/schemas.ts';
import { DAY, HOUR, MINUTE, toLocalText } from '../time.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { buildSections } from './build.ts';
import { forms, inventory, SHIFT_NOTES_KEY, shiftRoutines } from './data.ts';
import { fillIn } from './fill.ts';
import { itemsOf } from './rules.ts';
import type { Item, RoutineAnswer, Section, Status } from './schemas.ts';
import type { Template } from './templates.ts';

/** Whose change it was, and what the record says of the question since. */
export type Change = { at: number; by: string; item: Item };

export type Routine = {
  id: number;
  template: Template;
  storeId: number;
  zone: string;
  /** The shift that it was opened in. */
  shift: Pick<Shift, 'id' | 'shiftType' | 'startTimestamp' | 'endTimestamp'>;
  /** Moments in milliseconds. Forms that are filled in when needed aren't due. */
  due?: number;
  /**
   * Undefined for as long as the routine is open. Several steps here rely on that to tell open
   * from handed in.
   */
  submitted?: number;
  /**
   * When the same form was handed in before this one was opened.
   */
  lastSubmitted?: number;
  lead?: string;
  submittedBy?: string;
  location?: { latitude?: number; longitude?: number };
  /** The older lists have no follow-up questions, so a submission can't answer them. */
  hasFollowUps: boolean;
  sections: Section[];
  /** Oldest first. */
  changes: Change[];
};

/**
 * Keys are whole numbers, which JavaScript lists in ascending order, so Object.values gives the
 * routines in the order they were opened.
 */
export const routines = heldInWorld(() => {
  const byId: Record<number, Routine> = {};
  return { lastId: 1000, byId };
});

/**
 * Routines and their questions draw from the same counter, so no two of them share an id within a
 * world. The first id is 1001.
 */
export const nextIdOf = (world: World) => () => {
  const held = routines(world);
  held.lastId += 1;
  return held.lastId;
};

/**
 * Only null counts as no value. A question marked as not available, or one with just a photo, also
 * makes the routine started.
 */
const isStarted = ({ sections }: Routine) =>
  itemsOf(sections).some(
    ({ value, notAvailable, attachments }) =>
      value !== null || notAvailable || attachments.length > 0,
  );

export function statusOf(routine: Routine, now: number): Status {
  // Without a due moment the limit is infinite, so a form is never overdue. Handing in exactly on
  // the due moment still counts as completed.
  const { due = Number.POSITIVE_INFINITY, submitted } = routine;
  if (submitted !== undefined) return submitted > due ? 'OVERDUE' : 'COMPLETED';
  if (now > due) return 'OVERDUE';
  return isStarted(routine) ? 'IN_PROGRESS' : 'NOT_STARTED';
}

function openRoutine(
  world: World,
  restaurant: Restaurant,
  shift: Shift,
  template: Template,
): Routine {
  const { site, zone } = restaurant;
  const nextId = nextIdOf(world);
  const start = Date.parse(shift.startTimestamp);
  const end = Date.parse(shift.endTimestamp);
  const { due } = template;
  const routine: Routine = {
    id: nextId(),
    // A copy, since what is held can be changed, and the template serves all worlds.
    template: structuredClone(template),
    storeId: site.id,
    zone,
    shift,
    due: due === undefined ? undefined : (due < 0 ? end : start) + due * MINUTE,
    lead: shift.assignee,
    hasFollowUps: true,
    sections: buildSections(template, nextId, {
      untilNextShift: toLocalText(end, zone),
      untilNextRoutine: toLocalText(start + DAY, zone),
      untilDate: toLocalText(start + 8 * DAY, zone),
    }),
    changes: [],
  };
  routines(world).byId[routine.id] = routine;
  return routine;
}

/** In a fresh world the running shift is under way: one routine is done, the next one begun. */
function bringForward(world: World, opened: readonly Routine[], origin: string) {
  const [first, second] = opened;
  // Nothing is brought forward until the first routine is due, since its submission is set 12
  // minutes before that and would otherwise lie in the future.
  if (!first?.due || !second || world.now() < first.due) return;
  // Seeded by the restaurant, and used for both routines in turn, so the second one's answers
  // depend on how many draws the first one took.
  const random = randomFrom(first.storeId);
  fillIn(first.sections, random, origin);
  first.submitted = first.due - 12 * MINUTE;
  first.submittedBy = first.lead ?? 'Sam Whitfield';
  fillIn(second.sections, random, origin, 0.4);
}

function openShift(world: World, restaurant: Restaurant, shift: Shift, origin: string) {
  const { site } = restaurant;
  const templates = site.id >= FIRST_FRANCHISE_ID ? [...shiftRoutines, inventory] : shiftRoutines;
  // A template that names no shifts belongs to all of them. The order of the templates matters,
  // because bringForward takes the first two opened.
  const opened = templates
    .filter(({ shifts }) => shifts?.includes(shift.shiftType) ?? true)
    .map((template) => openRoutine(world, restaurant, shift, template));
  // Only a shift that began before the world did gets answers made up. Shifts that start later
  // open blank, for the people of the world to fill in.
  const wasRunning = Date.parse(shift.startTimestamp) < world.bornAt;
  if (wasRunning) bringForward(world, opened, origin);
}

const all = (world: World) => Object.values(routines(world).byId);

/** Each shift has notes of its own: those of one that is over are handed in by themselves. */
function closeNotes(ofStore: readonly Routine[], shift: Shift) {
  for (const routine of ofStore) {
    if (routine.template.key !== SHIFT_NOTES_KEY || routine.shift.id === shift.id) continue;
    // Both assignments keep what is there, so notes that somebody handed in keep their own time
    // and name, and repeating this on later calls changes nothing.
    routine.submitted ??= Date.parse(routine.shift.endTimestamp);
    routine.submittedBy ??= routine.lead;
  }
}

/** The shift's routines, and the forms that the restaurant can fill in at any time. */
export function routinesOf(
  world: World,
  restaurant: Restaurant,
  shiftId: number,
  origin: string,
): Routine[] {
  const shift = runningShift(world, restaurant);
  // A function and not a list, because routines are opened between its uses and each use must see
  // them.
  const ofStore = () => all(world).filter(({ storeId }) => storeId === restaurant.site.id);
  // One routine with a due moment shows that this shift was opened already, so asking again
  // doesn't open it twice. Forms don't count, as they can stay open across shifts.
  if (shift && !ofStore().some((routine) => routine.due && routine.shift.id === shift.id)) {
    openShift(world, restaurant, shift, origin);
  }
  // This comes before the forms are looked at: notes of an earlier shift that were still open
  // would count as an open form and keep new ones from being opened.
  if (shift) closeNotes(ofStore(), shift);
  for (const template of shift ? forms : []) {
    const isOpen = ofStore().some(
      (routine) => routine.template.key === template.key && routine.submitted === undefined,
    );
    if (!isOpen && shift) {
      const opened = openRoutine(world, restaurant, shift, template);
      const earlier = ofStore().filter(
        ({ submitted, template: { key } }) => submitted && key === template.key,
      );
      // Opening order makes the last match the one opened most recently. The form just opened
      // isn't among them, having no submission yet.
      opened.lastSubmitted = earlier.at(-1)?.submitted ?? seededSubmission(world, template);
    }
  }
  // Routines with a due moment are shown for the shift asked for, even when handed in. Forms
  // ignore the shift and disappear once submitted.
  return ofStore().filter((routine) =>
    routine.due ? routine.shift.id === shiftId : routine.submitted === undefined,
  );
}

/** When a form was last filled in before the world began. One never was. */
const seededSubmission = ({ bornAt }: World, { group }: Template) =>
  group === 'AS_REQUIRED'
    ? bornAt - 5 * HOUR
    : group === 'WEEKLY'
      ? bornAt - 6 * DAY
      : group === 'MONTHLY'
        ? bornAt - 24 * DAY
        : undefined;

export function findRoutine(world: World, id: number): Routine {
  const found = routines(world).byId[id];
  if (!found) throw new Refusal(404, `There is no routine ${id}.`);
  return found;
}

export function findItem(routine: Routine, itemId: number): Item {
  const found = itemsOf(routine.sections).find(({ id }) => id === itemId);
  if (!found)
    throw new Refusal(404, `The routine "${routine.template.name}" has no question ${itemId}.`);
  return found;
}

export function noteChange(world: World, routine: Routine, person: Person, item: Item) {
  if (routine.template.key === SHIFT_NOTES_KEY) {
    const { firstName, lastName } = person.profile;
    item.updatedBy = { firstName, lastName };
    item.updatedAt = toLocalText(world.now(), routine.zone);
  }
  // The copy is taken after the name and time are set, so it includes them, and later answers to
  // the same question leave it as it was.
  routine.changes.push({ at: world.now(), by: fullName(person), item: structuredClone(item) });
}

/**
 * Leaves out questions that depend on another, and takes the fields about dependents and snoozing
 * off the rest. It builds new sections, so the held routine keeps its follow-ups.
 */
export const withoutFollowUps = (sections: readonly Section[]): Section[] => {
  const plain = (items: readonly Item[]) =>
    items
      .filter(({ dependency }) => !dependency)
      .map(({ dependents, snooze, snoozeOptions, ...item }) => item);
  return sections.map((section) => ({
    ...section,
    items: plain(section.items),
    groups: section.groups.map((group) => ({ ...group, items: plain(group.items) })),
  }));
};

export function toAnswer(routine: Routine, now: number): RoutineAnswer {
  const { id, template, zone, due, submitted, lastSubmitted } = routine;
  const localText = (moment?: number) =>
    moment === undefined ? undefined : toLocalText(moment, zone);
  return {
    id,
    name: template.name,
    category: template.category,
    qualifier: template.qualifier,
    description: template.description,
    details: template.details,
    checklistGroup: template.group,
    recurring: template.group ? true : undefined,
    status: statusOf(routine, now),
    dueDate: localText(due),
    submitTimestamp: localText(submitted),
    lastSubmittedDate: localText(lastSubmitted),
    sections: routine.hasFollowUps ? routine.sections : withoutFollowUps(routine.sections),
  };
}
