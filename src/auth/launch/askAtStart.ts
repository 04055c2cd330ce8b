import { call, delay, race, type SagaGenerator } from 'typed-redux-saga';
import { hasTimedOut, isTurnedAway } from '@/network/failures';
import { SEC_IN_MS } from '@/utils/time';

/** Whoever can go on without an answer waits for it only so long. */
const PATIENCE = 5 * SEC_IN_MS;
const ATTEMPTS = 3;

function* askPatiently<Answer>(ask: () => Promise<Answer>): SagaGenerator<Answer> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return yield* call(ask);
    } catch (error) {
      // Who has waited that long for one answer won't wait for another.
      if (attempt === ATTEMPTS || isTurnedAway(error) || hasTimedOut(error)) throw error;
      yield* delay(attempt * SEC_IN_MS);
    }
  }
}

/**
 * Asks for something that a start goes by. No answer isn't "no": it is asked for again, and then what
 * is known from the last time serves, if anything is. Fails at once when the user is turned away.
 */
export function* askAtStart<Answer>(
  ask: () => Promise<Answer>,
  known?: NoInfer<Answer>,
): SagaGenerator<Answer> {
  if (known === undefined) return yield* askPatiently(ask);
  try {
    const { answer, isOver } = yield* race({
      answer: call(askPatiently<Answer>, ask),
      isOver: delay(PATIENCE),
    });
    return isOver ? known : (answer as Answer);
  } catch (error) {
    if (isTurnedAway(error)) throw error;
    return known;
  }
}
