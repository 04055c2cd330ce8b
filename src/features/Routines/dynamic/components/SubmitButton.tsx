/*
 * Sends off a routine on a press: hides the keyboard, dispatches the submission for the given
 * store and logs the click. The loading flag in the store disables the button while a submission
 * runs, and the debounce time is handed to the button as well.
 */
import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { getISODate } from '@/utils/dates';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { submitChecklistV2 } from '../../actions';
import { ERoutineEventLogger } from '../../constants';
import { selectIsSubmitChecklistV2Loading } from '../../selectors';
import type { TRoutineParams } from '../../types';

/** Submits a routine in which nothing is open. */
export function SubmitButton({
  id,
  storeId,
  isOverdue = false,
  successRoutine = false,
}: TRoutineParams) {
  const dispatch = useDispatch();
  const isSubmitting = useSelector(selectIsSubmitChecklistV2Loading);

  const submit = () => {
    Keyboard.dismiss();
    // The time is taken at the press, while the overdue flag comes in from the caller and isn't
    // worked out again here.
    const submission = {
      checklistId: id,
      submitTimestamp: getISODate(),
      isOverdue,
      isSuccessRoutine: successRoutine,
    };
    dispatch(submitChecklistV2(submission, storeId));
    logClick({ where: ERoutineEventLogger.ROUTINE_FORM_SUBMIT_BTM_PRESS });
  };

  return (
    <PrimaryButton
      text={translate('mobile.common.submit')}
      isDisabled={isSubmitting}
      isLoading={isSubmitting}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      onPress={submit}
    />
  );
}
