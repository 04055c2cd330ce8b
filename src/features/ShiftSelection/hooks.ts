import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { fetchUserStores } from '@/auth/profile/actions';
import { selectIsShiftSupervisor, selectProfileAllStores } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { logOut } from '@/auth/session/actions';
import { useLogout } from '@/auth/session/useLogout';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { goBack, navigate } from '@/navigation/service';
import { EShiftSelectionNavigatorRoutes } from './constants';
import type { TShiftSelectionParams } from './types';

/** Shift supervisors lead shifts but leave the restaurant's profile to its manager. */
export const useIsShiftSupervisor = (storeId?: number) =>
  useSelector((state: { profile: TUserProfile }) => selectIsShiftSupervisor(state, storeId));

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

/** Leads from a chosen restaurant on to its shift. */
export function useSelectStore() {
  const navigation = useNavigation<NavigationProp<TShiftSelectionParams>>();
  return useCallback(
    (storeId: number) =>
      navigation.navigate(EShiftSelectionNavigatorRoutes.SELECT_SHIFT, { storeId }),
    [navigation],
  );
}

/** The ways out of a modal over a restaurant that has no shift. */
export function useNoShiftModal() {
  const { storeId } = useSelector(selectModalParams<{ storeId: number }>);
  const close = useCloseModal();
  return {
    storeId,
    leaveStore: () => {
      goBack();
      close();
    },
    openProfile: () => {
      navigate(EShiftSelectionNavigatorRoutes.SETUP_STORE_PROFILE, { storeId });
      close();
    },
  };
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
