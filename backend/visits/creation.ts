/*
 * Checks a request for a new visit and puts the visit into the world. createVisit first counts the
 * coach's active visits, then has toHead settle type, brand and place, and copies earlier answers
 * if asked to. Storing comes last, so a refusal on the way leaves no visit behind.
 */
import { z } from 'zod';
import { Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import type { World } from '../worlds.ts';
import { isOver, isOwn, visits } from './held.ts';
import { nextId } from './ids.ts';
import { copyNotApplicable, previousOf } from './previous.ts';
import type { Visit, VisitHead } from './records.ts';
import { daypartSchema, dutySchema, natureSchema } from './schemas.ts';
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
/**
 * The organisation's id may come as a number or as text: "4201" becomes 4201.
 */
const countryVisitSchema = z.strictObject({
  ...common,
  visitLevel: z.literal('COUNTRY'),
  countryIsoCode: z.string().length(3),
  aisOrganizationId: z.coerce.number().int().optional(),
  organizationName: z.string().optional(),
});
/**
 * visitLevel picks the schema, and toHead uses the same field to tell which fields are there.
 */
export const newVisitSchema = z.discriminatedUnion('visitLevel', [
  storeVisitSchema,
  countryVisitSchema,
]);
type NewVisit = z.output<typeof newVisitSchema>;

function toHead(world: World, person: Person, asked: NewVisit): VisitHead {
  // Both id and name must match, so a client with an outdated list is told to choose again instead
  // of getting a different type.
  const type = visitTypes.find(
    ({ id, name }) => id === asked.visitTypeId && name === asked.visitTypeName,
  );
  if (!type || type.isRetired || type.level !== asked.visitLevel) {
    throw new Refusal(422, 'This kind of visit has changed. Choose it again.');
  }
  // A Smart Visit has no questions until its focus areas are chosen, hence the draft. createdAt is
  // ISO text, which the list of visits relies on to sort by comparing texts.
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
    // The order of the type's brands decides: for brands A and B and a person with access to B and
    // A, the visit is of A.
    const brand = type.brands.find((one) => countryVisitAccessBrands.includes(one));
    if (!brand) throw new Refusal(403, 'Visits of countries aren’t open to this person.');
    return { ...visit, brand, countryIsoCode, aisOrganizationId };
  }
  const { storeId, daypart, mod, modMissedReason } = asked;
  // Brand and country are read from the restaurant and not taken from the request.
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

/** Begins a visit, unless it is of a kind that has changed or the coach has enough of them open. */
export function createVisit({ world, person }: { world: World; person: Person }, asked: NewVisit) {
  // Drafts count as active too; visits of other coaches don't.
  const active = Object.values(visits(world)).filter(
    (visit) => isOwn(visit, person) && !isOver(visit),
  );
  // With four active a fifth can begin; with five the next is refused.
  if (active.length >= MOST_ACTIVE_VISITS) {
    throw new Refusal(409, `There are ${active.length} active visits already.`);
  }
  const head = toHead(world, person, asked);
  // Needs the finished head, as type and place decide which earlier visit fits. The new visit
  // isn't stored yet, so it can't turn up as its own predecessor.
  const before = asked.copyNA ? previousOf(world, person, head) : undefined;
  // Copied answers carry the creator and time of the new visit, not those of the old one.
  const stamp = { by: person.userName, at: head.createdAt };
  const answers = before ? copyNotApplicable(before, head, stamp) : {};
  const visit: Visit = { ...head, answers, comments: {}, photos: {} };
  // The stored object is also the one returned, so a caller that changes it changes the visit in
  // the world.
  visits(world)[visit.id] = visit;
  return visit;
}
