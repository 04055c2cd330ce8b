import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useStore } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { EAppNavigatorType } from '@/navigation/routes';
import { selectVisitProgress } from './selectors';

type TState = Parameters<typeof selectVisitProgress>[0];

/** Keeps a coach from leaving an unfinished visit by accident. */
export function useExitGuard(visitId: number) {
  const navigation = useNavigation();
  const { getState, dispatch } = useStore<TState>();
  usePreventRemove(true, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    const progress = selectVisitProgress(getState(), visitId);
    // Finished, or gone from the device: nobody is in the middle of it any more.
    const isOver = !progress || Boolean(progress.finishedAt);
    // The app itself leads elsewhere: the session has ended, or another role was chosen.
    if (isOver || action.type === EAppNavigatorType.Reset) {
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
