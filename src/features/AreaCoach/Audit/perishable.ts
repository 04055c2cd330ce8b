import { changeIds, drop, photosAt, setPhotos } from './changes/photos';
import { changePending, without } from './changes/records';
import { readPhotoKey } from './keys';
import {
  getNewPendingVisitForPicklists,
  getPhotoStateRefKey,
  getStandardsToSelect,
  nameChoice,
  updateOrRemoveProperty,
} from './pending';
import { auditInitialState } from './reducer';
import { findPhotoKeys } from './sending/work';
import type { TAuditPhoto, TAuditState } from './types';

const answersOf = (standardId: number | string) => `answers/${standardId}`;
/** Goes with the next change of a standard's answers. */
const turnOf = (standardId: string, made: TMade) =>
  `turn/${standardId}/${Object.values(made).reduce((sum, times) => sum + times, 0)}`;
/** Goes when the same is chosen once more. */
const choiceOf = (standardId: string, choice: string, times: number) =>
  `choice/${standardId}/${choice}/${times}`;
const commentOf = (itemId: string) => `comment/${itemId}`;
const labelOf = (photoId: string) => `label/${photoId}`;
/** Goes when the photo is named once more. */
const nameOf = ({ localId, labelled }: TAuditPhoto) => `name/${localId}/${labelled}`;
/** Of a photo that was never sent. */
const photoOf = (localId: string) => `photo/${localId}`;

type TMade = Record<string, number>;

/** The standards with waiting answers of which all choices are known. */
function findMade({ pendingVisits, madeChoices = {} }: TAuditState, visitId: number) {
  const { pendingPicklistIds, pendingSubPicklistIds } = pendingVisits[visitId] ?? {};
  return getStandardsToSelect(pendingPicklistIds, pendingSubPicklistIds).flatMap((standard) => {
    const made = madeChoices[standard.id];
    const chosen = nameChoice([...standard.picklists, ...standard.subPicklists]);
    return made ? [{ id: `${standard.id}`, made, chosen }] : [];
  });
}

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
    ...findMade(state, visitId).flatMap(({ id, made }) => [
      turnOf(id, made),
      ...Object.entries(made).map(([choice, times]) => choiceOf(id, choice, times)),
    ]),
    ...Object.keys(pendingComments).map(commentOf),
    ...findPhotos(state, visitId).flatMap(({ uploads, labels, photos }) => [
      ...labels.map(labelOf),
      ...photos.flatMap((photo) => (photo.labelled ? nameOf(photo) : [])),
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

/**
 * Answers were replaced, though the new ones couldn't be stored: these may have arrived. Of what was chosen
 * before, all that wasn't chosen once more since is older. Who has come back to what is stored may have gone on
 * from there: then it isn't among these.
 */
function noteReplaced(state: TAuditState, visitId: number, isGone: TIsGone): TAuditState {
  const replaced = findMade(state, visitId).flatMap(({ id, made, chosen }) => {
    if (!isGone(turnOf(id, made))) return [];
    const isOlder = (choice: string) => !isGone(choiceOf(id, choice, made[choice] ?? 0));
    const choices = Object.keys(made);
    const older = choices.filter(isOlder(chosen) ? isOlder : (choice) => choice !== chosen);
    return [[id, older]];
  });
  if (replaced.length === 0) return state;
  const replacedChoices = { ...state.replacedChoices, ...Object.fromEntries(replaced) };
  return { ...state, replacedChoices };
}

const forgetPhotos = (state: TAuditState, visitId: number, isGone: TIsGone) =>
  findPhotos(state, visitId).reduce((all, { place, labels, photos }) => {
    // The back end may have it, or a newer label: that is asked first.
    const tried = photos.map((photo) => ({
      ...photo,
      ...(isGone(photoOf(photo.localId)) && { isTried: true }),
      ...(isGone(nameOf(photo)) && { isLabelOld: true }),
    }));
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
    const after = visitIdsOf(before).reduce((state, id) => {
      const isGone = (name: string) => names.has(`${id}/${name}`);
      const left = noteReplaced(forgetEntries(state, id, isGone), id, isGone);
      return forgetPhotos(left, id, isGone);
    }, before);
    const { visits, pendingVisits, pendingOwners, replacedChoices } = after;
    return { ...stored, visits, pendingVisits, pendingOwners, replacedChoices };
  },
};
