import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { fetchUserStores } from '@/auth/profile/actions';
import type { TProfileState } from '@/auth/profile/reducer';
import { selectIsShiftSupervisor, selectProfileAllStores } from '@/auth/profile/selectors';
import { logOut } from '@/auth/session/actions';
import { useLogout } from '@/auth/session/useLogout';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';

/** Shift supervisors lead shifts but leave the restaurant's profile to its manager. */
export const useIsShiftSupervisor = (storeId?: number) =>
  useSelector((state: { profile: TProfileState }) => selectIsShiftSupervisor(state, storeId));

/**
 * Fetches the user's restaurants when a screen that lists them opens without any: the end of a
 * shift leaves none in the profile.
 */
export function useUserStores() {
  const dispatch = useDispatch();
  const stores = useSelector(selectProfileAllStores);
  const { includeTemporaryStoresFlow } = useFeatureDecisions();
  useCallOnce(() => {
    if (stores.length === 0 || includeTemporaryStoresFlow()) dispatch(fetchUserStores());
  });
  return stores;
}

/** Logs out once the user has confirmed it. */
export function useConfirmedLogout() {
  const dispatch = useDispatch();
  const { showModalLogout } = useLogout();
  return useCallback(
    () => showModalLogout({ onSuccess: () => dispatch(logOut()) }),
    [dispatch, showModalLogout],
  );
}
