import type { Store } from '@reduxjs/toolkit';
import { selectIsLogoutLoading } from '@/auth/profile/selectors';
import type { TLoadingState } from '@/state/loading';
import { logOut } from './actions';

type TStore = Pick<Store<{ loading: TLoadingState }>, 'dispatch' | 'getState'>;

/** What to do when the user's tokens can't be renewed. A logout that runs would start all over. */
export function endSession({ dispatch, getState }: TStore) {
  if (!selectIsLogoutLoading(getState())) dispatch(logOut());
}
