import { call, put } from 'typed-redux-saga';
import { isRefusal } from '@/network/failures';
import { crashReporter } from '@/platform/crashReporter';
import { fetchActiveVisits } from '../Visits/actions';
import { getVisitRatings } from '../Visits/api';
import {
  type putFailedVisitAttempt,
  type updateVisitInformation,
  updateVisitInformationFail,
  updateVisitInformationSuccess,
  visitClosed,
} from './actions';
import { patchVisitForm, putFailedVisit } from './api';
import { findClosed, leaveClosedVisitSaga } from './sending/closed';

/** What changes a visit as a whole. Their screens tell the user how it ended. */

const report = (message: string, error: unknown) =>
  crashReporter.addBreadcrumb({
    category: 'API',
    message,
    data: { responseError: error },
    level: 'debug',
  });

export function* updateVisitInformationSaga({
  payload: { visitId, data },
  meta,
}: ReturnType<typeof updateVisitInformation>) {
  try {
    const result = yield* call(patchVisitForm, visitId, data);
    yield* put(updateVisitInformationSuccess({ visitId, result }));
    yield* put(fetchActiveVisits());
    meta?.onSuccess?.();
  } catch (error) {
    yield* put(updateVisitInformationFail(error));
    report('Unable to update visit information', error);
    meta?.onFailure?.(error);
  }
}

/** Why a visit couldn't take place, as it was reported. */
const findFailure = (visitId: number) =>
  getVisitRatings(visitId).then(
    ({ visitFailedReasonComment }) => visitFailedReasonComment,
    () => undefined,
  );

export function* putFailedVisitAttemptSaga({
  payload,
  meta: { visitId, onSuccess, onFailure },
}: ReturnType<typeof putFailedVisitAttempt>) {
  try {
    yield* call(putFailedVisit, visitId, payload);
  } catch (error) {
    report('Unable to set visit as Failed Visit', error);
    const closed = isRefusal(error) ? undefined : yield* call(findClosed, visitId);
    if (!closed) {
      onFailure?.(error);
      return;
    }
    // It may have been this very report, of which only the answer got lost.
    const reason = yield* call(findFailure, visitId);
    if (reason !== payload.visitFailedReasonComment) {
      yield* call(leaveClosedVisitSaga, visitId, closed.visit);
      return;
    }
  }
  onSuccess?.();
  // Nothing more is taken of it.
  yield* put(visitClosed(visitId));
}
