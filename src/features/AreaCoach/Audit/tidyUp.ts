import { call, put, select } from 'typed-redux-saga';
import { isInSession } from '@/network/inNameOf';
import { selectKeptData, selectRecognitionDataByVisitId } from '../AuditSummary/selectors';
import { getVisitRatings } from '../Visits/api';
import { EVisitRatingsStatus } from '../Visits/constants';
import { type checkAndCleanUnUseFolder, visitClosed } from './actions';
import { hasPendingWork } from './pending';
import { cleanUnusedFoldersSaga } from './photoFiles';
import { selectActiveVisitId, selectAudit, selectVisitById } from './selectors';
import { meetMissingVisitSaga } from './sending/closed';

const { COMPLETED, FAILED } = EVisitRatingsStatus;

/** Nobody is in the visit, and nothing of it is on this device alone: no answer, and no last words. */
function* isAtRestSaga(visitId: number) {
  const { pendingVisits } = yield* select(selectAudit);
  const visit = yield* select(selectVisitById, visitId);
  return (
    visit !== undefined &&
    (yield* select(selectActiveVisitId)) !== visitId &&
    !hasPendingWork(pendingVisits[visitId]) &&
    !visit.info.feedbacks?.length &&
    !(yield* select(selectRecognitionDataByVisitId, visitId))
  );
}

/** Only a visit that is over is rated. Without an answer it counts as open. */
const findIsOver = (visitId: number) =>
  getVisitRatings(visitId).then(
    ({ status }) => status === COMPLETED || status === FAILED,
    () => false,
  );

/**
 * Lets go of visits that were completed on another device. The list alone doesn't tell: it lacks those of
 * the other coaches who use this one.
 */
function* dropCompletedSaga(listed: ReadonlySet<number | undefined>) {
  const { visits } = yield* select(selectAudit);
  for (const visitId of Object.keys(visits).map(Number)) {
    if (listed.has(visitId) || !(yield* call(isAtRestSaga, visitId))) continue;
    const isOver = yield* call(findIsOver, visitId);
    // Something may have been entered meanwhile.
    if (isOver && (yield* call(isAtRestSaga, visitId))) yield* put(visitClosed(visitId));
  }
}

/** A failed attempt waits here for its coach. Where its visit has ended without it, they hear so: nobody can open that. */
function* meetMissedAttemptsSaga(listed: ReadonlySet<number | undefined>) {
  const kept = Object.entries(yield* select(selectKeptData));
  for (const [visitId, { failedAttempt }] of kept) {
    if (listed.has(Number(visitId)) || !isInSession(failedAttempt?.userId)) continue;
    yield* call(meetMissingVisitSaga, Number(visitId));
  }
}

/** Once the open visits are known, the device keeps only what is still of use. */
export function* tidyUpSaga(action: ReturnType<typeof checkAndCleanUnUseFolder>) {
  const listed = new Set(action.payload.map(({ id }) => id));
  yield* call(meetMissedAttemptsSaga, listed);
  yield* call(dropCompletedSaga, listed);
  yield* call(cleanUnusedFoldersSaga, action);
}
