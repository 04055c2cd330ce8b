import type { TRootState } from '@/app/rootReducer';
import {
  selectAuditInformationByVisitId,
  selectVisitTimestamps,
} from '@/features/AreaCoach/Audit/selectors';
import type { TAuditPhoto } from '@/features/AreaCoach/Audit/types';
import { selectRecognitionDataByVisitId } from '@/features/AreaCoach/AuditSummary/selectors';
import type { Held } from '../../../backend/features.ts';
import { pictureAt } from './pictures';

export type THeldVisit = Held['visits'][number];

/**
 * What is said of a visit, thing by thing: which answers a standard has, what an item's comment says,
 * where a photo belongs and what its label is, and what the coach says at the end.
 */
export type TFacts = ReadonlyMap<string, string>;

const idsOf = (items: readonly { id: number; selected: boolean }[]) =>
  items.flatMap(({ id, selected }) => (selected ? [id] : []));

/** Lists and records look the same on both sides, whatever their order. */
export const sorted = (value: object) =>
  JSON.stringify(Array.isArray(value) ? value.toSorted() : Object.entries(value).toSorted());

const itemIdIn = (key: string) => key.slice(key.lastIndexOf(':') + 1);

type TPhoto = Pick<TAuditPhoto, 'fileName' | 'photoLabel'>;

function addPhotos(
  facts: Map<string, string>,
  itemId: number | string,
  photos: readonly TPhoto[] = [],
) {
  for (const { fileName, photoLabel } of photos) {
    const key = `photo ${fileName}`;
    facts.set(key, facts.has(key) ? 'twice' : `${itemId} ${photoLabel}`);
  }
}

/** As the screens show it. */
export function shownFacts(state: TRootState, visitId: number): TFacts {
  const facts = new Map<string, string>();
  const visit = state.audit.visits[visitId];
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
    addPhotos(facts, itemIdIn(key), photos);
  }
  return facts;
}

/** As the back end's record has it. */
export function heldFacts(visit: THeldVisit): TFacts {
  const facts = new Map<string, string>();
  for (const [id, { picklists, subPicklists }] of Object.entries(visit.answers)) {
    facts.set(`answer ${id}`, sorted([...picklists, ...subPicklists]));
  }
  for (const [id, { comment }] of Object.entries(visit.comments)) {
    facts.set(`comment ${id}`, sorted(comment));
  }
  for (const [id, photos] of Object.entries(visit.photos)) addPhotos(facts, id, photos);
  return facts;
}

type TReport = {
  startedAt?: string;
  finishedAt?: string;
  message?: string;
  picture?: string;
  feedbacks?: readonly { category?: string; comment?: string; rating?: number }[];
};

const reportFacts = ({ startedAt, finishedAt, message, picture, feedbacks = [] }: TReport) =>
  new Map([
    ['begin', `${startedAt}`],
    ['end', `${finishedAt}`],
    ['last words', `${message}`],
    ['last photo', `${picture}`],
    ...feedbacks.map(({ category, comment, rating }): [string, string] => [
      `feedback ${category}`,
      `${rating} ${comment}`,
    ]),
  ]);

/** What goes out when a visit is completed: until then only the device knows it. */
export function shownReport(state: TRootState, visitId: number): TFacts {
  const { startedAt, finishedAt } = selectVisitTimestamps(state, visitId);
  const { message, photo } = selectRecognitionDataByVisitId(state, visitId) ?? {};
  const { feedbacks } = selectAuditInformationByVisitId(state, visitId) ?? {};
  const picture = photo && pictureAt(photo.uri);
  return reportFacts({ startedAt, finishedAt, message, picture, feedbacks });
}

export const heldReport = ({ startedAt, finishedAt, recognition, feedbacks }: THeldVisit) =>
  reportFacts({
    startedAt,
    finishedAt,
    message: recognition?.comment,
    picture: recognition?.photo?.sha256,
    feedbacks,
  });

export const join = (...parts: readonly TFacts[]): TFacts =>
  new Map(parts.flatMap((facts) => [...facts]));

/** The facts on which another device works, too: what they say in the end depends on the storm. */
export const sharedFacts = new Set<string>();

/** All that is said on one side only, or differently. */
export const findDifferences = (one: TFacts, other: TFacts) =>
  [...new Set([...one.keys(), ...other.keys()])]
    .filter((key) => one.get(key) !== other.get(key) && !sharedFacts.has(key))
    .map((key) => ({ key, one: one.get(key), other: other.get(key) }));
