/*
 * Connects the submit button to the store: it is enabled once the routine is complete, with what
 * is still being typed taken into account.
 */
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { useTypedQuestions } from '@/features/RoutineInputs/typing';
import { selectIsCompleteButTyped } from '../../lists/selectors';
import { SubmitRoutineButton } from '../../submissions/components/SubmitRoutineButton';

type TProps = { checklistId: number; isOverdue: boolean; isSuccessRoutine: boolean };

/** Submits the whole routine, from whichever section. */
export function SubmitButton({ checklistId, isOverdue, isSuccessRoutine }: TProps) {
  const storeId = useSelector(selectAssignedStoreId);
  // The press itself saves what is typed.
  const isComplete = useSelected(selectIsCompleteButTyped, checklistId, useTypedQuestions());
  // The submission is given the store's id, so without one there is no button at all, not just a
  // disabled one.
  return storeId ? (
    <SubmitRoutineButton
      id={checklistId}
      storeId={storeId}
      isOverdue={isOverdue}
      successRoutine={isSuccessRoutine}
      isDisabled={!isComplete}
    />
  ) : null;
}
