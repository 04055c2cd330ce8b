import { call, put, select } from 'typed-redux-saga';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import { isNotFound, isOfflineSaga, isUnanswered } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { isOfEndedSession, ResponseError } from '@/network/responseError';
import { refreshRoutineSaga } from '../lists/refresh';
import { selectItemAt, selectRoutineDataType } from '../lists/selectors';
import { getStateKey } from '../questions/keys';
import type { TRoutineItemMeta } from '../questions/types';
import { sendNowSaga } from '../queue/sending';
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
import { readPhoto } from './photoFile';

/** The question's addresses in the storages that hold it. */
function* selectPlacesSaga(meta: TRoutineItemMeta) {
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  const stateKey = getStateKey(yield* select(selectRoutineDataType));
  return {
    listed: { ...meta, stateKey: undefined },
    dynamic: includeDynamicRoutine() ? { ...meta, stateKey } : undefined,
  };
}

function* selectAddressSaga({ storeId, checklistId }: TRoutineItemMeta) {
  const { userId } = yield* call(requireUserSaga);
  return { userId, storeId, checklistId };
}

/** The other photos as they stand now: some may have come or gone while these were on their way. */
function* selectOthersSaga(place: TRoutineItemMeta, ids: readonly number[]) {
  const { attachments = [] } = (yield* select(selectItemAt, place)) ?? {};
  return attachments.filter(({ id }) => !ids.includes(id));
}

/** How many photos the back end has of the question by now, which then shows them; if it can say. */
function* countHeldSaga(place: TRoutineItemMeta) {
  try {
    yield* call(refreshRoutineSaga, place);
    return (yield* call(selectOthersSaga, place, [])).length;
  } catch {
    return undefined;
  }
}

/** Without an answer the photo may have arrived all the same: nobody should have to add it twice. */
function* reportFailureSaga(error: unknown, place: TRoutineItemMeta, countBefore: number) {
  const text = (key: string) => translate(`mobile.checklists.photos.${key}`);
  if (!isUnanswered(error) || isOfEndedSession(error)) {
    yield* call(handleSaveError, error);
    return;
  }
  const isOffline = yield* call(isOfflineSaga, error);
  const count = isOffline ? undefined : yield* call(countHeldSaga, place);
  if (count === undefined) {
    yield* call(handleSaveError, error, { subtitle: text('notSaved.offline') });
  } else if (count > countBefore) {
    const params = { title: text('unsure.title'), subtitle: text('unsure.subtitle') };
    yield* call(handleSaveError, error, params);
  } else yield* call(handleSaveError, error, { subtitle: text('notSaved.again') });
}

/** Photos don't wait for a network: one that can't be sent now is not kept, and the user is told. */
export function* postCheckListAttachmentsSaga({
  payload: photo,
  meta,
}: ReturnType<typeof postCheckListAttachmentsRequest>) {
  const { listed, dynamic } = yield* call(selectPlacesSaga, meta);
  if (dynamic) yield* put(postCheckListAttachmentsAdapterRequest(photo, meta));
  const countBefore = (yield* call(selectOthersSaga, dynamic ?? listed, [])).length;
  try {
    const imageBase64 = yield* call(readPhoto, photo.imageUrl);
    if (!imageBase64) {
      throw new ResponseError(translate('mobile.checklists.currentItem.questionUploadPhotoFailed'));
    }
    const address = yield* call(selectAddressSaga, meta);
    const taken = yield* sendNowSaga(address, () =>
      postCheckListAttachments([{ imageBase64 }], meta.checklistId, meta.itemId),
    );
    const added = taken.map(({ id }) => ({ ...photo, id }));
    const ids = added.map(({ id }) => id);
    const others = yield* call(selectOthersSaga, listed, ids);
    yield* put(postCheckListAttachmentsSuccess([...added, ...others], listed));
    if (dynamic) {
      const ofDynamic = yield* call(selectOthersSaga, dynamic, ids);
      yield* put(postCheckListAttachmentsAdapterSuccess([...added, ...ofDynamic], dynamic));
    }
  } catch (error) {
    yield* call(reportFailureSaga, error, dynamic ?? listed, countBefore);
    yield* put(postCheckListAttachmentsFail(error));
    if (dynamic) yield* put(postCheckListAttachmentsAdapterFail(error));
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
