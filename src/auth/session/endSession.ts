import type { Store } from '@reduxjs/toolkit';
import { selectIsLogoutLoading, selectIsSignedIn } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { networkManager } from '@/network/networkManager';
import type { TLoadingState } from '@/state/loading';
import { selectUnsentWork, type TUnsentWork, unsentWorkChange } from '@/state/unsentWork';
import { logOut } from './actions';

type TState = { loading: TLoadingState; profile: TUserProfile };
type TStateWithWork = TState & { unsentWork: readonly TUnsentWork[] };

/**
 * Whether a refusal may end the session: only that of somebody who is signed in, and who isn't on the
 * way out. On the login screens it must not disturb the next user, who may be typing.
 */
export const selectCanEndSession = (state: TState) =>
  selectIsSignedIn(state) && !selectIsLogoutLoading(state);

/** What to do when the user's tokens can't be renewed. */
export function endSession({
  dispatch,
  getState,
}: Pick<Store<TStateWithWork>, 'dispatch' | 'getState'>) {
  const state = getState();
  if (selectCanEndSession(state)) dispatch(logOut());
  // What an earlier user has left behind is of no more use.
  else if (!selectIsLogoutLoading(state)) {
    void networkManager.cleanTokens();
    // The login screens have said that a connection is enough for it. Now only its author can send it.
    dispatch(unsentWorkChange([...selectUnsentWork(state)]));
  }
}
