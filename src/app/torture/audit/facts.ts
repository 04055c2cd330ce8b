import type { TAuditState } from '@/features/AreaCoach/Audit/types';
import type { Held } from '../../../../backend/features.ts';

/**
 * What is said of a visit, thing by thing: which answers a standard has, what an item's comment says,
 * where a photo belongs and what its label is.
 */
export type TFacts = ReadonlyMap<string, string>;

const idsOf = (items: readonly { id: number; selected: boolean }[]) =>
  items.flatMap(({ id, selected }) => (selected ? [id] : []));

/** Lists and records look the same on both sides, whatever their order. */
const sorted = (value: object) =>
  JSON.stringify(Array.isArray(value) ? value.toSorted() : Object.entries(value).toSorted());

const itemIdIn = (key: string) => key.slice(key.lastIndexOf(':') + 1);

/** As the screens show it. */
export function shownFacts({ visits }: TAuditState, visitId: number): TFacts {
  const facts = new Map<string, string>();
  const visit = visits[visitId];
  if (!visit) return facts;
  for (const picklists of Object.values(visit.pickLists)) {
    const chosen = idsOf(picklists);
    const [first] = picklists;
    const below = chosen.flatMap((id) =>
      idsOf(visit.subPicklists[`s:${first?.standardId}_p:${id}`] ?? []),
    );
    if (chosen.length > 0) facts.set(`answer ${first?.standardId}`, sorted([...chosen, ...below]));
  }
  for (const [key, comment] of Object.entries(visit.standardComment ?? {})) {
    if (Object.keys(comment).length > 0) facts.set(`comment ${itemIdIn(key)}`, sorted(comment));
  }
  const { standardsPhotos, picklistsPhotos, subpicklistsPhotos } = visit;
  for (const [key, photos] of Object.entries({
    ...standardsPhotos,
    ...picklistsPhotos,
    ...subpicklistsPhotos,
  })) {
    for (const { fileName, photoLabel } of photos) {
      facts.set(`photo ${fileName}`, `${itemIdIn(key)} ${photoLabel}`);
    }
  }
  return facts;
}

/** As the back end's record has it. */
export function heldFacts(visit: Held['visits'][number]): TFacts {
  const facts = new Map<string, string>();
  for (const [id, { picklists, subPicklists }] of Object.entries(visit.answers)) {
    facts.set(`answer ${id}`, sorted([...picklists, ...subPicklists]));
  }
  for (const [id, { comment }] of Object.entries(visit.comments)) {
    facts.set(`comment ${id}`, sorted(comment));
  }
  for (const [id, photos] of Object.entries(visit.photos)) {
    for (const { fileName, photoLabel } of photos) {
      const isTwice = facts.has(`photo ${fileName}`);
      facts.set(`photo ${fileName}`, isTwice ? 'twice' : `${id} ${photoLabel}`);
    }
  }
  return facts;
}

/** All that is said on one side only, or differently. */
export const findDifferences = (one: TFacts, other: TFacts) =>
  [...new Set([...one.keys(), ...other.keys()])]
    .filter((key) => one.get(key) !== other.get(key))
    .map((key) => ({ key, one: one.get(key), other: other.get(key) }));
