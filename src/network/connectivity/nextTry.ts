import { delay, race, select, take } from 'typed-redux-saga';
import { start } from '@/state/tasks';
import { MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import { connectionChange } from './actions';
import { selectIsNetworkConnected } from './selectors';

const RETRY_INTERVAL = 30 * SEC_IN_MS;

/** Waits until something that has failed is worth another try: the network returns, or a while has passed. */
export function* nextTrySaga() {
  yield* race([
    take((action: { type: string }) => connectionChange.match(action) && action.payload),
    delay(MIN_IN_MS),
  ]);
}

/**
 * For queues: sends again what has failed for a passing reason, also when the connection was there all
 * along.
 */
export function* keepTryingSaga(send: () => Generator) {
  while (true) {
    yield* delay(RETRY_INTERVAL);
    if (yield* select(selectIsNetworkConnected)) yield start(send);
  }
}
