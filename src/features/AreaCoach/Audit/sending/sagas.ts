import { all, call, put, select } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import type { connectionChange } from '@/network/connectivity/actions';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { handleError } from '@/network/handleError';
import { isInSession } from '@/network/inNameOf';
import { ResponseError } from '@/network/responseError';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { type setVisitFinishedAt, syncVisitsData } from '../actions';
import { hasPendingWork } from '../pending';
import { selectAudit } from '../selectors';
import { takeUpAgain, takeUpPutOff } from './aside';
import { sendChoicesSaga } from './choices';
import { sendPhotosSaga } from './photos';

/** The visits of which something of the session's user waits, also when their role has ended. */
function* findWaitingSaga() {
  const { pendingVisits, pendingOwners } = yield* select(selectAudit);
  return Object.keys(pendingVisits)
    .filter((id) => hasPendingWork(pendingVisits[id]) && isInSession(pendingOwners[id]))
    .map(Number);
}

/** Sends what waits, of one visit or of all. Gives whether something is left. Never fails. */
export function* sendVisitsSaga(visitId?: number) {
  const waiting = yield* call(findWaitingSaga);
  const wanted = waiting.filter((id) => id === (visitId ?? id));
  yield* all(wanted.flatMap((id) => [call(sendChoicesSaga, id), call(sendPhotosSaga, id)]));
  return (yield* call(findWaitingSaga)).length > 0;
}

let isTroubleTold = false;

/** What was entered is on the device before it goes out. Says so once when neither works. */
export function* keepAndSendSaga() {
  // What an entry completes follows right behind it, and is stored with it.
  yield* call(async () => {});
  const isStored = yield* call(storeNow, EReducerBasename.Audit);
  if (yield* select(selectIsNetworkConnected)) yield* call(sendVisitsSaga);
  const isInDanger = !isStored && (yield* call(findWaitingSaga)).length > 0;
  if (isInDanger && !isTroubleTold) {
    const text = translate('mobile.coach.audit.errors.unableToStore');
    yield* call(handleError, new ResponseError(text));
  }
  isTroubleTold = isInDanger;
}

/** Somebody wants it to be sent: also what was refused before. */
export function* syncVisitsDataSaga({ payload: visitId, meta }: ReturnType<typeof syncVisitsData>) {
  takeUpAgain(visitId);
  if (yield* select(selectIsNetworkConnected)) yield* call(sendVisitsSaga, visitId);
  meta.onEnd?.();
}

export function* syncFinishedVisitSaga({ payload }: ReturnType<typeof setVisitFinishedAt>) {
  yield* put(syncVisitsData(payload.visitId));
}

export function* connectionChangeSaga({ payload }: ReturnType<typeof connectionChange>) {
  if (!payload) return;
  takeUpPutOff();
  yield* call(sendVisitsSaga);
}
