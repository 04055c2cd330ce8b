/*
 * Puts a confirm modal between the wish to log out and the logout: the hook only dispatches
 * `openModal` and leaves what follows to the caller's `onSuccess` or `onCancel`.
 */
import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';

/** Asks before somebody logs out. */
export function useLogout() {
  const dispatch = useDispatch();
  const showModalLogout = useCallback(
    ({ onSuccess, onCancel }: { onSuccess: () => void; onCancel?: () => void }) => {
      dispatch(
        openModal({
          name: EModals.CONFIRM,
          params: {
            subtitle: translate('mobile.profile.logOutDescription'),
            confirmButtonText: translate('mobile.profile.logOutButton'),
            onConfirm: (close) => {
              // The modal hands in its own `close`, and calling it first means that the question
              // is on its way out before `onSuccess` starts anything, such as another modal.
              close();
              onSuccess();
            },
            onCancel,
          },
        }),
      );
    },
    [dispatch],
  );
  return { showModalLogout };
}
