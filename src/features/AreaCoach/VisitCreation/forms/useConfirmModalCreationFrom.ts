import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { cancelVisitCreation } from '../actions';

type TProps = {
  dirty: boolean;
  visitId?: number;
  /** Nothing can be lost any more: the form closes. */
  isSaved?: boolean;
};

/**
 * Asks before a visit's form is left with changes. Only steps back are held: a visit that was created
 * leads home over its form.
 */
export function useConfirmModalCreationFrom({ dirty, visitId, isSaved = false }: TProps) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  useBackGuard(dirty && !isSaved, (leave) => {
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
  // After the guard, which has to know by then.
  useEffect(() => {
    if (isSaved) goBack();
  }, [isSaved, goBack]);
}
