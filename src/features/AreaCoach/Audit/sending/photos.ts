import { all, call, put, select } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { isAtFault, isNotFound, isOutdated, isRefusal } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { NobodyKnows } from '@/network/once/errors';
import { ResponseError } from '@/network/responseError';
import { unexpectedAnswer } from '@/network/toResponseError';
import { inOneGo, inTurn } from '@/network/turns';
import { files } from '@/platform/files';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import {
  clearAndReuploadAuditPhotos,
  postRemoveAuditPhotoFail,
  postRemoveAuditPhotoSuccess,
  removeAuditPhoto,
  uploadAuditPhoto,
  uploadAuditPhotoFail,
  uploadAuditPhotoLabelFail,
  uploadAuditPhotoLabelSuccess,
  uploadAuditPhotoSuccess,
} from '../actions';
import { deleteAuditPhoto, getActiveVisit, postAuditPhoto, postAuditPhotoLabel } from '../api';
import { EDataItemType } from '../constants';
import { isPhotoId, readPhotoKey } from '../keys';
import { removePhotoFile } from '../photoFiles';
import { selectAudit, selectStandardById } from '../selectors';
import { findNode } from '../tree';
import type { TAuditPhoto, TItemIds } from '../types';
import { isAside, putAside, putOff } from './aside';
import { afterChoicesSaga } from './choices';
import { lookAtVisit, meetOtherAnswerSaga } from './otherAnswers';
import { goOnSaga, mayStillArrive, requestSaga } from './request';
import { describeStep, findPhotoKeys, findPhotoStep, findPhotos, type TPhotoStep } from './work';

/** Photos are large: each takes a good part of the memory and of the connection. */
const ITEMS_AT_ONCE = 5;

/** The item that photos belong to: its own id, and those that lead there. */
type TPlace = { itemId: number; ids: Partial<TItemIds> & { visitId: number } };

/**
 * A photo as the back end has it, by its name or id. Only that tells whether an upload arrived whose answer
 * was lost, and whether one that wasn't found is gone.
 */
async function findHeldPhoto({ itemId, ids }: TPlace, name: string) {
  const { standards } = await getActiveVisit(ids.visitId).catch((error) => {
    // A refused look says nothing of the photo, which must not count as refused by it.
    throw isAtFault(error) && !isNotFound(error) ? unexpectedAnswer() : error;
  });
  return findNode(standards, itemId)?.photos?.find(
    ({ id, fileName }) => fileName === name || `${id}` === name,
  );
}

/** There is no such photo any more, on this device or on the back end. */
function* giveUpSaga(
  { ids }: TPlace,
  photoKey: string,
  { localId, standardId }: TAuditPhoto,
  why: string,
) {
  const photos = findPhotos(yield* select(selectAudit), ids.visitId, photoKey);
  // Its coach has removed it meanwhile, or the whole visit is closed.
  if (!photos.some((photo) => photo.localId === localId)) return;
  yield* put(removeAuditPhoto({ id: localId }, { ...ids, standardId }));
  const { name } = (yield* select(selectStandardById, standardId)) ?? {};
  const text = translate(`mobile.coach.audit.errors.${why}`, { standard: name });
  yield* call(handleError, new ResponseError(text));
}

const actionIdOf = (fileName: string) => `${EDataItemType.PHOTO}_${fileName}`;

function* uploadSaga(place: TPlace, photoKey: string, photo: TAuditPhoto) {
  const { fileName, localUrl, photoLabel } = photo;
  const { itemId, ids } = place;
  const meta = { ...ids, actionId: actionIdOf(fileName) };
  let { isTried } = photo;
  yield* put(uploadAuditPhoto([photo], meta));
  // Should the app end before the answer comes, the next run knows that it may have arrived.
  yield* call(storeNow, EReducerBasename.Audit);
  const received = yield* requestSaga({
    meta,
    async ask() {
      const held = isTried ? await findHeldPhoto(place, fileName) : undefined;
      isTried = true;
      if (held) return held;
      if (!(await files.exists(localUrl))) return undefined;
      const base64data = await files.readBase64(localUrl);
      const photos = await postAuditPhoto(ids.visitId, itemId, [
        { base64data, fileName, photoLabel },
      ]);
      const kept = photos.find((answer) => answer.fileName === fileName);
      if (!kept) throw unexpectedAnswer();
      return kept;
    },
    fail: () => uploadAuditPhotoFail([photo], meta),
    trouble: 'Unable to upload photo',
  });
  yield* put(uploadAuditPhotoSuccess(received ? [received] : [], meta));
  if (!received) yield* call(giveUpSaga, place, photoKey, photo, 'photoIsLost');
}

/**
 * An upload was refused: what the back end has of the item may have got into disorder. Has the item's
 * photos removed there and sent anew, once, but none whose file isn't on this device.
 */
function* renewSaga({ ids }: TPlace, photoKey: string) {
  const renewal = { renewed: photoKey };
  if (isAside(ids.visitId, renewal)) return false;
  putAside(ids.visitId, renewal);
  const photos = findPhotos(yield* select(selectAudit), ids.visitId, photoKey);
  const uploaded = photos.filter(({ id, localUrl }) => id !== undefined && localUrl);
  const areThere = yield* all(uploaded.map(({ localUrl }) => call(files.exists, localUrl)));
  const renewable = uploaded.filter((_, index) => areThere[index]);
  if (renewable.length > 0) yield* put(clearAndReuploadAuditPhotos(renewable, ids));
  return renewable.length > 0;
}

function* removeSaga(place: TPlace, id: string) {
  const { itemId, ids } = place;
  const meta = { ...ids, actionId: `REMOVED_${id}` };
  yield* requestSaga({
    meta,
    async ask() {
      const photoId = isPhotoId(id) ? id : (await findHeldPhoto(place, id))?.id;
      try {
        if (photoId !== undefined) await deleteAuditPhoto(ids.visitId, itemId, photoId);
      } catch (error) {
        // One that is gone already needs no removing.
        if (!isNotFound(error) || (await findHeldPhoto(place, `${photoId}`))) throw error;
      }
      if (mayStillArrive({ visitId: ids.visitId, actionId: actionIdOf(id) })) {
        throw new NobodyKnows();
      }
    },
    fail: () => postRemoveAuditPhotoFail({ id }, meta),
    trouble: 'Unable to remove photo',
  });
  yield* put(postRemoveAuditPhotoSuccess({ id }, meta));
}

function* labelSaga(place: TPlace, photoKey: string, photo: TAuditPhoto) {
  const { itemId, ids } = place;
  const { id = 0, photoLabel, localUrl, isLabelOld, labelBefore } = photo;
  const meta = { ...ids, photoId: id, actionId: `${EDataItemType.LABEL}_${id}` };
  try {
    const newer = yield* requestSaga({
      meta,
      async ask() {
        const held = isLabelOld ? await findHeldPhoto(place, `${id}`) : undefined;
        if (held?.photoLabel && held.photoLabel !== labelBefore) return held;
        await postAuditPhotoLabel(ids.visitId, itemId, id, photoLabel);
        return undefined;
      },
      fail: () => uploadAuditPhotoLabelFail({ photoLabel }, meta),
      trouble: 'Unable to upload photo label',
    });
    if (newer) yield* put(uploadAuditPhotoSuccess([newer], ids));
    yield* put(uploadAuditPhotoLabelSuccess({ photoLabel: newer?.photoLabel ?? photoLabel }, meta));
  } catch (error) {
    if (!isNotFound(error) && !isOutdated(error)) throw error;
    if (yield* call(findHeldPhoto, place, `${id}`)) throw error;
    yield* call(giveUpSaga, place, photoKey, photo, 'photoIsGone');
    yield* put(postRemoveAuditPhotoSuccess({ id }, ids));
    yield* call(removePhotoFile, localUrl);
  }
}

/** Photos whose refusal was told. They are tried again, and named in the summary. */
const told = new Set<string>();

function* tellRefusedSaga({ localId, standardId }: TAuditPhoto, error: unknown) {
  if (told.has(localId)) return;
  told.add(localId);
  const { name: standard } = (yield* select(selectStandardById, standardId)) ?? {};
  const title = translate('mobile.coach.audit.errors.photoIsRefused', { standard });
  yield* call(handleError, error, { title });
}

function* sendSaga(place: TPlace, photoKey: string, { removed, added, labelled }: TPhotoStep) {
  if (removed) yield* call(removeSaga, place, removed);
  if (labelled) yield* call(labelSaga, place, photoKey, labelled);
  if (!added) return;
  try {
    yield* call(uploadSaga, place, photoKey, added);
  } catch (error) {
    if (isRefusal(error) && (yield* call(renewSaga, place, photoKey))) return;
    if (isAtFault(error)) yield* call(tellRefusedSaga, added, error);
    throw error;
  }
}

/** Sends what waits of an item's photos, one thing after the other, until there is no more. */
function* workOffSaga(visitId: number, photoKey: string) {
  const { itemId, ...ids } = readPhotoKey(photoKey);
  const place = { itemId, ids: { ...ids, visitId } };
  const look = async (id: number) => findNode((await lookAtVisit(visitId))?.standards, id);
  /** Those that waited when the visit was looked at: it is large, and one look is enough for them. */
  let seen: readonly TAuditPhoto[] = [];
  for (let isWorthIt = true; isWorthIt; ) {
    yield* call(afterChoicesSaga, visitId, photoKey);
    const audit = yield* select(selectAudit);
    const step = findPhotoStep(audit, visitId, photoKey);
    if (!step) return;
    const what = describeStep(step);
    const isSeen = !step.added || seen.some(({ localId }) => localId === what.added);
    isWorthIt = yield* call(goOnSaga, visitId, what, function* send() {
      if (isSeen) yield* call(sendSaga, place, photoKey, step);
      // Its coach may take the photo away during the look: what is to be done is found anew.
      else if (!(yield* meetOtherAnswerSaga(visitId, itemId, what, look))) {
        seen = findPhotos(audit, visitId, photoKey);
      }
    });
    if (!isWorthIt) putOff(visitId, what);
  }
}

let lane = 0;

/** Sends what waits of a visit's photos. */
export function* sendPhotosSaga(visitId: number) {
  const keys = findPhotoKeys(yield* select(selectAudit), visitId);
  yield* all(
    keys.map((photoKey) =>
      call(inOneGo, { key: `photos/${visitId}`, part: photoKey }, function* () {
        lane = (lane + 1) % ITEMS_AT_ONCE;
        yield* inTurn({ key: 'photos', part: lane }, () => workOffSaga(visitId, photoKey));
      }),
    ),
  );
}
