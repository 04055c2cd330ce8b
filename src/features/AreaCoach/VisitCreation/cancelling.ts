import { call, join, put, race, select, spawn, take } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { isUnanswered } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { networkManager } from '@/network/networkManager';
import { ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { selectVisitById } from '../Audit/selectors';
import { activeVisitDeletion, fetchActiveVisits } from '../Visits/actions';
import { getSubTitleForVisit } from '../Visits/places';
import { cancelNewVisit } from './actions';
import { isMadeHere } from './created';
import { selectIdVisitConducted } from './selectors';
import type { TCountryVisitCreationParams, TStoreVisitCreationParams } from './types';

type TNewVisit = TStoreVisitCreationParams | TCountryVisitCreationParams;
type TMade = { id: number };
type TOutcome<Made> = { visit: TNewVisit; made?: Made; error?: unknown };

/** Visits are made, and taken back, one after the other: two that are alike must not be mixed up. */
const turn = { key: 'newVisit' };
/** What has become of the visit that was asked for last. */
let last: TOutcome<TMade> | undefined;

const cancelled = new Error('The coach has cancelled the new visit');
export const isCancelled = (error: unknown) => error === cancelled;

/** Waits for a new visit only until its coach cancels it. */
export function* untilCancelled<Made extends TMade>(
  visit: TNewVisit,
  make: () => Generator<unknown, Made>,
) {
  const outcome: TOutcome<Made> = { visit };
  // On its own: what is on its way can't be called back, and has to be known to be taken back.
  const making = yield* spawn(function* () {
    yield* inTurn(turn, function* () {
      try {
        outcome.made = yield* make();
      } catch (error) {
        outcome.error = error;
      }
      last = outcome;
    });
  });
  // A plan has been begun, whatever its coach says: the calendar has to show that.
  const isPlanned = 'calendarId' in visit && visit.calendarId;
  const { isLeft } = yield* race({
    isOver: join(making),
    ...(!isPlanned && { isLeft: take(cancelNewVisit) }),
  });
  if (isLeft) throw cancelled;
  if (!outcome.made) throw outcome.error;
  return outcome.made;
}

function* tellSaga(visit: TNewVisit) {
  yield* put(fetchActiveVisits());
  const params = {
    title: translate('mobile.coach.visit.creation.cancelled.title', {
      type: visit.visitTypeName,
      place: getSubTitleForVisit(visit),
    }),
    subtitle: translate('mobile.coach.visit.creation.cancelled.subtitle'),
  };
  yield* call(handleError, new ResponseError(params.subtitle), params);
}

/**
 * The coach has been told that there will be no such visit, so it is deleted once it is there. Only the
 * answer to its own request tells which one that is: any other may have been begun on another device.
 */
export function* cancelNewVisitSaga() {
  const isSessionOver = networkManager.followSession();
  yield* inTurn(turn, function* () {
    const { visit, made, error } = last ?? {};
    last = undefined;
    if (!visit || isSessionOver()) return;
    if (!made) {
      if (isUnanswered(error)) yield* call(tellSaga, visit);
      return;
    }
    // Listed before the answer came, it may have been opened.
    const isTold = (yield* select(selectIdVisitConducted)) === made.id;
    const isInUse = !isTold && (yield* select(selectVisitById, made.id));
    if (isInUse || !isMadeHere(made)) {
      yield* call(tellSaga, visit);
      return;
    }
    yield* put(activeVisitDeletion.request({ id: made.id, isCompleted: false }));
    yield* take([activeVisitDeletion.success, activeVisitDeletion.fail].map(String));
  });
}
