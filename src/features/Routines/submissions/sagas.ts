import type { Action } from '@reduxjs/toolkit';
import { call, cancel, delay, fork, join, put, select, spawn, take } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { whenTypingRests } from '@/components/inputs/typing';
import { openModal, withdrawModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModal } from '@/components/modals/selectors';
import { cameraState } from '@/components/photos/cameraState';
import { showSnackbar } from '@/components/snackbar/actions';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import { hasLeft, isShown, navigate } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isOfflineSaga, isUnanswered, isUnauthorized } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { unableToStore } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { ResponseError } from '@/network/responseError';
import { begin } from '@/network/turns';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { EChecklistRoutes } from '../constants';
import { createRoutinesRequest, fetchChecklists, fetchChecklistsV2 } from '../lists/actions';
import { findItems } from '../lists/findItems';
import { selectAnswers, selectShownChecklists } from '../lists/selectors';
import { ETypeChecklist } from '../questions/constants';
import { getStateKey } from '../questions/keys';
import {
  completeChecklistItemOffline,
  fileCorrectiveActions,
  settlePendingChecklist,
  submitChecklistOffline,
  syncPendingChecklists,
} from '../queue/actions';
import { isBusy, isComplete } from '../queue/completeness';
import {
  createAnswerBody,
  createWaitingActions,
  findRoutine,
  isAwaited,
  isSubmitted,
} from '../queue/filing';
import { takeBackSaga } from '../queue/refusals';
import { selectPending, selectPendingChecklist } from '../queue/selectors';
import { syncPendingItem, turnOf } from '../queue/sending';
import type { TPendingAddress, TUserMeta } from '../queue/types';
import { requireUserSaga } from '../queue/user';
import {
  type submitChecklist,
  submitChecklistFail,
  submitChecklistFailV2,
  submitChecklistSuccess,
  type submitChecklistV2,
  submitChecklistV2Success,
} from './actions';
import { getCurrentPosition } from './position';
import type { TSubmitChecklist, TSubmitNoticeParams, TWaitingSubmission } from './types';

/** A press of the button takes the focus from a field, whose answer may come this much later. */
const POLL_INTERVAL = 200;
/** No request runs longer. */
const LONGEST_UPLOAD = 2 * MIN_IN_MS;

const { MANDATORY_ROUTINE, SUCCESS_ROUTINE } = ETypeChecklist;

function* waitForAnswersSaga(address: TPendingAddress) {
  const end = now() + LONGEST_UPLOAD;
  // An old device takes seconds to hand over a photo, and nobody knows of it until then.
  while (
    now() < end &&
    (cameraState.isOpen || isBusy(yield* select(selectShownChecklists), address))
  )
    yield* delay(POLL_INTERVAL);
}

/** Answers that failed, and no longer wait either, go into the queue once more. */
function* fileFailedAnswersSaga(address: TPendingAddress, userName: string) {
  const { storeId, checklistId } = address;
  const failed = findItems(
    yield* select(selectShownChecklists),
    (item, id, ownStoreId) =>
      item.isUploadFailed && !item.refused?.length && id === checklistId && ownStoreId === storeId,
  );
  const pending = yield* select(selectPending);
  for (const { item, address: place } of failed) {
    // It may be somebody else's, who has used this device before.
    if (isAwaited(pending, address, item.id)) continue;
    const meta = { ...place, ...address, userName };
    yield* put(completeChecklistItemOffline(createAnswerBody(item), meta));
    const actions = item.areActionsUnsaved && createWaitingActions(item);
    if (actions) yield* put(fileCorrectiveActions(actions, meta));
  }
}

type TAuthor = TUserMeta & { storeId: number };

const incomplete = () => translate('mobile.checklists.refused.incomplete');

/** How a press of "Submit" has ended. What is taken back is the user's to go on with; they have read why. */
type TFate = 'sent' | 'waiting' | 'refused' | 'takenBack';

function* takeEndSaga({ userId, storeId, checklistId }: TPendingAddress) {
  const isEnd = (action: Action) =>
    settlePendingChecklist.match(action) &&
    action.payload.isSubmission === true &&
    action.payload.userId === userId &&
    action.payload.storeId === storeId &&
    action.payload.checklistId === checklistId;
  const { payload } = yield* take<ReturnType<typeof settlePendingChecklist>>(isEnd);
  if (!payload.isRefused) return 'sent';
  return payload.isTakenBack ? 'takenBack' : 'refused';
}

/** Sends a filed submission as soon as nothing of the routine is on its way any more. */
function* sendFiledSaga(submission: TWaitingSubmission, author: TAuthor, isStored: boolean) {
  const { checklistId } = submission;
  const address = { userId: author.userId, storeId: author.storeId, checklistId };
  const isOver = networkManager.followSession();
  const isWaiting = () => select((state) => isSubmitted(selectPendingChecklist(state, address)));

  const isOnline = yield* select(selectIsNetworkConnected);
  const location = isOnline ? yield* call(getCurrentPosition) : undefined;
  yield* call(waitForAnswersSaga, address);
  // That can take a while, in which the user may have given another answer, or left.
  if (!isOver() && (yield* isWaiting())) {
    if (isComplete(yield* select(selectShownChecklists), address)) {
      yield* put(submitChecklistOffline({ ...submission, location }, author));
    } else {
      yield* call(takeBackSaga, address, incomplete());
    }
  }
  const isConnected = yield* select(selectIsNetworkConnected);
  const error = isConnected ? yield* call(syncPendingItem, address, true) : undefined;
  if (!isStored && (yield* isWaiting()) && !(yield* call(storeNow, EReducerBasename.Checklists))) {
    // It would be open again with the next start, and nobody would know.
    yield* call(takeBackSaga, address, unableToStore().message);
  }
  return error;
}

/**
 * Submits a routine in the name of whoever has pressed the button. It is filed first, where nothing can lose it any
 * more, and sent from there: now or, if that fails for a passing reason, later.
 */
function* submitSaga({ checklistId, submitTimestamp }: TSubmitChecklist, author: TAuthor) {
  const address = { userId: author.userId, storeId: author.storeId, checklistId };
  const isListed = findRoutine(yield* select(selectShownChecklists), address) !== undefined;
  const submission = { checklistId, submitTimestamp };
  const file = function* (answers?: TWaitingSubmission['answers']) {
    yield* put(submitChecklistOffline({ ...submission, answers }, author));
    return yield* call(storeNow, EReducerBasename.Checklists);
  };
  // Nothing goes out before the last answer is there.
  const endTurn = begin(turnOf(address));
  try {
    yield* call(file, yield* select(selectAnswers, address));
    yield* delay(POLL_INTERVAL);
  } finally {
    endTurn();
  }
  if (!isListed || !isComplete(yield* select(selectShownChecklists), address, true)) {
    yield* call(takeBackSaga, address, incomplete());
    return { fate: 'takenBack' as const };
  }
  const end = yield* fork(takeEndSaga, address);
  try {
    yield* call(fileFailedAnswersSaga, address, author.userName);
    const isStored = yield* call(file);
    const error = yield* call(sendFiledSaga, submission, author, isStored);
    return { fate: end.isRunning() ? ('waiting' as const) : end.result<TFate>(), error };
  } finally {
    yield* cancel(end);
  }
}

/** Why a submission hasn't been sent yet. */
function* reasonForWaitingSaga() {
  // Only its answer may have got lost: who is online needn't look for a network.
  const isOnline = yield* select(selectIsNetworkConnected);
  return translate(
    `mobile.checklists.currentTab.offlineSubmitModal.${isOnline ? 'unanswered' : 'subtitle'}`,
  );
}

/** In passing, without taking the user from what they do. */
function* mentionSaga(isSent: boolean) {
  const text = isSent
    ? translate('mobile.checklists.currentTab.successSubmitModal.title')
    : yield* reasonForWaitingSaga();
  yield* put(showSnackbar({ text }));
}

function* showNoticeSaga(
  isSent: boolean,
  { checklistId, isOverdue, isSuccessRoutine }: TSubmitChecklist,
  storeId: number,
) {
  yield* put(
    openModal({
      name: isSent ? EModals.SUCCESS_SUBMIT_CHECKLIST : EModals.OFFLINE_SUBMIT_CHECKLIST,
      params: {
        title: isSent ? translate('mobile.checklists.currentTab.successSubmitModal.title') : '',
        subtitle: isSent ? '' : yield* reasonForWaitingSaga(),
        storeId,
        checklistId,
        showPoint: !isOverdue && !isSuccessRoutine,
      },
    }),
  );
}

/** Who still reads that a routine waits hears that it doesn't any more. */
export function* correctNoticeSaga({ payload }: ReturnType<typeof settlePendingChecklist>) {
  const { isSubmission, isRefused, storeId, checklistId } = payload;
  if (!isSubmission) return;
  const { name, params, queue } = yield* select(selectModal);
  // It may still be behind another one.
  const told = [{ name, params }, ...queue]
    .filter((one) => one.name === EModals.OFFLINE_SUBMIT_CHECKLIST)
    .map((one): Partial<TSubmitNoticeParams> => one.params ?? {})
    .find((one) => one.storeId === storeId && one.checklistId === checklistId);
  if (!told) return;
  yield* put(withdrawModal(told));
  // Why it was refused is told by itself.
  if (isRefused) return;
  const title = translate('mobile.checklists.currentTab.successSubmitModal.title');
  const { showPoint = false } = told;
  yield* put(
    openModal({
      name: EModals.SUCCESS_SUBMIT_CHECKLIST,
      params: { title, subtitle: '', storeId, checklistId, showPoint },
    }),
  );
}

const lists = [
  EChecklistRoutes.CHECKLISTS_CURRENT,
  EChecklistRoutes.CHECKLISTS_HISTORY,
  EChecklistRoutes.OTHER_FORMS,
];

/**
 * Finding the position and sending take a while. Whoever fills in the next routine by then isn't taken away
 * from it: a reading that is half typed would be saved as it stands.
 */
const isElsewhere = (checklistId: number) =>
  hasLeft(EChecklistRoutes.CHECKLIST_DETAILS, checklistId) && !lists.some(isShown);

const reportSubmission = (checklistId: number) =>
  logEvent(ECustomEvents.RoutineFormSubmittedItems, { where: checklistId });

type TSubmission = {
  /** Shows the user what has become of it, and what comes next. */
  leadOn: (isSent: boolean) => Generator;
  fail: (error: unknown) => Action;
};

function* submitAndLeadOn(
  payload: TSubmitChecklist,
  storeId: number,
  { leadOn, fail }: TSubmission,
) {
  const isSessionOver = networkManager.followSession();
  const leadBack = function* (error: unknown) {
    yield* put(fail(error));
    if (!isElsewhere(payload.checklistId)) navigate(EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR);
    yield* call(handleCompleteErrorSaga);
  };
  try {
    const author = { storeId, ...(yield* call(requireUserSaga)) };
    // On its own, so that it comes to its end although the next user begins to work.
    const { fate, error } = yield* join(yield* spawn(submitSaga, payload, author));
    if (isSessionOver()) return;
    if (isUnauthorized(error)) throw error;
    if (fate === 'refused') yield* call(leadBack, error);
    else if (fate === 'takenBack') yield* put(fail(new ResponseError('Items are not completed')));
    else {
      // Only the answer may have got lost, not the connection.
      const isLost = isUnanswered(error) && !(yield* call(isOfflineSaga, error));
      if (fate === 'waiting' && isLost) yield* put(syncPendingChecklists());
      yield* call(leadOn, fate === 'sent');
    }
  } catch (error) {
    yield* call(whenTypingRests);
    if (isSessionOver()) return;
    yield* call(handleError, error);
    yield* call(leadBack, error);
  }
}

export function* submitChecklistSaga({
  payload,
  meta: storeId,
}: ReturnType<typeof submitChecklist>) {
  const { checklistId } = payload;
  yield* submitAndLeadOn(payload, storeId, {
    *leadOn(isSent) {
      if (isSent) reportSubmission(checklistId);
      if (isElsewhere(checklistId)) {
        yield* put(submitChecklistSuccess(checklistId, storeId));
        yield* call(mentionSaga, isSent);
        return;
      }
      navigate(EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR);
      yield* call(showNoticeSaga, isSent, payload, storeId);
    },
    fail: submitChecklistFail,
  });
}

export function* submitChecklistV2Saga({ payload, meta }: ReturnType<typeof submitChecklistV2>) {
  const { checklistId, submitTimestamp, isSuccessRoutine } = payload;
  const storeId = typeof meta === 'number' ? meta : meta.storeId;
  const type = isSuccessRoutine ? SUCCESS_ROUTINE : MANDATORY_ROUTINE;
  yield* submitAndLeadOn(payload, storeId, {
    *leadOn(isSent) {
      const user = yield* call(requireUserSaga);
      yield* put(
        submitChecklistV2Success(
          { checklistId, submitTimestamp },
          { storeId, ...user, stateKey: getStateKey(type) },
        ),
      );
      if (isSent) reportSubmission(checklistId);
      if (isElsewhere(checklistId)) {
        yield* call(mentionSaga, isSent);
        return;
      }
      if (isSuccessRoutine) {
        yield* call(showNoticeSaga, isSent, payload, storeId);
        navigate(EChecklistRoutes.OTHER_FORMS);
        return;
      }
      // The way back from there leads to the lists, not into a routine that is submitted.
      navigate(EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR);
      navigate(EChecklistRoutes.CURRENT_SHIFT_NOTES_FORM);
      yield* call(mentionSaga, isSent);
    },
    fail: submitChecklistFailV2,
  });
}

/** After a failed submission the user sees the routines as the back end has them. */
export function* handleCompleteErrorSaga() {
  const shiftId = yield* select(selectAssignedShiftId);
  const storeId = yield* select(selectAssignedStoreId);
  if (!storeId || !shiftId) return;
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  yield* put(
    includeDynamicRoutine()
      ? fetchChecklistsV2(createRoutinesRequest(storeId, shiftId, MANDATORY_ROUTINE))
      : fetchChecklists(undefined, { storeId, shiftId }),
  );
}
