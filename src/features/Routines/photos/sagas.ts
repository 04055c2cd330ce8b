import { call, delay, put, select } from 'typed-redux-saga';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import {
  isAnswered,
  isAtFault,
  isGivenUp,
  isNotFound,
  isOfflineSaga,
  isUnauthorized,
  isUndone,
} from '@/network/failures';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { NobodyKnows } from '@/network/once/errors';
import { isOfEndedSession, ResponseError, withAdvice } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { now } from '@/utils/clock';
import { LATE, refreshRoutineSaga } from '../lists/refresh';
import { selectItemAt, selectStateKeyOf } from '../lists/selectors';
import type { TRoutineItemMeta } from '../questions/types';
import { filePhoto, settlePendingChecklist } from '../queue/actions';
import { selectPendingChecklist } from '../queue/selectors';
import { sendNowSaga, turnOf } from '../queue/sending';
import type { TPendingAddress, TWaitingPhoto } from '../queue/types';
import { requireUserSaga } from '../queue/user';
import {
  type deleteCheckListAttachments,
  deleteCheckListAttachmentsAdapter,
  deleteCheckListAttachmentsAdapterFail,
  deleteCheckListAttachmentsAdapterSuccess,
  deleteCheckListAttachmentsFail,
  deleteCheckListAttachmentsSuccess,
  postCheckListAttachmentsAdapterFail,
  postCheckListAttachmentsAdapterRequest,
  postCheckListAttachmentsAdapterSuccess,
  postCheckListAttachmentsFail,
  type postCheckListAttachmentsRequest,
  postCheckListAttachmentsSuccess,
} from './actions';
import { postCheckListAttachments, removeChecklistAttachments } from './api';
import { CHECKLIST_IMAGE_SELECTION_LIMITS } from './constants';
import { readPhoto } from './photoFile';

/** The question's addresses in the storages that hold it. */
function* selectPlacesSaga(meta: TRoutineItemMeta) {
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  const stateKey = yield* select(selectStateKeyOf, meta);
  return {
    listed: { ...meta, stateKey: undefined },
    dynamic: includeDynamicRoutine() ? { ...meta, stateKey } : undefined,
  };
}

function* selectAddressSaga({ storeId, checklistId }: TRoutineItemMeta) {
  return { ...(yield* call(requireUserSaga)), storeId, checklistId };
}

/** The other photos as they stand now: some may have come or gone while these were on their way. */
function* selectOthersSaga(place: TRoutineItemMeta, ids: readonly number[]) {
  const { attachments = [] } = (yield* select(selectItemAt, place)) ?? {};
  return attachments.filter(({ id }) => !ids.includes(id));
}

/**
 * Whether the back end has another photo of the question by now, which then shows it. Undefined where it won't
 * say, and null as long as it can't.
 */
function* findOutSaga(place: TRoutineItemMeta, known: readonly number[]) {
  try {
    yield* call(refreshRoutineSaga, place);
    return (yield* call(selectOthersSaga, place, known)).length > 0;
  } catch (error) {
    return isAtFault(error) ? undefined : null;
  }
}

/**
 * Says of which question the photo was, and what is to be done. Without an answer it may have arrived all
 * the same: nobody should have to add it twice. Tells whether its fate is known; otherwise it stays filed, and
 * the queue finds out.
 */
function* reportFailureSaga(
  error: unknown,
  place: TRoutineItemMeta,
  { name, known }: TWaitingPhoto,
) {
  const text = (key: string) => translate(`mobile.checklists.photos.${key}`, { name });
  const title = text('notSaved.title');
  if (yield* call(isOfflineSaga, error)) {
    yield* call(handleSaveError, error, { title, subtitle: text('notSaved.offline') });
    return true;
  }
  if (isGivenUp(error)) yield* delay(LATE);
  const isThere = yield* call(findOutSaga, place, known);
  if (isUndone(error)) {
    // A colleague's may have taken the last place: no other one fits either.
    const isFull =
      (yield* call(selectOthersSaga, place, [])).length >= CHECKLIST_IMAGE_SELECTION_LIMITS;
    const reason = isFull ? error : withAdvice(error, text('notSaved.refused'));
    yield* call(handleSaveError, reason, { title });
  } else if (isThere === false && isAnswered(error)) {
    yield* call(handleSaveError, withAdvice(error, text('notSaved.refused')), { title });
  } else if (isThere === false) {
    yield* call(handleSaveError, error, { title, subtitle: text('notSaved.again') });
  } else if (isThere === null) {
    yield* call(handleSaveError, new NobodyKnows());
    return false;
  } else {
    const params = { title: text('unsure.title'), subtitle: text('unsure.subtitle') };
    yield* call(handleSaveError, error, params);
  }
  return true;
}

/** Sends a photo that has been filed. Gives it as the back end has taken it. */
function* sendFiledSaga(address: TPendingAddress, waiting: TWaitingPhoto, place: TRoutineItemMeta) {
  const { photos = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
  // It has gone out with the rest of the queue.
  if (!photos.includes(waiting)) return [];
  const { itemId, photo } = waiting;
  const settled = settlePendingChecklist({ ...address, photos: [waiting] });
  try {
    const imageBase64 = yield* call(readPhoto, photo.imageUrl);
    if (!imageBase64) {
      const text = translate('mobile.checklists.currentItem.questionUploadPhotoFailed');
      throw new ResponseError(text);
    }
    const taken = yield* sendNowSaga(address, () =>
      postCheckListAttachments([{ imageBase64 }], address.checklistId, itemId),
    );
    yield* put(settled);
    return taken.map(({ id }) => ({ ...photo, id }));
  } catch (error) {
    // When its author has left, or has to sign in again, it goes out once they are back.
    if (isUnauthorized(error)) yield* call(handleError, error);
    else if (!isOfEndedSession(error)) {
      const isKnown = yield* call(reportFailureSaga, error, place, waiting);
      if (isKnown) yield* put(settled);
    }
    throw error;
  }
}

/**
 * Photos don't wait for a network: of one that can't be sent now the user is told. It is filed all the
 * same, so that it goes out later when the end of the app or the session comes in between.
 */
export function* postCheckListAttachmentsSaga({
  payload: photo,
  meta,
}: ReturnType<typeof postCheckListAttachmentsRequest>) {
  const { listed, dynamic } = yield* call(selectPlacesSaga, meta);
  if (dynamic) yield* put(postCheckListAttachmentsAdapterRequest(photo, meta));
  const place = dynamic ?? listed;
  const { name } = (yield* select(selectItemAt, place)) ?? {};
  const known = (yield* call(selectOthersSaga, place, [])).map(({ id }) => id);
  try {
    const address = yield* call(selectAddressSaga, meta);
    const waiting = { itemId: meta.itemId, name, photo, known, at: now() };
    yield* put(filePhoto(waiting, address));
    yield* inTurn(turnOf(meta, 'photos'), function* () {
      const added = yield* sendFiledSaga(address, waiting, place);
      const ids = added.map(({ id }) => id);
      const others = yield* call(selectOthersSaga, listed, ids);
      yield* put(postCheckListAttachmentsSuccess([...added, ...others], listed));
      if (!dynamic) return;
      const ofDynamic = yield* call(selectOthersSaga, dynamic, ids);
      yield* put(postCheckListAttachmentsAdapterSuccess([...added, ...ofDynamic], dynamic));
    });
  } catch (error) {
    yield* put(postCheckListAttachmentsFail(error, meta));
    if (dynamic) yield* put(postCheckListAttachmentsAdapterFail(error, dynamic));
  }
}

export function* deleteCheckListAttachmentsSaga({
  payload: attachmentId,
  meta,
}: ReturnType<typeof deleteCheckListAttachments>) {
  const { listed, dynamic } = yield* call(selectPlacesSaga, meta);
  if (dynamic) yield* put(deleteCheckListAttachmentsAdapter(attachmentId, meta));
  try {
    const address = yield* call(selectAddressSaga, meta);
    try {
      yield* sendNowSaga(address, () =>
        removeChecklistAttachments(attachmentId, meta.checklistId, meta.itemId),
      );
    } catch (error) {
      // An earlier attempt has worked, though its answer was lost.
      if (!isNotFound(error)) throw error;
    }
    const others = yield* call(selectOthersSaga, listed, [attachmentId]);
    yield* put(deleteCheckListAttachmentsSuccess(others, listed));
    if (dynamic) {
      const ofDynamic = yield* call(selectOthersSaga, dynamic, [attachmentId]);
      yield* put(deleteCheckListAttachmentsAdapterSuccess(ofDynamic, dynamic));
    }
  } catch (error) {
    yield* call(handleSaveError, error);
    yield* put(deleteCheckListAttachmentsFail(error));
    if (dynamic) yield* put(deleteCheckListAttachmentsAdapterFail(error));
  }
}
