import { memo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { now } from '@/utils/clock';
import { restoreChecklistItem } from '../../actions';
import { selectCheckListItemById, selectSnoozeByCheckListId } from '../../selectors';
import { SnoozeItem } from './SnoozeItem';

type TState = Parameters<typeof selectCheckListItemById>[0];

/** The questions of a routine that are put off; they can be asked again until the routine is due. */
export const CheckListSnoozeItems = memo(function CheckListSnoozeItems({
  checklistId,
}: {
  checklistId: number;
}) {
  const dispatch = useDispatch();
  const questions = useSelector((state: TState) => selectSnoozeByCheckListId(state, checklistId));
  const dueDate = useSelector(
    (state: TState) => selectCheckListItemById(state, checklistId)?.dueDate,
  );
  const isOverdue = dueDate ? now() > Date.parse(dueDate) : false;
  return questions?.map(({ id, key, name, sectionId, groupId, snooze, snoozeOptions }) =>
    // In a group the state can't tell which question is meant.
    groupId ? null : (
      <SnoozeItem
        key={key}
        name={name}
        snooze={snooze}
        snoozeOptions={snoozeOptions}
        isDisabled={isOverdue}
        onPress={() =>
          dispatch(restoreChecklistItem({ checklistId, checklistItemId: id, sectionId }))
        }
      />
    ),
  );
});
