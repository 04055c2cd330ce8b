import type { Action } from '@reduxjs/toolkit';
import { call, join, put, race, select, spawn, take } from 'typed-redux-saga';
import { selectUserId, selectUserName } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import { connectionChange } from '@/network/connectivity/actions';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isAtFault, isOfflineSaga, isUnanswered, isUnauthorized } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { unableToStore } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { ResponseError } from '@/network/responseError';
import { isGoingOn } from '@/network/turns';
import { crashReporter } from '@/platform/crashReporter';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { refreshLists } from '../lists/actions';
import { selectItemAt, selectStateKeyOf } from '../lists/selectors';
import { readPhoto } from '../photos/photoFile';
import { hasAnswer, isActive } from '../questions/rules';
import type { TChecklistItem, TRoutineItemMeta } from '../questions/types';
import {
  completeChecklistItemOffline,
  fileCorrectiveActions,
  syncPendingChecklists,
} from '../queue/actions';
import { createAnswerBody, createWaitingActions, isAlike, isUnsent } from '../queue/filing';
import { describeRefusedSaga, lookUpSaga } from '../queue/refusals';
import { selectPendingChecklist } from '../queue/selectors';
import { sendAnswerSaga, turnOf } from '../queue/sending';
import type { TPendingAddress, TUserMeta } from '../queue/types';
import {
  clearChecklistItemCorrectiveActions,
  clearChecklistItemCorrectiveAdapterActions,
  setChecklistItemProperty,
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterFail,
  setChecklistItemPropertyAdapterSuccess,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
} from './actions';
import { EChecklistItemPropertyContentTypes as EContentTypes } from './constants';
import type { TItemChange } from './types';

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
  const { error, isOffline } = yield* race({
    error: join(sending),
    isOffline: take(isConnectionLost),
  });
  if (isOffline || (yield* call(isOfflineSaga, error))) return { isOffline: true };
  return { isOffline: false, error };
}

let isTroubleTold = false;

/**
 * What is refused for good has to be entered again; anything else goes out later, without a word, unless the
 * app ends before and the device couldn't keep it. That is said once.
 */
function* tellFailureSaga(
  address: TPendingAddress,
  { itemId }: TRoutineItemMeta,
  isStored: boolean,
  error: unknown,
) {
  if (isAtFault(error)) {
    const title = translate('mobile.checklists.refused.one');
    const held = yield* call(lookUpSaga, address);
    const reason = yield* describeRefusedSaga(address, [itemId], error, held);
    yield* call(handleError, reason, { title });
    return;
  }
  if (!isStored && !isUnauthorized(error)) {
    if (!isTroubleTold) yield* call(handleError, unableToStore());
    isTroubleTold = true;
    return;
  }
  // What waits says so beside its question. Who has to sign in again is about to leave.
  if (isUnauthorized(error)) yield* call(handleError, error);
}

/** Sends what was just filed of a question, and shows how that ends. */
function* sendFiledSaga(
  { succeed, fail }: TGeneration,
  meta: TRoutineItemMeta,
  userId: TUserMeta['userId'],
) {
  const isSessionOver = networkManager.followSession();
  const { storeId, checklistId, itemId } = meta;
  const isStored = yield* call(storeNow, EReducerBasename.Checklists);
  if (isStored) isTroubleTold = false;

  const address = { userId, storeId, checklistId };
  const { isOffline, error } = yield* sendWhileConnectedSaga(address, itemId);
  // The next user's questions are none of its business.
  if (isSessionOver()) return;
  const isWaiting = isUnsent(yield* select(selectPendingChecklist, address), itemId);
  // Whoever waits to send a later change will tell how it all ended, unless that has gone with what was refused.
  const isLast = isAtFault(error) && !isWaiting;
  if (!isOffline && !isLast && isGoingOn(turnOf(meta, itemId))) return;

  const { isUploadFailed } = (yield* select(selectItemAt, meta)) ?? {};
  // It may have gone out with the rest of the queue, and been refused.
  const isRefused = isAtFault(error) || (isUploadFailed && !isWaiting);
  // What waits counts like what is saved: it leads to follow-ups, and the routine can be submitted.
  const end = { ...meta, isWaiting, isUnkept: isWaiting && !isStored };
  yield* put(isRefused ? fail(error, meta) : succeed(end));
  if (!error && !end.isUnkept) return;

  leaveBreadcrumb(error, meta);
  yield* call(tellFailureSaga, address, meta, isStored, error);
  // The connection is there all the same: once more, without another word.
  if (isUnanswered(error)) yield* put(syncPendingChecklists());
  // A colleague may have submitted the routine meanwhile: then it says so itself.
  else if (isAtFault(error)) yield* put(refreshLists());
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
  const meta = { ...request, isPhoto: hasPhoto(change) };
  const { correctiveActions } = item;
  const isWithdrawal = correctiveActions?.actions?.some(({ selected }) => selected);
  if (isWithdrawal) yield* put(generation.withdrawActions(change, meta));
  const withdrawnActionsId = isWithdrawal ? correctiveActions?.id : undefined;
  const filing = { ...meta, ...user, withdrawnActionsId };
  const answer = { ...createAnswerBody(item, change, photo), isUnasked: request.isUnasked };
  yield* put(completeChecklistItemOffline(answer, filing));
  yield* call(sendFiledSaga, generation, meta, user.userId);
}

/** Saves the corrective actions chosen for an answer out of range, in the same way. */
function* saveActionsSaga(
  generation: TGeneration,
  item: TChecklistItem,
  meta: TRoutineItemMeta,
  user: TUserMeta,
) {
  const actions = createWaitingActions(item);
  // Another answer has come since they were asked for, and needs none.
  if (!actions || item.outOfRange === false) {
    yield* put(generation.withdrawActions({ contentType: [] }, meta));
    yield* put(generation.succeed(meta));
    return;
  }
  const filing = { ...meta, ...user };
  // Without their answer they say nothing: one that was refused is tried again.
  if (item.refused?.length)
    yield* put(completeChecklistItemOffline(createAnswerBody(item), filing));
  yield* put(fileCorrectiveActions(actions, filing));
  yield* call(sendFiledSaga, generation, meta, user.userId);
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
    yield* call(saveActionsSaga, generation, item, meta, { userId, userName });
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

function* findFollowUpsSaga(address: TRoutineItemMeta) {
  const { dependents = [] } = (yield* select(selectItemAt, address)) ?? {};
  const followUps: TChecklistItem[] = [];
  for (const itemId of dependents) {
    const item = yield* select(selectItemAt, { ...address, itemId });
    if (item) followUps.push(item);
  }
  return followUps;
}

/**
 * What was answered to a follow-up says something of the incident that it was asked for. Once that is over,
 * it must neither count for the next one nor lead to follow-ups of its own. What somebody has answered
 * meanwhile is of this one.
 */
function* emptyFollowUpsSaga(address: TRoutineItemMeta, before: readonly TChecklistItem[]) {
  const isOfThis = (item: TChecklistItem) =>
    isActive(item) &&
    before.some(
      (earlier) =>
        earlier.id === item.id && (isActive(earlier) || !isAlike(earlier, item, ['answer'])),
    );
  for (const item of yield* call(findFollowUpsSaga, address)) {
    if (!hasAnswer(item) || item.snooze || isOfThis(item)) continue;
    const none = { value: null, notAvailable: false, inputSource: undefined, outOfRange: false };
    const change = { ...none, contentType: [EContentTypes.VALUE] };
    const meta = { ...address, itemId: item.id, name: item.name, isUnasked: true };
    yield* put(setChecklistItemProperty(change, meta));
  }
}

export function* setChecklistItemPropertyAdapterSaga({ payload, meta }: TAnswerAction) {
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  if (!includeDynamicRoutine()) return;
  const isSessionOver = networkManager.followSession();
  const address = { ...meta, stateKey: yield* select(selectStateKeyOf, meta) };
  const followUps = yield* call(findFollowUpsSaga, address);
  yield* put(setChecklistItemPropertyAdapter(payload, address));
  yield* call(saveSaga, dynamic, payload, address);
  if (!isSessionOver()) yield* call(emptyFollowUpsSaga, address, followUps);
}
