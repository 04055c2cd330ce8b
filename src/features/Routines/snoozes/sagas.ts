import { call, put, select } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { isShown } from '@/navigation/service';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { navigateBack } from '@/state/actions';
import { EChecklistRoutes } from '../constants';
import { selectRoutineDataType } from '../lists/selectors';
import { sendNowSaga } from '../queue/sending';
import { requireUserSaga } from '../queue/user';
import {
  type fetchSnoozeList,
  fetchSnoozeListFail,
  fetchSnoozeListSuccess,
  type restoreChecklistItem,
  restoreChecklistItemFail,
  restoreChecklistItemSuccess,
  type snoozeChecklistItem,
  snoozeChecklistItemFail,
  snoozeChecklistItemSuccess,
} from './actions';
import { getSnoozeList, restoreQuestionApi, snoozeQuestion } from './api';

export function* fetchSnoozeListSaga({ payload }: ReturnType<typeof fetchSnoozeList>) {
  try {
    const answer = yield* call(getSnoozeList, payload);
    // The user has left the restaurant meanwhile.
    if ((yield* select(selectAssignedStoreId)) !== payload.storeId) return;
    yield* put(fetchSnoozeListSuccess({ ...answer, offset: payload.offset }));
  } catch (error) {
    yield* call(handleError, error);
    yield* put(fetchSnoozeListFail(error));
  }
}

/** Where the question is, and whose change it is. */
function* selectPlaceSaga() {
  const { userId } = yield* call(requireUserSaga);
  const storeId = yield* select(selectAssignedStoreId);
  const shiftId = yield* select(selectAssignedShiftId);
  return { userId, storeId, shiftId, routineDataType: yield* select(selectRoutineDataType) };
}

export function* snoozeChecklistItemSaga({ payload }: ReturnType<typeof snoozeChecklistItem>) {
  const { checklistId, checklistItemId, sectionId, ...snooze } = payload;
  try {
    const { userId, ...place } = yield* call(selectPlaceSaga);
    const address = { userId, storeId: place.storeId ?? 0, checklistId };
    const snoozed = yield* sendNowSaga(address, () =>
      snoozeQuestion(checklistId, checklistItemId, snooze),
    );
    // The user may have closed the screen meanwhile.
    if (isShown(EChecklistRoutes.CREATE_SNOOZE)) yield* put(navigateBack());
    yield* put(snoozeChecklistItemSuccess({ ...snoozed, ...place, sectionId, checklistId }));
  } catch (error) {
    yield* put(snoozeChecklistItemFail(error));
    yield* call(handleSaveError, error);
  }
}

export function* restoreChecklistItemSaga({ payload }: ReturnType<typeof restoreChecklistItem>) {
  const { checklistItemId, checklistId, sectionId } = payload;
  try {
    const { userId, ...place } = yield* call(selectPlaceSaga);
    // The list of snoozed tasks doesn't say which routine a question is of.
    const address = { userId, storeId: place.storeId ?? 0, checklistId: checklistId ?? 0 };
    const restored = yield* sendNowSaga(address, () => restoreQuestionApi(checklistItemId));
    yield* put(restoreChecklistItemSuccess({ ...restored, ...place, sectionId, checklistId }));
  } catch (error) {
    yield* put(restoreChecklistItemFail(error));
    yield* call(handleSaveError, error);
  }
}
