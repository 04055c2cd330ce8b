import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, select } from 'typed-redux-saga';
import { isAtFault, isOfflineSaga } from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { isOfEndedSession } from '@/network/responseError';
import { getQuietTime } from '@/network/retryAfter';
import { crashReporter } from '@/platform/crashReporter';
import { updatePendingActionsInProgress } from '../actions';
import { DELAY_FOR_REQUEST_RETRIES, MAX_NUMBER_OF_REQUEST_RETRIES } from '../constants';
import { selectPendingOwner } from '../selectors';
import { putAside } from './aside';
import { reviewVisitSaga } from './closed';

/**
 * Asks up to three times: most troubles on the way are over in a moment. A back end that asks for quiet is left
 * alone.
 */
function* askSaga<Answer>(visitId: number, ask: () => Promise<Answer>) {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return yield* inNameOf(yield* select(selectPendingOwner, visitId), ask);
    } catch (error) {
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
  meta: { visitId: number; actionId: string };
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
    return yield* call(askSaga<Answer>, visitId, ask);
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
