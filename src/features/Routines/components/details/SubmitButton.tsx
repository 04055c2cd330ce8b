import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { getISODate } from '@/utils/dates';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { submitChecklist } from '../../actions';
import { ERoutineEventLogger } from '../../constants';
import { selectIsAllItemsCompletedV2, selectIsSubmitChecklistLoading } from '../../selectors';

type TProps = { checklistId: number; isOverdue: boolean; isSuccessRoutine: boolean };

/** Submits the whole routine, from whichever section. */
export function SubmitButton({ checklistId, isOverdue, isSuccessRoutine }: TProps) {
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const isComplete = useSelector((state: Parameters<typeof selectIsAllItemsCompletedV2>[0]) =>
    selectIsAllItemsCompletedV2(state, checklistId),
  );
  const isSubmitting = useSelector(selectIsSubmitChecklistLoading);

  const submit = () => {
    if (!storeId) return;
    Keyboard.dismiss();
    const submitTimestamp = getISODate();
    dispatch(
      submitChecklist({ checklistId, submitTimestamp, isOverdue, isSuccessRoutine }, storeId),
    );
    logClick({ where: ERoutineEventLogger.ROUTINE_FORM_SUBMIT_BTM_PRESS });
  };

  return (
    <PrimaryButton
      text={translate('mobile.common.submit')}
      isDisabled={!isComplete || isSubmitting}
      isLoading={isSubmitting}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      onPress={submit}
    />
  );
}
