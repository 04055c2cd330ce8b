import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { updateVisitInformation, visitInformationUpdate } from '../../Audit/actions';
import type { TVisitInformation } from '../../Audit/types';

/** Saves what has changed in the form of an open visit. */
export function useInformationUpdate() {
  const dispatch = useDispatch();
  const isSaving = useIsLoading(visitInformationUpdate);
  const [isSaved, setIsSaved] = useState(false);
  const say = (key: string) =>
    dispatch(showSnackbar({ text: translate(`mobile.coach.audit.visitInformation.${key}`) }));
  const save = (visitId: number, data: TVisitInformation) => {
    const callbacks = {
      onSuccess: () => {
        setIsSaved(true);
        say('updatedForm');
      },
      // What was entered stays, and can be saved again.
      onFailure: () => say('updatedFormFail'),
    };
    dispatch(updateVisitInformation({ visitId, data }, callbacks));
  };
  return { save, isSaving, isSaved };
}
