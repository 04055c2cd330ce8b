import type { Action } from '@reduxjs/toolkit';
import { call, join, put, race, select, spawn, take } from 'typed-redux-saga';
import { selectUserId, selectUserName } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import { connectionChange } from '@/network/connectivity/actions';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isOfflineSaga, isUnanswered } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { ResponseError, withMessage } from '@/network/responseError';
import { inTurn, isAwaited } from '@/network/turns';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { selectItemAt, selectRoutineDataType } from '../lists/selectors';
import { readPhoto } from '../photos/photoFile';
import { getStateKey } from '../questions/keys';
import type { TChecklistItem, TRoutineItemMeta } from '../questions/types';
import {
  completeChecklistItemOffline,
  settlePendingChecklist,
  syncPendingChecklists,
} from '../queue/actions';
import { createAnswerBody, isUnsent } from '../queue/filing';
import { selectPendingChecklist } from '../queue/selectors';
import { sendAnswerSaga, sendNowSaga, sendWaitingAnswerSaga, turnOf } from '../queue/sending';
import type { TPendingAddress, TUserMeta } from '../queue/types';
import {
  clearChecklistItemCorrectiveActions,
  clearChecklistItemCorrectiveAdapterActions,
  type setChecklistItemProperty,
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterFail,
  setChecklistItemPropertyAdapterSuccess,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
} from './actions';
import { putCorrectiveAction } from './api';
import { EChecklistItemPropertyContentTypes as EContentTypes } from './constants';
import type { TCorrectiveActionsChange, TItemChange } from './types';

/** The two generations of routines keep their questions apart, and close an answer with actions of their own. */
type TGeneration = {
  withdrawActions: (change: TItemChange, meta: TRoutineItemMeta) => Action;
  succeed: (meta: TRoutineItemMeta) => Action;
  fail: (error: unknown, meta: TRoutineItemMeta) => Action;
};

const listed: TGeneration = {
  withdrawActions: clearChecklistItemCorrectiveActions,
  succeed: (meta) => setChecklistItemPropertySuccess(undefined, meta),
  fail: setChecklistItemPropertyFail,
};
const dynamic: TGeneration = {
  withdrawActions: (data, meta) => clearChecklistItemCorrectiveAdapterActions({ data, meta }),
  succeed: (meta) => setChecklistItemPropertyAdapterSuccess(meta.storeId, meta),
  fail: setChecklistItemPropertyAdapterFail,
};

const hasPhoto = ({ contentType }: TItemChange) => contentType.includes(EContentTypes.PHOTO);

const isConnectionLost = (action: Action) =>
  connectionChange.match(action) && action.payload === false;

const leaveBreadcrumb = (error: unknown, meta: TRoutineItemMeta) =>
  crashReporter.addBreadcrumb({
    category: 'API',
    message: 'Unable to submit checklist item',
    data: { meta, responseError: error },
    level: 'debug',
  });

/** Sends a filed answer, as long as there is a network. */
function* sendWhileConnectedSaga(address: TPendingAddress, itemId: number) {
  if (!(yield* select(selectIsNetworkConnected))) return { isOffline: true };
  // On its own, so that it comes to its end whatever becomes of this task: later changes of the
  // question wait for that.
  const sending = yield* spawn(sendAnswerSaga, address, itemId);
  const { end } = yield* race({ end: join(sending), isOffline: take(isConnectionLost) });
  if (!end || (yield* call(isOfflineSaga, end.error))) return { isOffline: true };
  return { isOffline: false, ...end };
}

/**
 * Saves an answer. It is filed in the queue first, where nothing can lose it any more, and sent from
 * there. Without a network it counts as saved once the device has stored it.
 */
function* saveAnswerSaga(
  generation: TGeneration,
  change: TItemChange,
  photo: string | undefined,
  item: TChecklistItem,
  request: TRoutineItemMeta,
  user: TUserMeta,
) {
  const isSessionOver = networkManager.followSession();
  const isPhoto = hasPhoto(change);
  const meta = { ...request, isPhoto };
  const { storeId, checklistId, itemId } = meta;

  const { correctiveActions } = item;
  const isWithdrawal = correctiveActions?.actions?.some(({ selected }) => selected);
  if (isWithdrawal) yield* put(generation.withdrawActions(change, meta));
  const withdrawnActionsId = isWithdrawal ? correctiveActions?.id : undefined;
  const filing = { ...meta, ...user, withdrawnActionsId };
  yield* put(completeChecklistItemOffline(createAnswerBody(item, change, photo), filing));
  const isStored = yield* call(storeNow, EReducerBasename.Checklists);

  const address = { userId: user.userId, storeId, checklistId };
  const { isOffline, error } = yield* sendWhileConnectedSaga(address, itemId);
  // The next user's questions are none of its business.
  if (isSessionOver()) return;
  // Whoever waits to send a later change of the question will tell how it all ended.
  if (!isOffline && isAwaited(turnOf(meta, itemId))) return;

  if (error || (isOffline && !isStored)) {
    yield* put(generation.fail(error, meta));
    leaveBreadcrumb(error, meta);
    const text = translate(
      `mobile.checklists.currentItem.${isPhoto ? 'questionUploadPhotoFailed' : 'questionUploadFailed'}`,
    );
    yield* call(handleError, withMessage(error, text));
    // The connection is there all the same: once more, without another word.
    if (isUnanswered(error)) yield* put(syncPendingChecklists());
    return;
  }
  const { isUploadFailed } = (yield* select(selectItemAt, meta)) ?? {};
  const isWaiting = isUnsent(yield* select(selectPendingChecklist, address), itemId);
  // It may have gone out with the rest of the queue, and been refused.
  const isRefused = isUploadFailed && !isWaiting;
  yield* put(isRefused ? generation.fail(error, meta) : generation.succeed({ ...meta, isWaiting }));
}

const areActionsWanted = ({ outOfRange, correctiveActions }: TChecklistItem) =>
  outOfRange !== false && correctiveActions?.actions?.some(({ selected }) => selected);

/** Saves the corrective actions chosen for an answer out of range. They don't wait for a network. */
function* saveActionsSaga(
  { withdrawActions, succeed, fail }: TGeneration,
  { comment, imageUrl, actions }: TCorrectiveActionsChange,
  item: TChecklistItem,
  meta: TRoutineItemMeta,
  user: TUserMeta,
) {
  const isSessionOver = networkManager.followSession();
  const { storeId, checklistId, itemId } = meta;
  const address = { userId: user.userId, storeId, checklistId };
  const correctiveActionId = item.correctiveActions?.id ?? 0;
  try {
    yield* inTurn(turnOf(meta, itemId), function* () {
      // A photo that the back end has already is shown from there.
      const isNewPhoto = imageUrl && files.isOwn(imageUrl);
      const base64image = isNewPhoto ? yield* call(files.readBase64, imageUrl) : '';
      // Without their answer they say nothing: one that was refused is tried again.
      if (item.isRefused) {
        yield* put(completeChecklistItemOffline(createAnswerBody(item), { ...meta, ...user }));
      }
      yield* call(sendWaitingAnswerSaga, address, itemId);
      // A later answer may have withdrawn them, or need none.
      const current = yield* select(selectItemAt, meta);
      if (current && !areActionsWanted(current)) {
        yield* put(withdrawActions({ contentType: [] }, meta));
        return;
      }
      yield* call(sendNowSaga, address, () =>
        putCorrectiveAction(
          { checklistId, checklistItemId: itemId, correctiveActionId },
          { comment, actions, base64image },
        ),
      );
      // They replace what was withdrawn before, but not what an answer has withdrawn since.
      const { items = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
      if (items.some(({ id }) => id === itemId)) return;
      yield* put(settlePendingChecklist({ ...address, clearedActions: [itemId] }));
    });
    if (!isSessionOver() && !isAwaited(turnOf(meta, itemId))) yield* put(succeed(meta));
  } catch (error) {
    if (isSessionOver()) return;
    yield* put(fail(error, meta));
    leaveBreadcrumb(error, meta);
    yield* call(handleSaveError, error);
  }
}

function* saveSaga(generation: TGeneration, change: TItemChange, meta: TRoutineItemMeta) {
  // First, so that the answer is filed as the question stands when it is filed.
  const photo = hasPhoto(change)
    ? yield* call(readPhoto, change.imageUrl || change.imageStoragePath)
    : undefined;
  const item = yield* select(selectItemAt, meta);
  const userId = yield* select(selectUserId);
  const userName = yield* select(selectUserName);
  if (!item || !userId) {
    yield* put(generation.fail(new ResponseError('The question or its user is gone'), meta));
  } else if (change.correctiveActions) {
    yield* call(saveActionsSaga, generation, change.correctiveActions, item, meta, {
      userId,
      userName,
    });
  } else yield* call(saveAnswerSaga, generation, change, photo, item, meta, { userId, userName });
}

type TAnswerAction = ReturnType<typeof setChecklistItemProperty>;

export function* setChecklistItemPropertySaga({ payload, meta }: TAnswerAction) {
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  // The other task answers, but this request's loading flag has to end.
  if (includeDynamicRoutine()) {
    yield* put(setChecklistItemPropertySuccess(undefined, { ...meta, isPhoto: false }));
  } else yield* call(saveSaga, listed, payload, meta);
}

export function* setChecklistItemPropertyAdapterSaga({ payload, meta }: TAnswerAction) {
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  if (!includeDynamicRoutine()) return;
  const address = { ...meta, stateKey: getStateKey(yield* select(selectRoutineDataType)) };
  yield* put(setChecklistItemPropertyAdapter(payload, address));
  yield* call(saveSaga, dynamic, payload, address);
}
