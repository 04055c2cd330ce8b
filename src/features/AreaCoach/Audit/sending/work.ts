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
  readPhotoKey,
} from '../keys';
import { extractPhotosToUpload, getPhotoStateRefKey, getStandardsToSelect } from '../pending';
import type { TAuditComment, TAuditPhoto, TAuditState, TItemIds } from '../types';
import { isAside } from './aside';

/** What of a visit is to be sent next, as its record says. */

export function findStandards({ pendingVisits }: TAuditState, visitId: number) {
  const { pendingPicklistIds, pendingSubPicklistIds } = pendingVisits[visitId] ?? {};
  return getStandardsToSelect(pendingPicklistIds, pendingSubPicklistIds).filter(
    (standard) => !isAside(visitId, standard),
  );
}

export const findComments = (
  { pendingVisits }: TAuditState,
  visitId: number,
): [itemId: number, comment: TAuditComment][] =>
  Object.entries(pendingVisits[visitId]?.pendingComments ?? {})
    .map(([itemId, comment]): [number, TAuditComment] => [Number(itemId), comment])
    .filter((entry) => !isAside(visitId, entry));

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
  const place = getPhotoStateRefKey(readPhotoKey(photoKey));
  if (!place) return undefined;
  const photos = findPhotos(audit, visitId, photoKey);
  const idsIn = (map: (typeof photoMaps)[number]) =>
    audit.pendingVisits[visitId]?.[map]?.[photoKey] ?? emptyArray;
  const labels = idsIn(place.pendingLabelStateKey);
  const isUnlabelled = ({ id, localId }: TAuditPhoto) =>
    id !== undefined && (labels.includes(`${id}`) || labels.includes(localId));
  const steps: TPhotoStep[] = [
    ...idsIn(place.pendingRemoveStateKey).map((removed) => ({ removed })),
    ...extractPhotosToUpload(photos, idsIn(place.pendingStateKey)).map((added) => ({ added })),
    ...photos.filter(isUnlabelled).map((labelled) => ({ labelled })),
  ];
  return steps.find((step) => !isAside(visitId, describeStep(step)));
}

/** The answers of a standard that aren't chosen, and the second choices that aren't made. */
function findUnselected(
  { visits, visitsStandards }: TAuditState,
  visitId: number,
  { id: standardId, picklists, subPicklists }: TStandardSelection,
): TItemIds[] {
  const visit = visits[visitId];
  const categoryId = visitsStandards.entities[standardId]?.categoryId ?? 0;
  const offered = visit?.pickLists[generatePicklistReduxStateId(categoryId, standardId)] ?? [];
  return offered.flatMap(({ id: picklistId }) => {
    const item = { visitId, standardId, picklistId };
    const key = generateSubPicklistReduxStateId(standardId, picklistId);
    const below = (visit?.subPicklists[key] ?? []).filter(({ id }) => !subPicklists.includes(id));
    const items: TItemIds[] = below.map(({ id }) => ({ ...item, subPicklistId: id }));
    return picklists.includes(picklistId) ? items : [item, ...items];
  });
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
  return standards
    .flatMap((standard) => findUnselected(audit, visitId, standard))
    .map((item) => {
      const comment = pending.pendingComments?.[item.subPicklistId ?? item.picklistId ?? 0];
      const place = getPhotoStateRefKey(item);
      const removed = (place && pending[place.pendingRemoveStateKey]?.[place.photoKey]) ?? [];
      const hasComment = comment && Object.keys(comment).length === 0;
      return { item, photoIds: removed.filter(isPhotoId), hasComment };
    });
}
