import { changeIds, drop, photosAt, setPhotos } from './changes/photos';
import { changePending, without } from './changes/records';
import { readPhotoKey } from './keys';
import {
  getNewPendingVisitForPicklists,
  getPhotoStateRefKey,
  getStandardsToSelect,
  updateOrRemoveProperty,
} from './pending';
import { auditInitialState } from './reducer';
import { findPhotoKeys } from './sending/work';
import type { TAuditState } from './types';

const answersOf = (standardId: number | string) => `answers/${standardId}`;
const commentOf = (itemId: string) => `comment/${itemId}`;
const labelOf = (photoId: string) => `label/${photoId}`;
/** Of a photo that was never sent. */
const photoOf = (localId: string) => `photo/${localId}`;

/** What waits of each item's photos. */
const findPhotos = (state: TAuditState, visitId: number) =>
  findPhotoKeys(state, visitId).flatMap((key) => {
    const place = getPhotoStateRefKey(readPhotoKey(key));
    if (!place) return [];
    const pending = state.pendingVisits[visitId];
    const uploads = pending?.[place.pendingStateKey]?.[key] ?? [];
    const labels = pending?.[place.pendingLabelStateKey]?.[key] ?? [];
    return [{ place, uploads, labels, photos: photosAt(state, visitId, place) }];
  });

function namesIn(state: TAuditState, visitId: number) {
  const { pendingPicklistIds = {}, pendingComments = {} } = state.pendingVisits[visitId] ?? {};
  return [
    ...Object.keys(pendingPicklistIds).map(answersOf),
    ...Object.keys(pendingComments).map(commentOf),
    ...findPhotos(state, visitId).flatMap(({ uploads, labels, photos }) => [
      ...labels.map(labelOf),
      ...photos.flatMap(({ localId, isTried }) =>
        isTried || !uploads.includes(localId) ? [] : photoOf(localId),
      ),
    ]),
  ];
}

type TIsGone = (name: string) => boolean;

const forgetEntries = (state: TAuditState, visitId: number, isGone: TIsGone) =>
  changePending(state, visitId, (pending) => {
    const { pendingPicklistIds, pendingSubPicklistIds, pendingComments = {} } = pending;
    const comments = Object.keys(pendingComments).filter((id) => isGone(commentOf(id)));
    return getStandardsToSelect(pendingPicklistIds, pendingSubPicklistIds)
      .filter(({ id }) => isGone(answersOf(id)))
      .reduce(
        (left, { id, picklists, subPicklists }) =>
          getNewPendingVisitForPicklists(left, id, picklists, subPicklists),
        updateOrRemoveProperty(pending, 'pendingComments', without(pendingComments, comments)),
      );
  });

const forgetPhotos = (state: TAuditState, visitId: number, isGone: TIsGone) =>
  findPhotos(state, visitId).reduce((all, { place, labels, photos }) => {
    // The back end may have it: that is asked first.
    const tried = photos.map((photo) =>
      isGone(photoOf(photo.localId)) ? { ...photo, isTried: true } : photo,
    );
    const told = labels.filter((id) => isGone(labelOf(id)));
    return changePending(setPhotos(all, visitId, place, tried), visitId, (pending) =>
      changeIds(pending, place.pendingLabelStateKey, place.photoKey, drop(told)),
    );
  }, state);

const visitIdsOf = ({ pendingVisits }: TAuditState) => Object.keys(pendingVisits).map(Number);

/**
 * What waits of a visit is worth nothing once the back end has it, or something newer: sent again by the
 * next run, it would take the place of that.
 */
export const waitingEntries = {
  namesOf(stored: Partial<TAuditState>) {
    const state = { ...auditInitialState, ...stored };
    return visitIdsOf(state).flatMap((id) => namesIn(state, id).map((name) => `${id}/${name}`));
  },

  without(stored: Partial<TAuditState>, names: ReadonlySet<string>): Partial<TAuditState> {
    const before = { ...auditInitialState, ...stored };
    const { visits, pendingVisits, pendingOwners } = visitIdsOf(before).reduce((state, id) => {
      const isGone = (name: string) => names.has(`${id}/${name}`);
      return forgetPhotos(forgetEntries(state, id, isGone), id, isGone);
    }, before);
    return { ...stored, visits, pendingVisits, pendingOwners };
  },
};
