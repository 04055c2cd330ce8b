import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';

/** Asks before a form is left with changes that would be lost. */
export function useLeaveQuestion(hasChanges: boolean, subtitle: string) {
  const dispatch = useDispatch();
  useLeaveGuard(hasChanges, (leave) => {
    const params = {
      title: 'mobile.coach.audit.visitInformation.leaveTitle',
      subtitle,
      cancelButtonText: 'mobile.common.back',
      onCancel: leave,
      // The loud button is the one that loses nothing.
      confirmButtonText: 'mobile.common.continue',
      onConfirm: (close: () => void) => close(),
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  });
}
