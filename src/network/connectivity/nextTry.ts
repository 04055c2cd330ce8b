import type { Task } from 'redux-saga';
import { delay, join, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { start } from '@/state/tasks';
import { MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import { getQuietTime } from '../retryAfter';
import { connectionChange } from './actions';
import { selectIsNetworkConnected } from './selectors';

const SHORTEST_PAUSE = 30 * SEC_IN_MS;
const LONGEST_PAUSE = 5 * MIN_IN_MS;

/**
 * Each pause is twice as long as the one before, and up to a half shorter by chance: after an outage, all
 * devices would come at once.
 */
export const pauseAfter = (failures: number) =>
  getQuietTime() +
  Math.min(SHORTEST_PAUSE * 2 ** failures, LONGEST_PAUSE) * (1 - Math.random() / 2);

const isReturn = (action: { type: string }) => connectionChange.match(action) && action.payload;

/**
 * Waits until something that has failed is worth another try: the network returns, or a while has passed.
 * Gives how often it has failed since there was a network.
 */
export function* nextTrySaga(failures: number): SagaGenerator<number> {
  const { hasReturned } = yield* race({
    hasReturned: take(isReturn),
    isTime: delay(pauseAfter(failures)),
  });
  return hasReturned ? 1 : failures + 1;
}

/**
 * For queues: sends again what has failed for a passing reason, also when the connection was there all
 * along. Waits longer each time that `send` finds something left.
 */
export function* keepTryingSaga(send: () => Generator<unknown, unknown>) {
  let failures = 0;
  while (true) {
    const { hasReturned } = yield* race({
      hasReturned: take(isReturn),
      isTime: delay(pauseAfter(failures)),
    });
    // Queues listen to that by themselves.
    if (hasReturned) failures = 0;
    else if (yield* select(selectIsNetworkConnected)) {
      const sending: Task = yield start(function* trySaga() {
        failures = (yield* send()) ? failures + 1 : 0;
      });
      // The next pause goes by what has come of it, unless that takes for ever.
      yield* race([join(sending), delay(LONGEST_PAUSE)]);
    }
  }
}
