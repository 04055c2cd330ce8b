import type { Store } from '@reduxjs/toolkit';
import { selectIsLogoutLoading, selectUserVelmoraId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { networkManager } from '@/network/networkManager';
import type { TLoadingState } from '@/state/loading';
import { logOut } from './actions';

type TState = { loading: TLoadingState; profile: TUserProfile };

/** What to do when the user's tokens can't be renewed. */
export function endSession({ dispatch, getState }: Pick<Store<TState>, 'dispatch' | 'getState'>) {
  const state = getState();
  // Every logout asks the back end anew: were it to refuse those who aren't signed in, one logout
  // would lead to the next, and nobody could sign in between them.
  const isSignedIn = networkManager.hasAuthHeader || Boolean(selectUserVelmoraId(state));
  if (isSignedIn && !selectIsLogoutLoading(state)) dispatch(logOut());
}
