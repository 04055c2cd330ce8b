/*
 * Carries out two changes to a visit as a whole: patching its form, and reporting that it couldn't
 * take place. Each request is paired with a lookup that can tell whether it took effect, so that a
 * lost answer needn't count as a failure. The failed attempt is described once, as a step with its
 * own hooks, and those hooks share the sagas for ending a visit and offering the report again with
 * the saga that serves the form. An accepted offer dispatches the original action without
 * callbacks, which leads back into the same path.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { isScreenOpen } from '@/navigation/service';
import { foundOr } from '@/network/answers';
import { isUnauthorized } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { isUnsettled } from '@/network/once/errors';
import { once, oneTimeStep } from '@/network/once/once';
import { unlessArrived } from '@/network/unlessArrived';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { isSame } from '@/utils/records';
import { fetchActiveVisits } from '../Visits/actions';
import { getVisitRatings } from '../Visits/api';
import {
  putFailedVisitAttempt,
  type updateVisitInformation,
  updateVisitInformationFail,
  updateVisitInformationSuccess,
  visitClosed,
} from './actions';
import { getActiveVisit, patchVisitForm, putFailedVisit } from './api';
import { VISIT_ENDS } from './constants';
import { selectAuditInformationByVisitId } from './selectors';
import { letGoSaga, wasOverBeforeSaga } from './sending/closed';
import type { TVisitInformation } from './types';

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
    // The first function sends the patch; the second looks for its effect on the back end and
    // yields either the visit's information or false.
    const result = yield* unlessArrived<TVisitInformation>(
      () => patchVisitForm(visitId, data),
      async () => {
        const { standards: _, ...info } = await getActiveVisit(visitId);
        // Laying the patch over what the back end holds changes nothing if it has arrived. With
        // data { testVisit: true }, a held testVisit of true gives back info as the result, and a
        // held false gives false.
        return isSame({ ...info, ...data }, info) && info;
      },
    );
    yield* put(updateVisitInformationSuccess({ visitId, result }));
    yield* put(fetchActiveVisits());
    meta?.onSuccess?.();
  } catch (error) {
    yield* put(updateVisitInformationFail(error));
    report('Unable to update visit information', error);
    // Only an unauthorized answer is handled here. Any other failure is left to the screen,
    // through onFailure.
    if (isUnauthorized(error)) yield* call(handleSaveError, error);
    meta?.onFailure?.(error);
  }
}

/**
 * Holds all that a second submission needs. The photo is kept as a URI, not as content, and
 * photoName is an empty string when there is no photo.
 */
type TSentAttempt = {
  visitId: number;
  body: { reason: string; photoName: string };
  photoUri?: string;
};

/**
 * It didn't arrive, and its form has been left, or has gone with the app: it can be submitted from here, with
 * its photo.
 */
function* offerAgainSaga({ visitId, body: { reason, photoName }, photoUri }: TSentAttempt) {
  const photo = photoUri ? { uri: photoUri, fileName: photoName } : undefined;
  const submit = {
    title: `${ATTEMPT_TEXTS}.uploadReport`,
    event: (close: () => void, dispatch: Dispatch) => {
      close();
      // The meta has no form and no callbacks, so the saga itself ends the visit on success, and a
      // plain failure leads to this offer again.
      dispatch(putFailedVisitAttempt({ reason, photo }, { visitId }));
    },
  };
  const params = {
    subtitle: translate(`${ATTEMPT_TEXTS}.missed`, { reason }),
    cancelButtonText: 'mobile.common.back',
    confirmButton: [submit],
  };
  yield* put(openModal({ name: EModals.CONFIRM_V3, params }));
}

function* endVisitSaga(visitId: number) {
  // The audit information is selected before letGoSaga runs, and is handed to it.
  yield* call(letGoSaga, visitId, yield* select(selectAuditInformationByVisitId, visitId));
  yield* put(showSnackbar({ text: translate(`${ATTEMPT_TEXTS}.submit.success`) }));
}

/** Why a visit couldn't take place. That ends it. */
const failedAttempts = oneTimeStep({
  ...VISIT_ENDS.failedAttempt,
  async send({ visitId, body, photoUri }: TSentAttempt) {
    // The file is read when the request is made. Without a photoUri this is undefined, and
    // spreading it below adds no field.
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
    // The reason identifies the attempt. If "It was closed" was sent and the ratings say "Nobody
    // was there", another report ended the visit, and this one counts as not found.
    return ratings?.visitFailedReasonComment === body.reason ? {} : undefined;
  },
  arrived: (_, { visitId }) => endVisitSaga(visitId),
  *missed(sent) {
    // Submitting again makes sense only for a visit that wasn't over already, so that is asked
    // first.
    if (!(yield* call(wasOverBeforeSaga, sent.visitId))) yield* call(offerAgainSaga, sent);
  },
});

export function* putFailedVisitAttemptSaga({
  payload: { reason, photo },
  meta: { visitId, form, onSuccess, onFailure },
}: ReturnType<typeof putFailedVisitAttempt>) {
  // Taken before the request, so that the checks after it refer to the session in which the
  // attempt was made.
  const isOver = networkManager.followSession();
  const body = { reason, photoName: photo?.fileName ?? '' };
  const sent = { visitId, body, photoUri: photo?.uri };
  try {
    yield* once(failedAttempts, visitId, sent);
  } catch (error) {
    // Its author hears of it when they come back.
    if (isOver()) return;
    report('Unable to set visit as Failed Visit', error);
    if (yield* call(wasOverBeforeSaga, visitId, error)) return;
    const mustSignIn = isUnauthorized(error);
    if (mustSignIn) yield* call(handleSaveError, error);
    // The form hears of the failure if it is still open, or if none was named. Otherwise the
    // report is offered again, except when its outcome is still unsettled or the user has to sign
    // in first.
    if (onFailure && (form === undefined || isScreenOpen(form))) onFailure(error);
    else if (!isUnsettled(error) && !mustSignIn) yield* call(offerAgainSaga, sent);
    return;
  }
  if (isOver()) return;
  // Without a callback no screen tells how it ended, so the visit is let go and a snackbar says
  // so.
  if (!onSuccess) {
    yield* call(endVisitSaga, visitId);
    return;
  }
  onSuccess();
  // Nothing more is taken of it.
  yield* put(visitClosed(visitId));
}
