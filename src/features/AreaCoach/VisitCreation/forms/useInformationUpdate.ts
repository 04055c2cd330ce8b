import { useDispatch } from 'react-redux';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useProgress } from '@/components/hooks/useRequest';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { updateVisitInformation, visitInformationUpdate } from '../../Audit/actions';
import type { TVisitInformation } from '../../Audit/types';

/** Saves what has changed in the form of an open visit. */
export function useInformationUpdate() {
  const dispatch = useDispatch();
  const saving = useProgress(visitInformationUpdate);
  const { isLoading: isSaving, hasFailed } = saving;
  // Also where the screen was made anew meanwhile.
  const [hasSent, setHasSent] = useKeptState('hasSent', false);
  const say = (key: string) =>
    dispatch(showSnackbar({ text: translate(`mobile.coach.audit.visitInformation.${key}`) }));
  const save = (visitId: number, data: TVisitInformation) => {
    const callbacks = {
      onSuccess: () => say('updatedForm'),
      // What was entered stays, and can be saved again.
      onFailure: () => say('updatedFormFail'),
    };
    dispatch(updateVisitInformation({ visitId, data }, callbacks));
    setHasSent(true);
  };
  return { save, saving, isSaving, isSaved: hasSent && !isSaving && !hasFailed };
}
