import { emptyArray } from '@/state/slices';
import type { TStandardSelection } from '../actions';
import {
  AUDIT_PHOTO_PENDING_LABEL_STATE_KEY,
  AUDIT_PHOTO_PENDING_REMOVE_STATE_KEY,
  AUDIT_PHOTO_PENDING_STATE_KEY,
} from '../constants';
import {
  generatePicklistReduxStateId,
  generateSubPicklistReduxStateId,
  isPhotoId,
  itemIdOf,
  readPhotoKey,
} from '../keys';
import { extractPhotosToUpload, getPhotoStateRefKey, getStandardsToSelect } from '../pending';
import type { TAuditComment, TAuditPhoto, TAuditState, TItemIds } from '../types';
import { isAside, isPutOff } from './aside';

/** What of a visit is to be sent next, as its record says. */

export function findStandards({ pendingVisits }: TAuditState, visitId: number) {
  const { pendingPicklistIds, pendingSubPicklistIds } = pendingVisits[visitId] ?? {};
  return getStandardsToSelect(pendingPicklistIds, pendingSubPicklistIds).filter(
    (standard) => !isAside(visitId, standard),
  );
}

/** The standards whose waiting answers may be older than what the back end has. */
export const findReplaced = ({ pendingVisits, replacedChoices }: TAuditState, visitId: number) =>
  Object.keys(pendingVisits[visitId]?.pendingPicklistIds ?? {})
    .map(Number)
    .filter((id) => replacedChoices?.[id]);

/** A standard's answers and their second choices. */
function itemsOf(
  { visits, visitsStandards }: TAuditState,
  visitId: number,
  standardId: number,
): TItemIds[] {
  const visit = visits[visitId];
  const categoryId = visitsStandards.entities[standardId]?.categoryId ?? 0;
  const offered = visit?.pickLists[generatePicklistReduxStateId(categoryId, standardId)] ?? [];
  return offered.flatMap(({ id: picklistId }) => {
    const item = { visitId, standardId, picklistId };
    const key = generateSubPicklistReduxStateId(standardId, picklistId);
    const below = visit?.subPicklists[key] ?? [];
    return [item, ...below.map(({ id }) => ({ ...item, subPicklistId: id }))];
  });
}

/**
 * The items whose choice hasn't arrived yet. Their photos and comments wait for that: the back end
 * drops them with an answer, but only if it had that answer.
 */
function findUnconfirmed(audit: TAuditState, visitId: number) {
  const standardIds = Object.keys(audit.pendingVisits[visitId]?.pendingPicklistIds ?? {});
  const items = standardIds.flatMap((id) => itemsOf(audit, visitId, Number(id)));
  return new Set(items.map(itemIdOf));
}

export function findComments(audit: TAuditState, visitId: number) {
  const unconfirmed = findUnconfirmed(audit, visitId);
  return Object.entries(audit.pendingVisits[visitId]?.pendingComments ?? {})
    .map(([itemId, comment]): [itemId: number, TAuditComment] => [Number(itemId), comment])
    .filter((entry) => !unconfirmed.has(entry[0]) && !isAside(visitId, entry));
}

const photoMaps = [
  ...Object.values(AUDIT_PHOTO_PENDING_STATE_KEY),
  ...Object.values(AUDIT_PHOTO_PENDING_REMOVE_STATE_KEY),
  ...Object.values(AUDIT_PHOTO_PENDING_LABEL_STATE_KEY),
];

/** The items of which photos wait, each by the key of its photos. */
export const findPhotoKeys = ({ pendingVisits }: TAuditState, visitId: number) => {
  const pending = pendingVisits[visitId] ?? {};
  return [...new Set(photoMaps.flatMap((map) => Object.keys(pending[map] ?? {})))];
};

export function findPhotos({ visits }: TAuditState, visitId: number, photoKey: string) {
  const place = getPhotoStateRefKey(readPhotoKey(photoKey));
  return (place && visits[visitId]?.[place.stateKey]?.[photoKey]) ?? emptyArray;
}

/** Whether the back end has refused all that still waits of a visit: another try won't change that. */
export const isAllRefused = (audit: TAuditState, visitId: number) =>
  !isPutOff(visitId) &&
  findStandards(audit, visitId).length === 0 &&
  findComments(audit, visitId).length === 0 &&
  findPhotoKeys(audit, visitId).every((key) => !findPhotoStep(audit, visitId, key));

/** The standards of which something still waits, by name. */
export function findWaitingNames(audit: TAuditState, visitId: number) {
  const { pickLists = {}, subPicklists = {} } = audit.visits[visitId] ?? {};
  const { pendingPicklistIds = {}, pendingComments = {} } = audit.pendingVisits[visitId] ?? {};
  const answers = [...Object.values(pickLists), ...Object.values(subPicklists)].flat();
  const standardOf = new Map(answers.map(({ id, standardId }) => [id, standardId]));
  const itemIds = [
    ...[...Object.keys(pendingPicklistIds), ...Object.keys(pendingComments)].map(Number),
    ...findPhotoKeys(audit, visitId).map((key) => readPhotoKey(key).itemId),
  ];
  const standardIds = new Set(itemIds.map((id) => standardOf.get(id) ?? id));
  return [...standardIds].flatMap((id) => audit.visitsStandards.entities[id]?.name ?? []);
}

/** Whose comment it is, by the id of a standard, an answer or a second choice. */
export function findItem(
  { visits, visitsStandards }: TAuditState,
  visitId: number,
  itemId: number,
) {
  const { pickLists = {}, subPicklists = {} } = visits[visitId] ?? {};
  const isItem = ({ id }: { id: number }) => id === itemId;
  const answer = Object.values(pickLists).flat().find(isItem);
  const below = answer ? undefined : Object.values(subPicklists).flat().find(isItem);
  const standardId = (answer ?? below)?.standardId ?? itemId;
  const standard = visitsStandards.entities[standardId];
  if (!standard) return undefined;
  const { name, categoryId, subCategoryId } = standard;
  const ids = { picklistId: answer?.id ?? below?.picklistId, subPicklistId: below?.id };
  const { selected: isChosen = true } = answer ?? below ?? {};
  return { name, isChosen, place: { visitId, categoryId, subCategoryId, standardId, ...ids } };
}

export type TPhotoStep = { removed?: string; added?: TAuditPhoto; labelled?: TAuditPhoto };

/** What a refusal of it is remembered by: a photo is no other one when it is tried again. */
export const describeStep = ({ removed, added, labelled }: TPhotoStep) => ({
  removed,
  added: added?.localId,
  labelled: labelled && [labelled.id, labelled.photoLabel],
});

/** What is to be sent next of an item's photos. Removals come first: an item takes only so many. */
export function findPhotoStep(
  audit: TAuditState,
  visitId: number,
  photoKey: string,
): TPhotoStep | undefined {
  const ids = readPhotoKey(photoKey);
  const place = getPhotoStateRefKey(ids);
  if (!place) return undefined;
  const photos = findPhotos(audit, visitId, photoKey);
  const isUnconfirmed = findUnconfirmed(audit, visitId).has(ids.itemId);
  const idsIn = (map: (typeof photoMaps)[number]) =>
    audit.pendingVisits[visitId]?.[map]?.[photoKey] ?? emptyArray;
  const labels = idsIn(place.pendingLabelStateKey);
  const isUnlabelled = ({ id, localId }: TAuditPhoto) =>
    id !== undefined && (labels.includes(`${id}`) || labels.includes(localId));
  const steps: TPhotoStep[] = [
    ...idsIn(place.pendingRemoveStateKey).map((removed) => ({ removed })),
    ...extractPhotosToUpload(isUnconfirmed ? [] : photos, idsIn(place.pendingStateKey)).map(
      (added) => ({ added }),
    ),
    ...photos.filter(isUnlabelled).map((labelled) => ({ labelled })),
  ];
  return steps.find((step) => !isAside(visitId, describeStep(step)));
}

/**
 * What is still to be taken from answers that these choices take back: the back end drops it together
 * with them.
 */
export function findGone(
  audit: TAuditState,
  visitId: number,
  standards: readonly TStandardSelection[],
) {
  const pending = audit.pendingVisits[visitId] ?? {};
  const chosen = new Set(
    standards.flatMap(({ picklists, subPicklists }) => [...picklists, ...subPicklists]),
  );
  return standards
    .flatMap(({ id }) => itemsOf(audit, visitId, id))
    .filter((item) => !chosen.has(itemIdOf(item)))
    .map((item) => {
      const comment = pending.pendingComments?.[itemIdOf(item)];
      const place = getPhotoStateRefKey(item);
      const removed = (place && pending[place.pendingRemoveStateKey]?.[place.photoKey]) ?? [];
      const hasComment = comment && Object.keys(comment).length === 0;
      return { item, photoIds: removed.filter(isPhotoId), hasComment };
    });
}
