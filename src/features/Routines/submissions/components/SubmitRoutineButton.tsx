/*
 * Sends off the submission of a routine when pressed, by the action that fits the kind of routine
 * the feature toggle names. Its order matters: pending input is collected first, then the
 * submission is dispatched. The outcome isn't handled here; the button just follows the loading
 * flag.
 */
import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { hearLastWords } from '@/components/hooks/useLastWord';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { getISODate } from '@/utils/dates';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { ERoutineEventLogger } from '../../constants';
import type { TRoutineParams } from '../../types';
import { submitChecklist, submitChecklistV2 } from '../actions';
import { selectIsSubmitChecklistLoading, selectIsSubmitChecklistV2Loading } from '../selectors';

type TProps = TRoutineParams & {
  /** Something is still open. */
  isDisabled?: boolean;
};

/** Submits a routine, whichever kind the restaurant has. */
export function SubmitRoutineButton({
  id,
  storeId,
  isOverdue = false,
  successRoutine = false,
  isDisabled = false,
}: TProps) {
  const dispatch = useDispatch();
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // Each kind has a loading flag of its own. Watching the other one would leave the button enabled
  // while a submission runs.
  const isSubmitting = useSelector(
    isDynamic ? selectIsSubmitChecklistV2Loading : selectIsSubmitChecklistLoading,
  );

  const submit = () => {
    // Phones leave the focus in a field: its answer must not come after the submission.
    hearLastWords();
    Keyboard.dismiss();
    // The time is taken at the press, so it stays true however much later the submission goes out.
    const submission = {
      checklistId: id,
      submitTimestamp: getISODate(),
      isOverdue,
      isSuccessRoutine: successRoutine,
    };
    // Both actions take the same payload, with the store's id as meta, so one call serves both
    // kinds.
    dispatch((isDynamic ? submitChecklistV2 : submitChecklist)(submission, storeId));
    logClick({ where: ERoutineEventLogger.ROUTINE_FORM_SUBMIT_BTM_PRESS });
  };

  return (
    <PrimaryButton
      text={translate('mobile.common.submit')}
      isDisabled={isDisabled || isSubmitting}
      isLoading={isSubmitting}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      onPress={submit}
    />
  );
}
