import { call, put } from 'typed-redux-saga';
import { crashReporter } from '@/platform/crashReporter';
import { fetchActiveVisits } from '../Visits/actions';
import {
  type putFailedVisitAttempt,
  type updateVisitInformation,
  updateVisitInformationFail,
  updateVisitInformationSuccess,
  visitClosed,
} from './actions';
import { patchVisitForm, putFailedVisit } from './api';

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

export function* putFailedVisitAttemptSaga({
  payload,
  meta: { visitId, onSuccess, onFailure },
}: ReturnType<typeof putFailedVisitAttempt>) {
  try {
    yield* call(putFailedVisit, visitId, payload);
  } catch (error) {
    report('Unable to set visit as Failed Visit', error);
    onFailure?.(error);
    return;
  }
  onSuccess?.();
  // Nothing more is taken of it.
  yield* put(visitClosed(visitId));
}
