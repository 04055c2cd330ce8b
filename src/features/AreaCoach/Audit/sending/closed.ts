import { call, put, select } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { isNotFound, isOutdated, isRefusal } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { askAfterSteps } from '@/network/once/actions';
import { ArrivedBefore, isUnsettled } from '@/network/once/errors';
import { ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { resetNavigatorFromRatingScreen, resetNavigatorToVisits } from '../../navigation';
import { fetchActiveVisits } from '../../Visits/actions';
import { getActiveVisits, getVisitRatings } from '../../Visits/api';
import { EVisitRatingsStatus } from '../../Visits/constants';
import { visitClosed } from '../actions';
import { getActiveVisit } from '../api';
import {
  selectActiveVisitId,
  selectAuditInformationByVisitId,
  selectIsVisitEnding,
  selectPendingVisitById,
} from '../selectors';
import type { TVisitInfo } from '../types';

/**
 * A visit is over: lets go of it, and leads on whoever is in it, to how it was rated or, if it is gone
 * altogether, back to the visits. Gives what it was called.
 */
export function* letGoSaga(visitId: number, completed?: TVisitInfo) {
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
  return visitTypeName
    ? translate('mobile.coach.audit.closed.title', { type: visitTypeName, place })
    : translate('mobile.coach.audit.closed.unnamed');
}

function* tellClosed(title: string, reason: string) {
  const subtitle = translate(`mobile.coach.audit.closed.${reason}`);
  yield* call(handleError, new ResponseError(subtitle), { title, subtitle });
}

/** A visit ends with its report, or because it couldn't take place. */
async function findReason(visitId: number) {
  try {
    const { status } = await getVisitRatings(visitId);
    return status === EVisitRatingsStatus.FAILED ? 'failed' : 'reported';
  } catch {
    return 'ended';
  }
}

/** Somebody else has ended a visit, and nothing more is taken of it. Lets go of it and says so by name. */
export function* leaveClosedVisitSaga(visitId: number, completed?: TVisitInfo) {
  const title = yield* call(letGoSaga, visitId, completed);
  const reason = completed ? yield* call(findReason, visitId) : 'subtitle';
  yield* call(tellClosed, title, reason);
}

/** The same, unless its own coach has ended it, and hasn't heard of that yet. */
export function* meetClosedVisitSaga(visitId: number, completed?: TVisitInfo) {
  if (yield* select(selectIsVisitEnding, visitId)) yield* put(askAfterSteps());
  else yield* call(leaveClosedVisitSaga, visitId, completed);
}

/**
 * The visit, as long as there is one. With a visit goes all that was entered and isn't sent yet, so one
 * "not found" isn't enough: as long as it is listed as open, it is there, and this fails.
 */
export async function findVisit(visitId: number) {
  try {
    return await getActiveVisit(visitId);
  } catch (error) {
    if (!isNotFound(error)) throw error;
    const open = await getActiveVisits();
    if (open.some(({ id }) => id === visitId)) throw error;
    return undefined;
  }
}

/** A visit that was completed or deleted, here or elsewhere. */
const askWhetherClosed = (visitId: number) =>
  findVisit(visitId).then((visit) => (visit && !visit.completedAt ? undefined : { visit }));

/** Without an answer a visit counts as open. */
const findClosed = (visitId: number) => askWhetherClosed(visitId).catch(() => undefined);

/** The back end says that there is no such visit. Its coach is told only if that is so. */
export function* meetMissingVisitSaga(visitId: number) {
  const closed = yield* call(findClosed, visitId);
  if (closed) yield* call(meetClosedVisitSaga, visitId, closed.visit);
}

/** What was to end a visit didn't do so. Whether the visit was over before: then its coach is told. */
export function* wasOverBeforeSaga(visitId: number, error?: unknown) {
  if (error instanceof ArrivedBefore) {
    yield* call(tellClosed, error.message, 'reported');
    return true;
  }
  if (isUnsettled(error) || isRefusal(error)) return false;
  const closed = yield* call(findClosed, visitId);
  if (closed) yield* call(leaveClosedVisitSaga, visitId, closed.visit);
  return closed !== undefined;
}

/**
 * When the back end takes something neither now nor later, the visit itself may be over. Fails without
 * an answer: then nobody knows yet what the refusal is about.
 */
export function* reviewVisitSaga(visitId: number, error: unknown) {
  if (!isNotFound(error) && !isOutdated(error)) return;
  yield* inTurn({ key: `review/${visitId}` }, function* () {
    const isKnown = !(yield* select(selectPendingVisitById, visitId));
    const closed = isKnown ? undefined : yield* call(askWhetherClosed, visitId);
    if (closed) yield* call(meetClosedVisitSaga, visitId, closed.visit);
  });
}
