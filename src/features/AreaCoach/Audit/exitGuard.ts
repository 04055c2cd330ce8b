import { useStore } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { selectVisitProgress } from './selectors';

type TState = Parameters<typeof selectVisitProgress>[0];

/** Keeps a coach from leaving an unfinished visit by accident. */
export function useExitGuard(visitId: number) {
  const { getState, dispatch } = useStore<TState>();
  useLeaveGuard(true, (leave) => {
    const progress = selectVisitProgress(getState(), visitId);
    // Finished, or gone from the device: nobody is in the middle of it any more.
    const isOver = !progress || Boolean(progress.finishedAt);
    if (isOver) {
      leave();
      return;
    }
    const params = {
      subtitle: 'mobile.coach.audit.exitVisit.description',
      confirmButtonText: 'mobile.coach.audit.exitVisit.confirm',
      cancelButtonText: 'mobile.common.back',
      onConfirm: (close: () => void) => {
        leave();
        close();
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  });
}
