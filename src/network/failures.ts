import { call, put, select } from 'typed-redux-saga';
import { checkConnection } from '@/platform/connectivity';
import { connectionChange } from './connectivity/actions';
import { selectIsNetworkConnected } from './connectivity/selectors';
import { EProblem, ResponseError } from './responseError';

const statusOf = (error: unknown) => (error instanceof ResponseError && error.status) || 0;

/** The back end has looked at what was sent and won't have it, now or later. */
export const isRefusal = (error: unknown) => statusOf(error) === 422;

/** Something in what was sent is wrong, or it isn't wanted: sent again as it is, it fares no better. */
export const isAtFault = (error: unknown) => {
  const status = statusOf(error);
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status);
};

/** The session is over, though its tokens are there still: who it is has to sign in again. */
export const isUnauthorized = (error: unknown) => statusOf(error) === 401;

/** The back end's own "no" to the user, which asking again won't change. */
export const isTurnedAway = (error: unknown) => isUnauthorized(error) || isAtFault(error);

/**
 * Nothing came of it: it never went out, or the back end said no. A conflict, a missing record and a fault
 * leave that open: an earlier try may be the reason.
 */
export const isUndone = (error: unknown) => {
  if (!(error instanceof ResponseError) || error.problem === undefined) return true;
  const status = statusOf(error);
  return status >= 400 && status < 500 && ![404, 408, 409].includes(status);
};

/** There is no such thing: not yet, or no longer. */
export const isNotFound = (error: unknown) => statusOf(error) === 404;

/** It has changed in the meantime, so that this no longer fits. */
export const isOutdated = (error: unknown) => statusOf(error) === 409;

/** The back end, or what stands before it, has failed at this. It may do better, or do something else. */
export const isServerFault = (error: unknown) => statusOf(error) >= 500;

/** No answer came, so the request may have arrived or not. */
export const isUnanswered = (error: unknown) =>
  error instanceof ResponseError && error.status === 0;

/** An answer came, though not the one that was hoped for: another request may fare better. */
export const isAnswered = (error: unknown) => statusOf(error) > 0;

/**
 * The back end itself has answered, but not as the call promises: it would hardly say more if it were asked again.
 * A page that somebody else has put in its place is no answer.
 */
export const isUnreadable = (error: unknown) =>
  error instanceof ResponseError &&
  error.problem === EProblem.UNEXPECTED_ANSWER &&
  !isUnanswered(error);

/** No answer came in all the time that a request has. */
export const hasTimedOut = (error: unknown) =>
  error instanceof ResponseError && error.problem === EProblem.TIMEOUT_ERROR;

/** It was on its way when its connection went. */
export const hasBrokenOff = (error: unknown) =>
  error instanceof ResponseError &&
  (error.problem === EProblem.NETWORK_ERROR || error.problem === EProblem.CONNECTION_ERROR);

/** Nobody waits for the back end any more, which may finish it all the same. */
export const isGivenUp = (error: unknown) =>
  hasTimedOut(error) || [408, 504].includes(statusOf(error));

/**
 * Finds out whether a request failed because the device has just lost its connection. If so,
 * everybody is told at once: the next check is seconds away, and the user goes on working.
 */
export function* isOfflineSaga(error: unknown) {
  if (!isUnanswered(error)) return false;
  if (!(yield* select(selectIsNetworkConnected))) return true;
  if (yield* call(checkConnection)) return false;
  yield* put(connectionChange(false));
  return true;
}
