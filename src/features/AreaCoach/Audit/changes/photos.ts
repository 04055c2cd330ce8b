import type {
  clearAndReuploadAuditPhotos,
  postRemoveAuditPhotoSuccess,
  removeAuditPhoto,
  setAuditPhotoLabel,
  setAuditPhotos,
  uploadAuditPhoto,
  uploadAuditPhotoLabelSuccess,
  uploadAuditPhotoSuccess,
} from '../actions';
import { EAuditPhotoStatus } from '../constants';
import { getIsPhotoHasBeenUploaded } from '../keys';
import { getPhotoStateRefKey, updateOrRemoveProperty } from '../pending';
import type { TAuditPhoto, TAuditState, TPendingVisit } from '../types';
import { changePending, changeVisit, mapChanged } from './records';
import { endRequest } from './requests';

type TPlace = NonNullable<ReturnType<typeof getPhotoStateRefKey>>;

export const photosAt = (state: TAuditState, visitId: number, { stateKey, photoKey }: TPlace) =>
  state.visits[visitId]?.[stateKey]?.[photoKey] ?? [];

export const setPhotos = (
  state: TAuditState,
  visitId: number,
  place: TPlace,
  photos: TAuditPhoto[],
) =>
  changeVisit(state, visitId, (visit) => {
    const { stateKey, photoKey } = place;
    const map = updateOrRemoveProperty(visit[stateKey] ?? {}, photoKey, photos);
    return updateOrRemoveProperty(visit, stateKey, map);
  });

const idsOf = ({ id, localId }: TAuditPhoto) => (id === undefined ? [localId] : [localId, `${id}`]);

/**
 * What has to be removed from the back end with a photo: by its id there or, while nobody knows whether
 * it has arrived, by the name of its file.
 */
export function leftBehind({ id, localId, fileName, isTried }: TAuditPhoto): string[] {
  if (id !== undefined) return [`${id}`];
  if (getIsPhotoHasBeenUploaded(localId)) return [localId];
  return isTried ? [fileName] : [];
}

// What waits of an item's photos: ids to be uploaded, to be removed, and with a label to be sent

type TIdMap = TPlace['pendingStateKey' | 'pendingRemoveStateKey' | 'pendingLabelStateKey'];

export function changeIds(
  pending: TPendingVisit,
  map: TIdMap,
  photoKey: string,
  change: (ids: string[]) => string[],
) {
  const ids = change(pending[map]?.[photoKey] ?? []);
  return updateOrRemoveProperty(
    pending,
    map,
    updateOrRemoveProperty(pending[map] ?? {}, photoKey, ids),
  );
}

const add = (more: readonly string[]) => (ids: string[]) => {
  const all = new Set([...ids, ...more]);
  return all.size === ids.length ? ids : [...all];
};
export const drop = (gone: readonly string[]) => (ids: string[]) =>
  ids.some((id) => gone.includes(id)) ? ids.filter((id) => !gone.includes(id)) : ids;

// What the user does

export function addPhotos(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof setAuditPhotos>,
): TAuditState {
  const place = getPhotoStateRefKey(meta);
  if (!place || !state.visits[meta.visitId]) return state;
  const photos = photosAt(state, meta.visitId, place);
  const known = new Set(photos.map(({ localId }) => localId));
  const added = payload.filter(({ localId }) => !known.has(localId));
  const ids = payload.map(({ localId }) => localId);
  return changePending(
    setPhotos(state, meta.visitId, place, [...photos, ...added]),
    meta.visitId,
    (pending) => changeIds(pending, place.pendingStateKey, place.photoKey, add(ids)),
    meta.userId,
  );
}

export function labelPhoto(
  state: TAuditState,
  { payload: { photoLabel }, meta }: ReturnType<typeof setAuditPhotoLabel>,
): TAuditState {
  const place = getPhotoStateRefKey(meta);
  const photos = place ? photosAt(state, meta.visitId, place) : [];
  const photo = photos.find((item) => idsOf(item).includes(`${meta.photoId}`));
  if (!place || !photo) return state;
  const waiting =
    state.pendingVisits[meta.visitId]?.[place.pendingLabelStateKey]?.[place.photoKey] ?? [];
  const isWaiting = idsOf(photo).some((one) => waiting.includes(one));
  const named = {
    ...photo,
    photoLabel,
    labelled: (photo.labelled ?? 0) + 1,
    labelBefore: isWaiting ? photo.labelBefore : photo.photoLabel,
    isLabelOld: undefined,
  };
  const labelled = photos.map((item) => (item === photo ? named : item));
  const id = `${photo.id ?? photo.localId}`;
  return changePending(
    setPhotos(state, meta.visitId, place, labelled),
    meta.visitId,
    (pending) => changeIds(pending, place.pendingLabelStateKey, place.photoKey, add([id])),
    meta.userId,
  );
}

export function removePhoto(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof removeAuditPhoto>,
): TAuditState {
  const place = getPhotoStateRefKey(meta);
  const photos = place ? photosAt(state, meta.visitId, place) : [];
  if (!place || photos.length === 0) return state;
  const id = `${payload.id}`;
  // The upload may have ended since the screen was drawn that knows the photo by its local id.
  const photo = photos.find((item) => idsOf(item).includes(id));
  const ids = photo ? idsOf(photo) : [id];
  const onBackEnd = photo ? leftBehind(photo) : ids.filter(getIsPhotoHasBeenUploaded);
  const { photoKey, pendingStateKey, pendingLabelStateKey, pendingRemoveStateKey } = place;
  return changePending(
    setPhotos(
      state,
      meta.visitId,
      place,
      photos.filter((item) => item !== photo),
    ),
    meta.visitId,
    (pending) => {
      const notUploaded = changeIds(pending, pendingStateKey, photoKey, drop(ids));
      const unlabelled = changeIds(notUploaded, pendingLabelStateKey, photoKey, drop(ids));
      return changeIds(unlabelled, pendingRemoveStateKey, photoKey, add(onBackEnd));
    },
    meta.userId,
  );
}

// What the back end answers

/** Photos are on their way: from now on the back end may have them. */
export function tryPhotos(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof uploadAuditPhoto>,
): TAuditState {
  const place = getPhotoStateRefKey(meta);
  if (!place) return state;
  const localIds = payload.map(({ localId }) => localId);
  const photos = mapChanged(photosAt(state, meta.visitId, place), (photo) =>
    photo.isTried || !localIds.includes(photo.localId) ? photo : { ...photo, isTried: true },
  );
  return setPhotos(state, meta.visitId, place, photos);
}

/**
 * Photos have been uploaded. What has happened to them since then stays to be told: a new label, and
 * their removal. That goes on by the file's name: such a photo may have come after its answer was taken
 * back, and isn't gone with that.
 */
export function receivePhotos(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof uploadAuditPhotoSuccess>,
): TAuditState {
  const ended = endRequest(state, { meta });
  const place = getPhotoStateRefKey(meta);
  if (!place || !state.visits[meta.visitId]) return ended;
  const { visitId } = meta;
  const { photoKey, pendingStateKey, pendingLabelStateKey, pendingRemoveStateKey } = place;
  const before = photosAt(state, visitId, place);
  const labels = state.pendingVisits[visitId]?.[pendingLabelStateKey]?.[photoKey] ?? [];
  const answerTo = ({ fileName }: TAuditPhoto) =>
    payload.find((answer) => answer.fileName === fileName);

  const photos = mapChanged(before, (photo) => {
    const answer = answerTo(photo);
    if (!answer) return photo;
    const isLabelNewer = labels.includes(photo.localId) && !photo.isLabelOld;
    const photoLabel = isLabelNewer ? photo.photoLabel : (answer.photoLabel ?? photo.photoLabel);
    return { ...photo, ...answer, photoLabel, status: EAuditPhotoStatus.Uploaded };
  });
  const uploaded = photos.flatMap(({ status, localId }) => (status ? [localId] : []));
  const labelled = before.flatMap((photo) =>
    answerTo(photo)?.photoLabel === photo.photoLabel ? [photo.localId] : [],
  );
  const there = before.flatMap((photo) => answerTo(photo)?.id.toString() ?? []);
  return changePending(setPhotos(ended, visitId, place, photos), visitId, (pending) => {
    const received = changeIds(pending, pendingStateKey, photoKey, drop(uploaded));
    // One that was to be sent anew, and is still there as it was, must not be removed any more.
    const kept = changeIds(received, pendingRemoveStateKey, photoKey, drop(there));
    return changeIds(kept, pendingLabelStateKey, photoKey, drop(labelled));
  });
}

export function sendAnew(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof clearAndReuploadAuditPhotos>,
): TAuditState {
  const place = getPhotoStateRefKey(meta);
  if (!place) return state;
  const { photoKey, pendingStateKey, pendingLabelStateKey, pendingRemoveStateKey } = place;
  const ids = payload.flatMap(leftBehind);
  const localIds = payload.map(({ localId }) => localId);
  const localIdOf = new Map(payload.map(({ id, localId }) => [`${id}`, localId]));
  const photos = mapChanged(photosAt(state, meta.visitId, place), (photo) => {
    const { id, status, isTried, ...local } = photo;
    return localIds.includes(photo.localId) ? local : photo;
  });
  return changePending(setPhotos(state, meta.visitId, place, photos), meta.visitId, (pending) => {
    const removed = changeIds(pending, pendingRemoveStateKey, photoKey, add(ids));
    // A photo takes its label along, unless it turns out to be there still, with an older one.
    const labelled = changeIds(removed, pendingLabelStateKey, photoKey, (labels) =>
      labels.map((label) => localIdOf.get(label) ?? label),
    );
    return changeIds(labelled, pendingStateKey, photoKey, add(localIds));
  });
}

/** A label that has changed since it was sent stays to be told. */
export function confirmLabel(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof uploadAuditPhotoLabelSuccess>,
): TAuditState {
  const ended = endRequest(state, { meta });
  const place = getPhotoStateRefKey(meta);
  if (!place) return ended;
  const photo = photosAt(state, meta.visitId, place).find(({ id }) => id === Number(meta.photoId));
  if (photo && photo.photoLabel !== payload.photoLabel) return ended;
  const ids = photo ? idsOf(photo) : [`${meta.photoId}`];
  return changePending(ended, meta.visitId, (pending) =>
    changeIds(pending, place.pendingLabelStateKey, place.photoKey, drop(ids)),
  );
}

export function confirmRemoval(
  state: TAuditState,
  { payload, meta }: ReturnType<typeof postRemoveAuditPhotoSuccess>,
): TAuditState {
  const ended = endRequest(state, { meta });
  const place = getPhotoStateRefKey(meta);
  if (!place) return ended;
  return changePending(ended, meta.visitId, (pending) =>
    changeIds(pending, place.pendingRemoveStateKey, place.photoKey, drop([`${payload.id}`])),
  );
}
