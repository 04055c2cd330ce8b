import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { selectIsShiftSupervisor } from '@/auth/profile/selectors';
import { logOut } from '@/auth/session/actions';
import { useLogout } from '@/auth/session/useLogout';
import { useSelected } from '@/components/hooks/useSelected';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { goBack, navigate } from '@/navigation/service';
import { EShiftSelectionNavigatorRoutes } from './constants';
import type { TShiftSelectionParams } from './types';

/** Shift supervisors lead shifts but leave the restaurant's profile to its manager. */
export const useIsShiftSupervisor = (storeId?: number) =>
  useSelected(selectIsShiftSupervisor, storeId);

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
