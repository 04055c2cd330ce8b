import { delay, race, take } from 'typed-redux-saga';
import { MIN_IN_MS } from '@/utils/time';
import { connectionChange } from './actions';

/** Waits until something that has failed is worth another try: the network returns, or a while has passed. */
export function* nextTrySaga() {
  yield* race([
    take((action: { type: string }) => connectionChange.match(action) && action.payload),
    delay(MIN_IN_MS),
  ]);
}
