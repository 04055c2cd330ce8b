import { select } from 'typed-redux-saga';
import { selectUserId, selectUserName } from '@/auth/profile/selectors';
import { ResponseError } from '@/network/responseError';

/** Whose change it is. Fails when the session has ended meanwhile: nothing is filed for nobody. */
export function* requireUserSaga() {
  const userId = yield* select(selectUserId);
  if (!userId) throw new ResponseError('Nobody is signed in');
  return { userId, userName: yield* select(selectUserName) };
}
