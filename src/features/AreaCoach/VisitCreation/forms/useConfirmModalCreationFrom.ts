import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { TConfirmV2Params } from '@/components/modals/types';
import { useQuestion } from '@/components/modals/useQuestion';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { cancelVisitCreation } from '../actions';

type TProps = {
  dirty: boolean;
  visitId?: number;
  /** The new visit may be there already, and then stays. */
  isSent?: boolean;
  /** Nothing can be lost any more: the form closes. */
  isSaved?: boolean;
};

/**
 * Asks before a visit's form is left with changes. Only steps back are held: a visit that was created
 * leads home over its form.
 */
export function useConfirmModalCreationFrom({
  dirty,
  visitId,
  isSent = false,
  isSaved = false,
}: TProps) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const ask = useQuestion();
  useBackGuard(dirty && !isSaved, (leave) => {
    const params: TConfirmV2Params = visitId
      ? {
          title: 'mobile.coach.audit.visitInformation.leaveTitle',
          subtitle: 'mobile.coach.audit.visitInformation.leaveConfirm',
          cancelButtonText: 'mobile.common.back',
          onCancel: leave,
          confirmButtonText: 'mobile.common.continue',
          onConfirm: (close) => close(),
        }
      : {
          subtitle: isSent
            ? 'mobile.common.unclear.leave'
            : 'mobile.coach.visit.creation.form.leaveConfirm',
          cancelButtonText: 'mobile.common.back',
          confirmButtonText: isSent
            ? 'mobile.common.unclear.leaveButton'
            : 'mobile.common.creating.cancel',
          onConfirm: (close) => {
            close();
            dispatch(cancelVisitCreation());
            leave();
          },
        };
    ask(params);
  });
  // After the guard, which has to know by then.
  useEffect(() => {
    if (isSaved) goBack();
  }, [isSaved, goBack]);
}
