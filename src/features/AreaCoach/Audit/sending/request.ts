import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, select } from 'typed-redux-saga';
import { isAtFault, isOfflineSaga, isUndone } from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { durationAfter } from '@/network/once/once';
import { timeLeft } from '@/network/once/selectors';
import { isOfEndedSession } from '@/network/responseError';
import { getQuietTime } from '@/network/retryAfter';
import { crashReporter } from '@/platform/crashReporter';
import { now } from '@/utils/clock';
import { updatePendingActionsInProgress } from '../actions';
import { DELAY_FOR_REQUEST_RETRIES, MAX_NUMBER_OF_REQUEST_RETRIES } from '../constants';
import { selectPendingOwner } from '../selectors';
import { putAside } from './aside';
import { reviewVisitSaga } from './closed';

type TSubject = { visitId: number; actionId: string };

const keyOf = ({ visitId, actionId }: TSubject) => `${visitId}/${actionId}`;

/** What nobody has heard the end of, and how long the back end may be at it. */
const unheard = new Map<string, { triedAt: number; lasts: number }>();

/** Whether something that was sent can arrive yet: what takes it back isn't done before. */
export function mayStillArrive(subject: TSubject) {
  const tried = unheard.get(keyOf(subject));
  return tried !== undefined && timeLeft(tried) > 0;
}

/**
 * Asks up to three times: most troubles on the way are over in a moment. A back end that asks for quiet is left
 * alone.
 */
function* askSaga<Answer>(subject: TSubject, ask: () => Promise<Answer>) {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return yield* inNameOf(yield* select(selectPendingOwner, subject.visitId), ask);
    } catch (error) {
      const tried = { triedAt: now(), lasts: durationAfter(error) };
      const earlier = unheard.get(keyOf(subject));
      const isLonger = !earlier || timeLeft(tried) > timeLeft(earlier);
      if (!isUndone(error) && isLonger) unheard.set(keyOf(subject), tried);
      const isHopeless =
        isAtFault(error) || isOfEndedSession(error) || (yield* call(isOfflineSaga, error));
      const isLast = attempt === MAX_NUMBER_OF_REQUEST_RETRIES || getQuietTime() > 0;
      if (isHopeless || isLast) throw error;
    }
    yield* delay(DELAY_FOR_REQUEST_RETRIES);
  }
}

type TRequest<Answer> = {
  /** The item, and the id under which the visit lists the request while it runs, and when it has failed. */
  meta: TSubject;
  ask: () => Promise<Answer>;
  fail: (error: unknown) => Action;
  /** What the crash reporter is told of a failure. */
  trouble: string;
};

/** Sends something of a visit in its author's name, so that everybody sees how far the visit is. */
export function* requestSaga<Answer>({ meta, ask, fail, trouble }: TRequest<Answer>) {
  const { visitId, actionId } = meta;
  yield* put(updatePendingActionsInProgress({ visitId, actionIds: [actionId] }));
  try {
    return yield* call(askSaga<Answer>, meta, ask);
  } catch (error) {
    yield* put(fail(error));
    crashReporter.addBreadcrumb({
      category: 'API',
      message: trouble,
      data: { meta, responseError: error },
      level: 'debug',
    });
    yield* call(reviewVisitSaga, visitId, error);
    throw error;
  }
}

/**
 * Does one piece of the sending, and gives whether to go on. What the back end refuses is put aside;
 * after any other failure the rest would fail, too.
 */
export function* goOnSaga(visitId: number, what: unknown, send: () => Generator) {
  try {
    yield* call(send);
    return true;
  } catch (error) {
    if (isAtFault(error)) putAside(visitId, what);
    return isAtFault(error);
  }
}
