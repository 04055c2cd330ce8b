import { call, put, select } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { isNotFound, isOutdated } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { resetNavigatorFromRatingScreen, resetNavigatorToVisits } from '../../navigation';
import { fetchActiveVisits } from '../../Visits/actions';
import { visitClosed } from '../actions';
import { getActiveVisit } from '../api';
import {
  selectActiveVisitId,
  selectAuditInformationByVisitId,
  selectPendingVisitById,
} from '../selectors';
import type { TVisitInfo } from '../types';

/**
 * A visit is over, and nothing more is taken of it. Lets go of it and says so by name. Whoever is in it
 * is led on: to how it was rated or, if it is gone altogether, back to the visits.
 */
export function* leaveClosedVisitSaga(visitId: number, completed?: TVisitInfo) {
  const known = yield* select(selectAuditInformationByVisitId, visitId);
  const { visitTypeName, visitLevel, store, location, testVisit } = completed ?? known ?? {};
  if ((yield* select(selectActiveVisitId)) === visitId) {
    if (completed) {
      resetNavigatorFromRatingScreen({
        visitId,
        visitTypeName,
        visitLevel,
        corvelNumber: store?.corvelNumber,
        isTestVisit: testVisit,
        isToClearVisitInfo: true,
      });
    } else resetNavigatorToVisits();
  }
  yield* put(visitClosed(visitId));
  yield* put(fetchActiveVisits());
  const place = store?.storeName ?? location?.countryIsoCode;
  const params = {
    title: visitTypeName
      ? translate('mobile.coach.audit.closed.title', { type: visitTypeName, place })
      : translate('mobile.coach.audit.closed.unnamed'),
    subtitle: translate(`mobile.coach.audit.closed.${completed ? 'reported' : 'subtitle'}`),
  };
  yield* call(handleError, new ResponseError(params.subtitle), params);
}

/** A visit that was completed or deleted, here or elsewhere. */
const askWhetherClosed = (visitId: number) =>
  foundOr(undefined, getActiveVisit(visitId)).then((visit) =>
    visit && !visit.completedAt ? undefined : { visit },
  );

/** Without an answer a visit counts as open. */
export const findClosed = (visitId: number) => askWhetherClosed(visitId).catch(() => undefined);

/**
 * When the back end takes something neither now nor later, the visit itself may be over. Fails without
 * an answer: then nobody knows yet what the refusal is about.
 */
export function* reviewVisitSaga(visitId: number, error: unknown) {
  if (!isNotFound(error) && !isOutdated(error)) return;
  yield* inTurn({ key: `review/${visitId}` }, function* () {
    const isKnown = !(yield* select(selectPendingVisitById, visitId));
    const closed = isKnown ? undefined : yield* call(askWhetherClosed, visitId);
    if (closed) yield* call(leaveClosedVisitSaga, visitId, closed.visit);
  });
}
