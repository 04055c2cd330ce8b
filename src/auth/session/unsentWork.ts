import { all, call, delay, put, race, select, take } from 'typed-redux-saga';
import { selectIsSignedIn } from '@/auth/profile/selectors';
import { pauseAfter } from '@/network/connectivity/nextTry';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { networkManager } from '@/network/networkManager';
import { whenOver } from '@/network/turns';
import {
  isAwaitingNetwork,
  selectUnsentWork,
  sendUnsentWork,
  unsentWorkChange,
  unsentWorkTried,
} from '@/state/unsentWork';
import { SEC_IN_MS } from '@/utils/time';
import { fetchToken } from './actions';
import { forgetLeaving, noteLeaving, readLeaving, sayFarewellSaga } from './leaveShift';

/** How long a logout or the next user's sign-in waits for the work that is still to be sent. */
const PATIENCE = 10 * SEC_IN_MS;

function* isWaitingSaga() {
  const userId = String(networkManager.session.userId);
  return (yield* select(selectUnsentWork)).some(
    (work) => work.userId === userId && isAwaitingNetwork(work),
  );
}

function* sendWaitingSaga() {
  if (!(yield* call(isWaitingSaga))) return;
  yield* put(sendUnsentWork());
  yield* take(unsentWorkTried);
}

/**
 * What waits can be sent only as long as its author's tokens are there: this is called before they go.
 * What is on its way already comes to its end, too, and they hear how that was.
 */
export function* sendUnsentWorkSaga() {
  if (networkManager.session.userId === undefined) return;
  yield* race([all([call(sendWaitingSaga), call(whenOver)]), delay(PATIENCE)]);
}

/**
 * The back end has heard that they have left. Their tokens go, too, unless they still serve what waits: the next
 * start must know then that they let nobody in.
 */
export function* letGoSaga() {
  yield* call(noteLeaving);
  if ((yield* call(isWaitingSaga)) && (yield* call(readLeaving))) return;
  yield* call([networkManager, networkManager.cleanTokens]);
  yield* call(forgetLeaving);
}

/** What somebody who has left couldn't do any more: their work goes out, and the back end hears of it. */
function* finishLeavingSaga() {
  if (networkManager.session.userId === undefined) return;
  yield* call(sendUnsentWorkSaga);
  const farewell = yield* call(readLeaving);
  if (!farewell) return;
  yield* call(sayFarewellSaga, farewell, true);
  yield* call(letGoSaga);
}

/**
 * The back end may not answer for a while, though there is a network: nobody else would tell it. What waits is sent
 * by its queue, and the tokens have to go after that.
 */
function* insistOnLeavingSaga() {
  let failures = 0;
  while (true) {
    try {
      yield* call(finishLeavingSaga);
      if (!(yield* call(isWaitingSaga))) return;
      yield* take(unsentWorkChange);
    } catch {
      yield* delay(pauseAfter(failures));
      failures += 1;
    }
  }
}

/** From behind the login screens. A login does it by itself, before its user takes over. */
export function* finishFromLoginSaga() {
  const isAtLogin = !(yield* select(selectIsSignedIn));
  if (!isAtLogin || !(yield* select(selectIsNetworkConnected))) return;
  yield* race([call(insistOnLeavingSaga), take(fetchToken)]);
}

/** Before somebody signs in: without the last one's tokens there is nothing more to be done for them. */
export function* finishBeforeLoginSaga() {
  try {
    yield* race([call(finishLeavingSaga), delay(PATIENCE)]);
  } catch {
    // That mustn't keep anybody out.
  }
}
