import type { Action } from '@reduxjs/toolkit';
import { call, delay, join, put, select, spawn } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { whenTypingRests } from '@/components/inputs/typing';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { cameraState } from '@/components/photos/cameraState';
import { showSnackbar } from '@/components/snackbar/actions';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { translate } from '@/i18n/translate';
import { hasLeft, isShown, navigate } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isAtFault, isOfflineSaga, isUnanswered, isUnauthorized } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { unableToStore } from '@/network/handleSaveError';
import { isInSession } from '@/network/inNameOf';
import { networkManager } from '@/network/networkManager';
import { isOfEndedSession, ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { EChecklistRoutes } from '../constants';
import { selectCountCompletedChecklistByType } from '../dynamic/selectors';
import { createRoutinesRequest, fetchChecklists, fetchChecklistsV2 } from '../lists/actions';
import { findItems } from '../lists/findItems';
import {
  selectAnswers,
  selectChecklistsState,
  selectIsAllItemsCompletedV2,
} from '../lists/selectors';
import { CHECKLIST_STATUS_COMPLETED, ETypeChecklist } from '../questions/constants';
import { getStateKey } from '../questions/keys';
import {
  completeChecklistItemOffline,
  fileCorrectiveActions,
  settlePendingChecklist,
  submitChecklistOffline,
  syncPendingChecklists,
} from '../queue/actions';
import { toBodiesSaga } from '../queue/bodies';
import { createAnswerBody, createWaitingActions, isAwaited } from '../queue/filing';
import { sendPhotosSaga } from '../queue/photos';
import { selectPending, selectPendingChecklist } from '../queue/selectors';
import {
  clearWithdrawnActionsSaga,
  sendActionsNowSaga,
  sendNowSaga,
  sendSuspectsNowSaga,
  turnOf,
} from '../queue/sending';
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
import { patchSubmitChecklistV1, type TSubmissionBody } from './api';
import { getCurrentPosition } from './position';
import type { TSubmitChecklist } from './types';

/** A press of the button takes the focus from a field, whose answer may come this much later. */
const POLL_INTERVAL = 200;
/** No request runs longer. */
const LONGEST_UPLOAD = 2 * MIN_IN_MS;

const { MANDATORY_ROUTINE, SUCCESS_ROUTINE } = ETypeChecklist;

function* waitForAnswersSaga(checklistId: number) {
  const end = now() + LONGEST_UPLOAD;
  let isUploading = true;
  while (isUploading && now() < end) {
    yield* delay(POLL_INTERVAL);
    const uploads = findItems(
      yield* select(selectChecklistsState),
      (item, id) => id === checklistId && (item.isUploading || item.isUploadingPhoto),
    );
    // An old device takes seconds to hand over a photo, and nobody knows of it until then.
    isUploading = cameraState.isOpen || uploads.length > 0;
  }
}

/** Answers that failed, and no longer wait either, go into the queue once more. */
function* fileFailedAnswersSaga(address: TPendingAddress, userName: string) {
  // What shows by now is the next user's.
  if (!isInSession(address.userId)) return;
  const { storeId, checklistId } = address;
  const failed = findItems(
    yield* select(selectChecklistsState),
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

/** Submits with all that the back end still lacks of the routine. */
function* sendSubmissionSaga(
  address: TPendingAddress,
  userName: string,
  location: TSubmissionBody['location'],
) {
  const { checklistId } = address;
  yield* inTurn(turnOf(address), function* () {
    yield* call(sendPhotosSaga, address);
    yield* call(fileFailedAnswersSaga, address, userName);
    yield* call(clearWithdrawnActionsSaga, address);
    yield* call(sendActionsNowSaga, address);
    yield* call(sendSuspectsNowSaga, address);
    const { items = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
    const bodies = yield* call(toBodiesSaga, address, items);
    const body = {
      status: CHECKLIST_STATUS_COMPLETED,
      location,
      ...(bodies.length > 0 && { items: bodies }),
    };
    try {
      yield* call(sendNowSaga, address, () => patchSubmitChecklistV1(checklistId, body));
    } catch (error) {
      if (isAtFault(error)) yield* put(settlePendingChecklist({ ...address, suspects: items }));
      throw error;
    }
    yield* put(settlePendingChecklist({ ...address, items, isSubmission: true }));
  });
}

type TSelectIsComplete = (state: Parameters<typeof selectIsAllItemsCompletedV2>[0]) => boolean;

const notCompleted = () => new ResponseError('Items are not completed');

/**
 * Submits a routine, now or from the queue later. Tells whether the back end has it, and nothing
 * when the routine isn't complete, or is no longer.
 */
function* submitSaga(
  { checklistId, submitTimestamp }: TSubmitChecklist,
  storeId: number,
  { userId, userName }: TUserMeta,
  selectIsComplete: TSelectIsComplete,
) {
  yield* call(waitForAnswersSaga, checklistId);
  if (!(yield* select(selectIsComplete))) return undefined;
  const address = { userId, storeId, checklistId };
  if (yield* select(selectIsNetworkConnected)) {
    const location = yield* call(getCurrentPosition);
    // That can take seconds, in which the user may have given another answer.
    if (!(yield* select(selectIsComplete))) {
      yield* call(waitForAnswersSaga, checklistId);
      if (!(yield* select(selectIsComplete))) return undefined;
    }
    try {
      yield* call(sendSubmissionSaga, address, userName, location);
      return true;
    } catch (error) {
      if (!isUnanswered(error) || isOfEndedSession(error)) throw error;
      yield* call(isOfflineSaga, error);
      if (!(yield* select(selectIsComplete))) return undefined;
    }
  }
  yield* call(fileFailedAnswersSaga, address, userName);
  const answers = yield* select(selectAnswers, address);
  yield* put(
    submitChecklistOffline(
      { checklistId, submitTimestamp, answers },
      { storeId, userId, userName },
    ),
  );
  if (!(yield* call(storeNow, EReducerBasename.Checklists))) {
    // It would be open again with the next start, and nobody would know.
    yield* put(settlePendingChecklist({ ...address, isSubmission: true, isRefused: true }));
    throw unableToStore();
  }
  // The answer got lost, not the connection.
  if (yield* select(selectIsNetworkConnected)) yield* put(syncPendingChecklists());
  return false;
}

/**
 * Submits in the name of whoever has pressed the button, and never fails. If they leave before it has
 * arrived, it waits for them.
 */
function* submitForAuthorSaga(
  payload: TSubmitChecklist,
  storeId: number,
  author: TUserMeta,
  selectIsComplete: TSelectIsComplete,
) {
  const isSessionOver = networkManager.followSession();
  const { checklistId, submitTimestamp } = payload;
  const answers = yield* select(selectAnswers, { storeId, checklistId });
  let end: { isSent?: boolean; error?: unknown };
  try {
    end = { isSent: yield* call(submitSaga, payload, storeId, author, selectIsComplete) };
  } catch (error) {
    end = { error };
  }
  // Who has to sign in again is about to leave, too.
  if (!end.isSent && (isSessionOver() || isUnauthorized(end.error))) {
    const meta = { storeId, ...author, hasLeft: true };
    yield* put(submitChecklistOffline({ checklistId, submitTimestamp, answers }, meta));
  }
  return end;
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
  selectIsComplete: TSelectIsComplete;
  /** Shows the user what has become of it, and what comes next. */
  leadOn: (isSent: boolean) => Generator;
  fail: (error: unknown) => Action;
};

function* submitAndLeadOn(
  payload: TSubmitChecklist,
  storeId: number,
  { selectIsComplete, leadOn, fail }: TSubmission,
) {
  const isSessionOver = networkManager.followSession();
  try {
    const author = yield* call(requireUserSaga);
    // On its own, so that it comes to its end although the next user begins to work.
    const submitting = yield* spawn(
      submitForAuthorSaga,
      payload,
      storeId,
      author,
      selectIsComplete,
    );
    const { isSent, error } = yield* join(submitting);
    if (isSessionOver()) return;
    if (error) throw error;
    if (isSent === undefined) yield* put(fail(notCompleted()));
    else yield* call(leadOn, isSent);
  } catch (error) {
    yield* call(whenTypingRests);
    if (isSessionOver()) return;
    yield* call(handleError, error);
    yield* put(fail(error));
    if (!isElsewhere(payload.checklistId)) navigate(EChecklistRoutes.CHECKLISTS_TAB_NAVIGATOR);
    yield* call(handleCompleteErrorSaga);
  }
}

export function* submitChecklistSaga({
  payload,
  meta: storeId,
}: ReturnType<typeof submitChecklist>) {
  const { checklistId } = payload;
  yield* submitAndLeadOn(payload, storeId, {
    selectIsComplete: (state) => selectIsAllItemsCompletedV2(state, checklistId),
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
    selectIsComplete(state) {
      const progress = selectCountCompletedChecklistByType(state, `${checklistId},${type}`);
      return progress !== undefined && progress.completedItemNumber === progress.totalItemsNumber;
    },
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
