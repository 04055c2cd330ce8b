import { call, delay } from 'typed-redux-saga';
import { SEC_IN_MS } from '@/utils/time';
import { isGivenUp, isTurnedAway } from './failures';

/** A request that nobody waits for any more may be done yet: after so many seconds each it is looked for again. */
const LOOKS = [0, 2, 4, 8];

type TStep<Result> = () => Promise<Result> | Generator<unknown, Result>;

/**
 * For what does no harm when it is sent twice, such as a change of something that is there. No answer isn't "no":
 * gives what a look brings, or fails as the request did.
 */
export function* unlessArrived<Answer>(
  act: TStep<Answer>,
  look: TStep<Answer | false | undefined>,
): Generator<unknown, Answer> {
  try {
    return (yield* call(act)) as Answer;
  } catch (error) {
    if (isTurnedAway(error)) throw error;
    for (const pause of isGivenUp(error) ? LOOKS : [0]) {
      yield* delay(pause * SEC_IN_MS);
      try {
        const found = (yield* call(look)) as Answer | false | undefined;
        if (found) return found;
      } catch {
        // That says nothing of the request.
      }
    }
    throw error;
  }
}
