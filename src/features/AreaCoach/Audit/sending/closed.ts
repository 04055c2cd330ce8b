import { call, put, select } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { isNotFound, isOutdated } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { inOneGo } from '@/network/turns';
import { fetchActiveVisits } from '../../Visits/actions';
import { visitClosed } from '../actions';
import { getActiveVisit } from '../api';
import { selectAuditInformationByVisitId, selectPendingVisitById } from '../selectors';

/** Whether a visit was completed or deleted, here or elsewhere. Without an answer it counts as open. */
const isClosed = (visitId: number) =>
  foundOr(undefined, getActiveVisit(visitId)).then(
    (visit) => !visit || visit.completedAt !== undefined,
    () => false,
  );

/**
 * When the back end takes something neither now nor later, the visit itself may be over. What still
 * waits of it here can't be sent any more: that is told once, by name.
 */
export function* reviewVisitSaga(visitId: number, error: unknown) {
  if (!isNotFound(error) && !isOutdated(error)) return;
  yield* inOneGo({ key: `review/${visitId}` }, function* () {
    const isKnown = !(yield* select(selectPendingVisitById, visitId));
    if (isKnown || !(yield* call(isClosed, visitId))) return;
    const { visitTypeName, store, location } =
      (yield* select(selectAuditInformationByVisitId, visitId)) ?? {};
    yield* put(visitClosed(visitId));
    yield* put(fetchActiveVisits());
    const place = store?.storeName ?? location?.countryIsoCode ?? '';
    yield* call(handleError, error, {
      title: translate('mobile.coach.audit.closed.title', { type: visitTypeName, place }),
      subtitle: translate('mobile.coach.audit.closed.subtitle'),
    });
  });
}
