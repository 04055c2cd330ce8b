import { select } from 'typed-redux-saga';
import { EProblem, ResponseError } from '@/network/responseError';
import { selectIsNetworkConnected } from './selectors';

/**
 * Fails at once while the back end can't be reached. For requests that the app can do without: a
 * dead network may take minutes to refuse each, and the user would wait for all of them.
 */
export function* requireConnection() {
  if (yield* select(selectIsNetworkConnected)) return;
  throw new ResponseError(undefined, 0, EProblem.NETWORK_ERROR);
}
