import { all, call, delay, put, race, select, take } from 'typed-redux-saga';
import { selectUserId } from '@/auth/profile/selectors';
import type { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { whenOver } from '@/network/turns';
import { selectUnsentWork, sendUnsentWork, unsentWorkTried } from '@/state/unsentWork';
import { SEC_IN_MS } from '@/utils/time';

/** How long a logout or the next user's sign-in waits for the work that is still to be sent. */
const PATIENCE = 10 * SEC_IN_MS;

function* sendWaitingSaga() {
  const userId = String(networkManager.session.userId);
  const isWaiting = (yield* select(selectUnsentWork)).some((work) => work.userId === userId);
  if (!isWaiting) return;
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

/** A shift that ended without a network has left work behind: it goes out from behind the login screen. */
export function* sendFromLoginSaga({ payload }: ReturnType<typeof connectionChange>) {
  if (payload && !(yield* select(selectUserId))) yield* sendUnsentWorkSaga();
}
