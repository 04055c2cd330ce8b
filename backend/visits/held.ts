/*
 * Keeps the visits of each world and decides who may read or change them. Open and newly created
 * visits are held in full; past ones are held as heads and filled in by recall when asked for. The
 * find functions build on one another, from seeing to owning to writing, and throw at the first
 * condition that fails, so callers get a visit they may use or none.
 */
import { Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { formOf } from './forms.ts';
import { rate } from './rating.ts';
import type { Visit, VisitHead } from './records.ts';
import type { Rating } from './schemas.ts';
import { openVisits, pastVisits, recall } from './seeds.ts';
import { typeNamed } from './types.ts';

/** The visits that were open when the world began, and all that were created since. */
export const visits = heldInWorld(
  ({ bornAt }): Record<number, Visit> =>
    Object.fromEntries(openVisits(bornAt).map((visit) => [visit.id, visit])),
);

const past = heldInWorld(({ bornAt }) => pastVisits(bornAt));

export const isOwn = ({ visitor }: VisitHead, { profile }: Person) =>
  visitor.velmoraId === profile.velmoraId;

export const isOver = ({ status }: VisitHead) => status === 'COMPLETED' || status === 'FAILED';

/**
 * The level isn't stored on a visit; having a restaurant or not decides it.
 */
export const levelOf = ({ storeId }: VisitHead) => (storeId === undefined ? 'COUNTRY' : 'STORE');

/** Coaches see their own visits, and everybody's of the brands that they have access to. */
function maySee(visit: VisitHead, person: Person) {
  // Access is kept apart for the two levels: a brand open for visits to restaurants may be closed
  // for visits to countries. Coaches see their own visits whatever the brand.
  const { visitAccessBrands, countryVisitAccessBrands } = person.profile;
  const brands = levelOf(visit) === 'STORE' ? visitAccessBrands : countryVisitAccessBrands;
  return isOwn(visit, person) || brands.includes(visit.brand);
}

/** Newest first. */
export const seenBy = (world: World, person: Person): VisitHead[] =>
  [...Object.values(visits(world)), ...past(world)]
    .filter((visit) => maySee(visit, person))
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt));

export function recordOf(world: World, id: number): Visit | undefined {
  const head = past(world).find((visit) => visit.id === id);
  // The held visit comes first, as it carries the changes made since. An id that is in neither
  // place gives undefined.
  return visits(world)[id] ?? (head && recall(head));
}

/** What a call on one visit says of itself. */
type Asked = { world: World; person: Person; params: { visitId: number } };

export function findVisit({ world, person, params: { visitId } }: Asked): Visit {
  // Existence is checked before access, so an unknown id gives 404 and a visit of a closed brand
  // 403.
  const visit = recordOf(world, visitId);
  if (!visit) throw new Refusal(404, `There is no visit ${visitId}.`);
  if (!maySee(visit, person)) throw new Refusal(403, 'This visit is of a brand without access.');
  return visit;
}

export function findOwnVisit(asked: Asked): Visit {
  const visit = findVisit(asked);
  // Access to the brand is enough to read a colleague's visit, but not to get past here.
  if (!isOwn(visit, asked.person)) throw new Refusal(403, 'This is the visit of another coach.');
  return visit;
}

/** The visit, if the person may still write on it. */
export function findOpenVisit(asked: Asked): Visit {
  const visit = findOwnVisit(asked);
  // Completed and failed visits can still be read through findVisit; only writing ends.
  if (isOver(visit)) throw new Refusal(409, 'This visit is closed: nothing can be changed in it.');
  return visit;
}

export function ratingOf(visit: Visit): Rating {
  // rate gets the categories and a function that finds the chosen answers of a standard. They come
  // in the order of the form, not that of choosing, and a standard without an answer gives an
  // empty list.
  return rate(
    formOf(visit).categories,
    ({ id, standards }) =>
      standards.filter((choice) => visit.answers[id]?.picklists.includes(choice.id)),
    typeNamed(visit.visitTypeName),
  );
}
