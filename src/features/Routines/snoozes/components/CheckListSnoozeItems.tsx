/*
 * Lists the snoozed questions of one routine and dispatches a restore request when one is pressed.
 * Nothing is changed here: the reducer clears the question's snooze once the request has
 * succeeded.
 */
import { memo } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { useTimely } from '@/components/hooks/useTimely';
import { now } from '@/utils/clock';
import { selectSnoozedQuestions } from '../../dynamic/questionRows';
import { selectCheckListItemById } from '../../dynamic/selectors';
import { restoreChecklistItem } from '../actions';
import { SnoozeItem } from './SnoozeItem';

type TState = Parameters<typeof selectCheckListItemById>[0];

/** The questions of a routine that are put off; they can be asked again until the routine is due. */
export const CheckListSnoozeItems = memo(function CheckListSnoozeItems({
  checklistId,
}: {
  checklistId: number;
}) {
  const dispatch = useDispatch();
  // `shallowEqual` compares the questions one by one, so a new array of the same questions causes
  // no render.
  const questions = useSelector(
    (state: TState) => selectSnoozedQuestions(state, checklistId),
    shallowEqual,
  );
  const dueDate = useSelector(
    (state: TState) => selectCheckListItemById(state, checklistId)?.dueDate,
  );
  // Without a due date `Date.parse('')` is NaN, and comparing with NaN gives false, so the routine
  // doesn't count as overdue.
  const isOverdue = useTimely(() => now() > Date.parse(dueDate ?? ''));
  return questions.map(({ id, name, sectionId, snooze, snoozeOptions }) => (
    <SnoozeItem
      key={id}
      name={name}
      snooze={snooze}
      snoozeOptions={snoozeOptions}
      isDisabled={isOverdue}
      onPress={() =>
        dispatch(restoreChecklistItem({ checklistId, checklistItemId: id, sectionId }))
      }
    />
  ));
});
