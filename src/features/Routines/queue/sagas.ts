import { all, call, delay, put, select } from 'typed-redux-saga';
import { selectIsAppLaunchInProgress } from '@/auth/launch/selectors';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { connectionChange } from '@/network/connectivity/actions';
import { keepTryingSaga } from '@/network/connectivity/nextTry';
import { networkManager } from '@/network/networkManager';
import { getQuietTime } from '@/network/retryAfter';
import { inTurn } from '@/network/turns';
import { refreshListsSaga } from '../lists/sagas';
import {
  settlePendingChecklist,
  syncPendingChecklists,
  syncPendingChecklistsFail,
  syncPendingChecklistsSuccess,
} from './actions';
import { isEmpty } from './filing';
import { selectPending } from './selectors';
import { isUnderWay, syncPendingItem } from './sending';
import type { TPendingAddress } from './types';

const FRAME = 16;

/**
 * All that waits of the session's user, with its address. When the shift has ended, the profile is gone
 * already, and their work still goes out.
 */
function* findWaitingSaga() {
  const { userId = '' } = networkManager.session;
  const stores = Object.entries((yield* select(selectPending))[userId] ?? {});
  return stores.flatMap(([storeId, records]) =>
    Object.values(records)
      // What is only left to be read needs no other try.
      .filter((record) => !isEmpty({ ...record, notices: [] }))
      .map(({ id, doubts = [] }) => ({
        address: { userId, storeId: Number(storeId), checklistId: id },
        doubts: doubts.filter((doubt) => !isUnderWay(doubt)),
      })),
  );
}

/** Where nobody knows what the back end has, the lists that are shown are fetched again. */
function* clearDoubtsSaga() {
  const storeId = yield* select(selectAssignedStoreId);
  // Which lists are shown is known when the app has launched.
  if (!storeId || (yield* select(selectIsAppLaunchInProgress))) return;
  // One after the other: whoever comes second finds no doubts any more.
  yield* inTurn({ key: `doubts/${storeId}` }, function* () {
    const waiting = yield* call(findWaitingSaga);
    const doubtful = waiting.filter(
      ({ address, doubts }) => address.storeId === storeId && doubts.length > 0,
    );
    if (doubtful.length === 0 || !(yield* call(refreshListsSaga))) return;
    for (const { address, doubts } of doubtful) {
      yield* put(settlePendingChecklist({ ...address, doubts }));
    }
  });
}

/** Writing out hundreds of answers takes a moment; the screen must not stand still for all at once. */
function* sendSoonSaga(address: TPendingAddress, time: number) {
  yield* delay(time);
  yield* call(syncPendingItem, address);
}

/** Sends the queue of the session's user, all routines side by side. */
export function* syncPendingChecklistsSaga() {
  const waiting = yield* call(findWaitingSaga);
  if (waiting.length === 0) {
    // A logout waits for that, though only somebody else's work is here.
    yield* put(syncPendingChecklistsSuccess());
    return;
  }
  if (getQuietTime() > 0) {
    yield* put(syncPendingChecklistsFail());
    return;
  }
  try {
    yield* all(waiting.map(({ address }, index) => call(sendSoonSaga, address, index * FRAME)));
    yield* put(syncPendingChecklistsSuccess());
    yield* call(clearDoubtsSaga);
  } catch (error) {
    yield* put(syncPendingChecklistsFail(error));
  }
}

/** Sends what waits when the network is back. A choice of role reports the connection, too. */
export function* connectionChangeSaga({
  payload: isConnected,
}: ReturnType<typeof connectionChange>) {
  if (isConnected && networkManager.session.userId) yield* put(syncPendingChecklists());
}

export function* retrySaga() {
  yield* call(keepTryingSaga, function* sendSaga() {
    const isLeft = (yield* call(findWaitingSaga)).length > 0;
    if (isLeft) yield* put(syncPendingChecklists());
    return isLeft;
  });
}
