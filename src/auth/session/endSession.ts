import type { Store } from '@reduxjs/toolkit';
import { selectIsLogoutLoading, selectUserVelmoraId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { networkManager } from '@/network/networkManager';
import type { TLoadingState } from '@/state/loading';
import { logOut } from './actions';

type TState = { loading: TLoadingState; profile: TUserProfile };

/**
 * Whether a refusal may end the session. Every logout asks the back end anew: were it to refuse those
 * who aren't signed in, one logout would lead to the next, and nobody could sign in between them.
 */
export const selectCanEndSession = (state: TState) =>
  (networkManager.hasAuthHeader || Boolean(selectUserVelmoraId(state))) &&
  !selectIsLogoutLoading(state);

/** What to do when the user's tokens can't be renewed. */
export function endSession({ dispatch, getState }: Pick<Store<TState>, 'dispatch' | 'getState'>) {
  if (selectCanEndSession(getState())) dispatch(logOut());
}
