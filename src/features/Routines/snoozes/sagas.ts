import { call, put, select } from 'typed-redux-saga';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { isShown } from '@/navigation/service';
import { handleSaveError } from '@/network/handleSaveError';
import { requestTask } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { navigateBack } from '@/state/actions';
import { EChecklistRoutes } from '../constants';
import { lookAfterSaga } from '../lists/refresh';
import { selectRoutineDataType } from '../lists/selectors';
import { sendNowSaga } from '../queue/sending';
import type { TPendingAddress } from '../queue/types';
import { requireUserSaga } from '../queue/user';
import { restore, snooze, snoozeListFetch } from './actions';
import { getSnoozeList, restoreQuestionApi, snoozeQuestion } from './api';
import { selectSnoozeListItems } from './selectors';
import type { TChecklistSnooze, TSnoozeList, TSnoozeListQuery } from './types';

export const fetchSnoozeListSaga = requestTask<
  TSnoozeListQuery,
  TSnoozeList | undefined,
  undefined
>(snoozeListFetch, function* ({ payload }) {
  const answer = yield* call(getSnoozeList, payload);
  // The user may have left the restaurant meanwhile.
  const isWanted = (yield* select(selectAssignedStoreId)) === payload.storeId;
  return isWanted ? { ...answer, offset: payload.offset } : undefined;
});

/** Where the question is, and whose change it is. */
function* selectPlaceSaga() {
  const { userId } = yield* call(requireUserSaga);
  const storeId = yield* select(selectAssignedStoreId);
  const shiftId = yield* select(selectAssignedShiftId);
  return { userId, storeId, shiftId, routineDataType: yield* select(selectRoutineDataType) };
}

/** Puts a question off, once: where only the answer got lost, the question says so. */
function* snoozeNow(
  address: TPendingAddress,
  itemId: number,
  wish: Parameters<typeof snoozeQuestion>[2],
) {
  try {
    return yield* sendNowSaga(address, () => snoozeQuestion(address.checklistId, itemId, wish));
  } catch (error) {
    const { snooze: held } = (yield* call(lookAfterSaga, address, itemId, error)) ?? {};
    if (held?.snoozeOptionId !== wish.snoozeOptionId) throw error;
    return held;
  }
}

export const snoozeChecklistItemSaga = requestTask(
  snooze,
  function* ({ payload }) {
    const { checklistId, checklistItemId, sectionId, ...wish } = payload;
    const { userId, ...place } = yield* call(selectPlaceSaga);
    const address = { userId, storeId: place.storeId ?? 0, checklistId };
    const snoozed = yield* snoozeNow(address, checklistItemId, wish);
    // The user may have closed the screen meanwhile.
    if (isShown(EChecklistRoutes.CREATE_SNOOZE)) yield* put(navigateBack());
    return { ...snoozed, ...place, sectionId, checklistId };
  },
  handleSaveError,
);

/** Asks a question again. Where only the answer got lost, it is no longer among those that are put off. */
function* restoreNow(address: TPendingAddress, itemId: number) {
  const isMeant = ({ snoozedItem }: TChecklistSnooze) => snoozedItem?.id === itemId;
  const known = (yield* select(selectSnoozeListItems)).find(isMeant);
  return yield* unlessArrived(
    () => sendNowSaga(address, () => restoreQuestionApi(itemId)),
    function* findOut() {
      const { items } = yield* call(getSnoozeList, { storeId: address.storeId, offset: 0 });
      return !items.some(isMeant) && known;
    },
  );
}

export const restoreChecklistItemSaga = requestTask(
  restore,
  function* ({ payload: { checklistItemId, checklistId, sectionId } }) {
    const { userId, ...place } = yield* call(selectPlaceSaga);
    // The list of snoozed tasks doesn't say which routine a question is of.
    const address = { userId, storeId: place.storeId ?? 0, checklistId: checklistId ?? 0 };
    const restored = yield* restoreNow(address, checklistItemId);
    return { ...restored, ...place, sectionId, checklistId };
  },
  handleSaveError,
);
