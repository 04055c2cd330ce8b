/*
 * Makes up a restaurant's past and joins it with what ended in the running world. Nothing of the
 * made-up past needs storing, because ids and random seeds follow from the restaurant and the day,
 * so the same routine comes out alike each time. searchPast gathers live, recent and older
 * routines without answers, and findPast works back from an id to the day and adds the answers.
 * The order of templates and of random draws is therefore part of the result: changing either
 * changes past routines and can move their ids.
 */
import { leaveNotes } from '../notes/past.ts';
import { pick, type Random, randomFrom } from '../random.ts';
import { FIRST_FRANCHISE_ID, type Site } from '../restaurants/data.ts';
import { findRestaurant, type Restaurant } from '../restaurants/held.ts';
import { shiftsOfDate } from '../restaurants/hours.ts';
import type { Shift } from '../restaurants/schemas.ts';
import { DAY, MINUTE, nextDate, toLocalDate, toLocalText } from '../time.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { buildSections } from './build.ts';
import { forms, SHIFT_NOTES_KEY, shiftRoutines } from './data.ts';
import { fillIn } from './fill.ts';
import { type Routine, routines, statusOf } from './held.ts';
import type { PastRoutineAnswer, Section, Status } from './schemas.ts';
import type { Template } from './templates.ts';

/** So far a history goes back where no days are named, … */
const DAYS_BACK = 28;
/** … and where they are. */
const DAYS_KNOWN = 366;
/** A past routine's id tells its restaurant and its day: so many ids belong to each. */
const IDS_OF_DAY = 50;
/**
 * Restaurant 12, 3 days back, third routine: 12 * 20000 + 3 * 50 + 2 = 240152. The 366 known days
 * take up 18300 ids and so fit, but a day must stay within 50 routines or its ids run into those
 * of the next.
 */
const IDS_EACH = 20_000;
/**
 * Picked by remainder, so a change in order or length gives past shifts other names.
 */
export const leads = [
  'Amara Osei',
  'Callum Reid',
  'Sofia Marchetti',
  'Jakub Nowak',
  'Leila Haddad',
];

/** A routine that was over before the world began, or has ended in it. */
export type PastRoutine = Omit<Routine, 'sections' | 'hasFollowUps' | 'location' | 'changes'> & {
  /**
   * Decided once when the record is made, unlike a live routine's status, which changes with time.
   */
  status: Status;
  /** How long filling it in took. */
  seconds: number;
};

/** Restaurants of large areas differ, and each has a shift and a routine that it struggles with. */
function endOf(luck: number, { id, area }: Site, { shiftType }: Shift, template: Template): Status {
  let missed = 0.07;
  if (area) {
    const random = randomFrom(id);
    // The sixth power keeps most restaurants close to 0.01 and lets a few come near 0.06.
    missed = 0.01 + 0.05 * random() ** 6;
    if (shiftType === pick(['DAY', 'EVENING', 'OVERNIGHT'], random)) missed *= 3;
    // Compares the objects themselves, so it must be given a template from the shared list. A copy
    // would never match. With both weak spots the rate is nine times as high.
    if (template === pick(shiftRoutines, random)) missed *= 3;
  }
  // The top of the range is missed, and the 0.11 below it is late. At a rate of 0.07, luck above
  // 0.93 isn't submitted, above 0.82 is overdue, and the rest is completed.
  if (luck > 1 - missed) return 'NOT_SUBMITTED';
  return luck > 0.89 - missed ? 'OVERDUE' : 'COMPLETED';
}

function makePast(
  id: number,
  restaurant: Restaurant,
  shift: Shift,
  template: Template,
): PastRoutine {
  const random = randomFrom(id);
  const start = Date.parse(shift.startTimestamp);
  const end = Date.parse(shift.endTimestamp);
  const due = template.due && (template.due < 0 ? end : start) + template.due * MINUTE;
  const status = due ? endOf(random(), restaurant.site, shift, template) : 'COMPLETED';
  const minutes = 3 + Math.floor(random() * 40);
  // Depends only on shift and restaurant, so the routines of one shift share a lead.
  const lead = leads[(shift.id + restaurant.site.id) % leads.length];
  const isSubmitted = status !== 'NOT_SUBMITTED';
  // With a due moment it is 3 to 42 minutes late or early, in keeping with the status. A form
  // falls between 20 and 90 percent of the way through the shift.
  const submitted = due
    ? due + (status === 'OVERDUE' ? minutes : -minutes) * MINUTE
    : start + (end - start) * (0.2 + 0.7 * random());
  return {
    id,
    template,
    storeId: restaurant.site.id,
    zone: restaurant.zone,
    shift,
    due,
    status,
    lead,
    submitted: isSubmitted ? submitted : undefined,
    submittedBy: isSubmitted ? leads[(id + minutes) % leads.length] : undefined,
    seconds: 150 + Math.floor(random() * 2000),
  };
}

/** Forms come up now and then; notes belong to every shift. */
const formsOf = (random: Random) =>
  forms.filter(({ key }) => key === SHIFT_NOTES_KEY || random() < 0.08);

/** The routines of one day, counted from the one on which the world began. */
function pastOfDay(world: World, restaurant: Restaurant, daysBack: number): PastRoutine[] {
  const { site, zone, schedule } = restaurant;
  if (!schedule || site.id >= FIRST_FRANCHISE_ID) return [];
  const date = nextDate(toLocalDate(world.bornAt, zone), -daysBack);
  const firstId = site.id * IDS_EACH + daysBack * IDS_OF_DAY;
  const random = randomFrom(firstId);
  return shiftsOfDate({ storeId: site.id, zone, schedule }, date)
    .filter(({ endTimestamp }) => Date.parse(endTimestamp) <= world.bornAt)
    .flatMap((shift) => {
      const asked = shiftRoutines.filter(
        ({ shifts: only }) => only?.includes(shift.shiftType) ?? true,
      );
      return [...asked, ...formsOf(random)].map((template) => ({ shift, template }));
    })
    .map(({ shift, template }, index) => makePast(firstId + index, restaurant, shift, template));
}

/**
 * Counts down, without the first and with the last: 28 and 31 give 31, 30, 29. It is empty when
 * the last isn't beyond the first.
 */
const daysUpTo = (first: number, last: number) =>
  Array.from({ length: Math.max(0, last - first) }, (_, index) => last - index);

const seeded = heldInWorld(() => new Map<number, PastRoutine[]>());

/** The last weeks, which are asked for again and again. */
function seededOf(world: World, storeId: number): PastRoutine[] {
  const known = seeded(world).get(storeId);
  if (known) return known;
  const restaurant = findRestaurant(world, storeId);
  // Starting from -1 includes day 0, the day on which the world began.
  const made = daysUpTo(-1, DAYS_BACK).flatMap((day) => pastOfDay(world, restaurant, day));
  seeded(world).set(storeId, made);
  return made;
}

/** What was before those weeks, from a day on. */
function olderOf(world: World, storeId: number, { dateFrom, dateTo }: Search): PastRoutine[] {
  const restaurant = findRestaurant(world, storeId);
  const today = Date.parse(toLocalDate(world.bornAt, restaurant.zone));
  const daysBackOf = (date: string) => Math.round((today - Date.parse(date)) / DAY);
  const first = dateFrom ? Math.min(DAYS_KNOWN, daysBackOf(dateFrom)) : 0;
  // Never reaches into the recent weeks, which seededOf supplies, so no routine is found twice. If
  // dateTo is 40 days back, this is 39 and day 40 is the latest one made.
  const last = dateTo ? Math.max(DAYS_BACK, daysBackOf(dateTo) - 1) : DAYS_BACK;
  return daysUpTo(last, first).flatMap((day) => pastOfDay(world, restaurant, day));
}

/** What this world's people submitted, and what they let pass. */
function endedOf(world: World, storeId: number): PastRoutine[] {
  const now = world.now();
  return Object.values(routines(world).byId).flatMap((routine): PastRoutine[] => {
    const { sections, hasFollowUps, location, changes, ...rest } = routine;
    // A routine counts as missed only when its shift is over, not as soon as it is due. Forms
    // without a due moment can't be missed.
    const isMissed = routine.due && Date.parse(routine.shift.endTimestamp) <= now;
    if (routine.storeId !== storeId || (routine.submitted === undefined && !isMissed)) return [];
    // statusOf would call an open routine past its due moment overdue, so a missed one is named
    // here.
    const status = routine.submitted === undefined ? 'NOT_SUBMITTED' : statusOf(routine, now);
    return [{ ...rest, status, seconds: 600 }];
  });
}

/**
 * The names are template keys. An empty status list lets every status through.
 */
export type Search = {
  storeIds: readonly number[];
  dateFrom?: string;
  dateTo?: string;
  name: readonly string[];
  status: readonly string[];
};

const momentOf = ({ due, submitted, shift }: PastRoutine) =>
  due ?? submitted ?? Date.parse(shift.endTimestamp);

/** Without names this finds every kind but the shift notes, newest first. */
export function searchPast(world: World, search: Search) {
  const { storeIds, dateFrom, dateTo, name, status } = search;
  return storeIds
    .flatMap((storeId) => [
      ...endedOf(world, storeId),
      ...seededOf(world, storeId),
      ...olderOf(world, storeId, search),
    ])
    .filter((routine) => {
      const { key } = routine.template;
      // The day is the one on which the shift started, so an overnight shift belongs to the
      // evening it began. Dates written this way compare correctly as text, and both ends are
      // included.
      const date = routine.shift.startTimestamp.slice(0, 10);
      return (
        (name.length > 0 ? name.includes(key) : key !== SHIFT_NOTES_KEY) &&
        (status.length === 0 || status.includes(routine.status)) &&
        (dateFrom ?? date) <= date &&
        date <= (dateTo ?? date)
      );
    })
    .sort((one, other) => momentOf(other) - momentOf(one));
}

export function toPastAnswer(world: World, routine: PastRoutine): PastRoutineAnswer {
  const { id, template, zone, due, submitted, shift, status, lead, submittedBy } = routine;
  return {
    id,
    name: template.name,
    category: template.category,
    qualifier: template.qualifier,
    status,
    dueDate: due === undefined ? undefined : toLocalText(due, zone),
    submitTimestamp: submitted === undefined ? undefined : toLocalText(submitted, zone),
    successRoutine: due === undefined,
    lead,
    submittedBy,
    storeName: findRestaurant(world, routine.storeId).site.name,
    shiftStartTimestamp: shift.startTimestamp,
    shiftType: shift.shiftType,
  };
}

/** A past routine with its answers, which are made up when somebody looks, always alike. */
export function findPast(
  world: World,
  id: number,
  origin: string,
): (PastRoutine & { sections: Section[] }) | undefined {
  // Undoes the numbering: 240152 gives restaurant 12, a remainder of 152 and so day 3. Ids below
  // 20000 belong to no restaurant and find nothing.
  const storeId = Math.floor(id / IDS_EACH);
  const day = Math.floor((id % IDS_EACH) / IDS_OF_DAY);
  const found =
    storeId > 0
      ? pastOfDay(world, findRestaurant(world, storeId), day).find((past) => past.id === id)
      : undefined;
  if (!found) return undefined;
  // Question ids follow from the routine's, so they are the same at each look: routine 240152
  // starts with 240152001.
  let lastId = id * 1000;
  const sections = buildSections(found.template, () => {
    lastId += 1;
    return lastId;
  });
  if (found.template.key === SHIFT_NOTES_KEY) {
    const isLast = !seededOf(world, storeId).some(
      (past) => past.template.key === SHIFT_NOTES_KEY && past.shift.id > found.shift.id,
    );
    leaveNotes(world, { ...found, sections, isLast }, origin);
  } else if (found.submitted) {
    fillIn(sections, randomFrom(id), origin);
  }
  return { ...found, sections };
}
