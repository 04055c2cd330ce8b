import { all, call, delay, race, select, take } from 'typed-redux-saga';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { selectIsSignedIn } from '@/auth/profile/selectors';
import { start } from '@/state/tasks';
import { nextTrySaga } from '../connectivity/nextTry';
import { onLeadingOfUser } from '../inNameOf';
import { askAfterSteps, stepChange } from './actions';
import { NobodyKnows } from './errors';
import { askAfter } from './once';
import { selectOwnUnclear, timeLeft } from './selectors';
import type { TStep } from './types';

function* ask(step: TStep) {
  try {
    yield* call(askAfter, step);
  } catch (error) {
    if (!(error instanceof NobodyKnows)) throw error;
  }
}

/** Behind the login screens nobody is told what has become of it, nor can it be found by its author's name. */
function* findUnclear() {
  return (yield* select(selectIsSignedIn)) ? yield* select(selectOwnUnclear) : [];
}

function* askAfterAll() {
  yield* all((yield* findUnclear()).map((step) => call(ask, step)));
}

/** As long as something is unclear, asks again. */
function* keepAsking() {
  while (true) {
    yield* take(stepChange);
    // Somebody waits for the answer: the first tries come within seconds.
    let failures = -2;
    let steps = yield* findUnclear();
    while (steps.length > 0) {
      const left = steps.map(timeLeft).filter((time) => time > 0);
      const { tries } = yield* race({
        tries: call(nextTrySaga, failures),
        // What can't arrive any more isn't unclear any longer.
        ...(left.length > 0 && { isOver: delay(Math.min(...left)) }),
      });
      failures = tries ?? failures;
      yield* call(askAfterAll);
      steps = yield* findUnclear();
    }
  }
}

export function* oneTimeStepsSaga() {
  yield start(keepAsking);
  yield onLeadingOfUser([setSelectedVendorTool, askAfterSteps].map(String), askAfterAll);
}
