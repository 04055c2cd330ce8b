import { call, put, select } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { handleError } from '@/network/handleError';
import { networkManager } from '@/network/networkManager';
import { once, oneTimeStep } from '@/network/once/once';
import { ResponseError } from '@/network/responseError';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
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
import { VISIT_ENDS } from './constants';
import { selectAuditInformationByVisitId } from './selectors';
import { letGoSaga, wasOverBeforeSaga } from './sending/closed';

const ATTEMPT_TEXTS = 'mobile.coach.audit.failedVisitAttempt';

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

type TSentAttempt = {
  visitId: number;
  body: { reason: string; photoName: string };
  photoUri?: string;
};

/** Why a visit couldn't take place. That ends it. */
const failedAttempts = oneTimeStep({
  ...VISIT_ENDS.failedAttempt,
  async send({ visitId, body, photoUri }: TSentAttempt) {
    const photo = photoUri && { visitFailedPhotoBase64Data: await files.readBase64(photoUri) };
    await putFailedVisit(visitId, {
      visitFailedPhotoName: body.photoName,
      ...photo,
      visitFailedReasonComment: body.reason,
    });
    return {};
  },
  *find({ visitId, body }) {
    // An open visit isn't rated.
    const ratings = yield* call(() => foundOr(undefined, getVisitRatings(visitId)));
    return ratings?.visitFailedReasonComment === body.reason ? {} : undefined;
  },
  *arrived(_, { visitId }) {
    yield* call(letGoSaga, visitId, yield* select(selectAuditInformationByVisitId, visitId));
    yield* put(showSnackbar({ text: translate(`${ATTEMPT_TEXTS}.submit.success`) }));
  },
  *missed({ visitId, body: { reason } }) {
    if (yield* call(wasOverBeforeSaga, visitId)) return;
    yield* call(handleError, new ResponseError(translate(`${ATTEMPT_TEXTS}.missed`, { reason })));
  },
});

export function* putFailedVisitAttemptSaga({
  payload: { reason, photo },
  meta: { visitId, onSuccess, onFailure },
}: ReturnType<typeof putFailedVisitAttempt>) {
  const isOver = networkManager.followSession();
  const body = { reason, photoName: photo?.fileName ?? '' };
  try {
    yield* once(failedAttempts, visitId, { visitId, body, photoUri: photo?.uri });
  } catch (error) {
    // Its author hears of it when they come back.
    if (isOver()) return;
    report('Unable to set visit as Failed Visit', error);
    if (!(yield* call(wasOverBeforeSaga, visitId, error))) onFailure?.(error);
    return;
  }
  if (isOver()) return;
  onSuccess?.();
  // Nothing more is taken of it.
  yield* put(visitClosed(visitId));
}
