import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { cancelVisitCreation } from '../actions';

type TProps = { dirty: boolean; visitId?: number };

/**
 * Asks before a visit's form is left with changes. Only steps back are held: a visit that was created
 * leads home over its form.
 */
export function useConfirmModalCreationFrom({ dirty, visitId }: TProps) {
  const dispatch = useDispatch();
  useBackGuard(dirty, (leave) => {
    const params = visitId
      ? {
          title: 'mobile.coach.audit.visitInformation.leaveTitle',
          subtitle: 'mobile.coach.audit.visitInformation.leaveConfirm',
          cancelButtonText: 'mobile.common.back',
          onCancel: leave,
          confirmButtonText: 'mobile.common.continue',
          onConfirm: (close: () => void) => close(),
        }
      : {
          subtitle: 'mobile.coach.visit.creation.form.leaveConfirm',
          cancelButtonText: 'mobile.common.back',
          confirmButtonText: 'mobile.common.creating.cancel',
          onConfirm: (close: () => void) => {
            close();
            dispatch(cancelVisitCreation());
            leave();
          },
        };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  });
}
