/*
 * Finds one group of questions in the store by a key joined from the ids of checklist, section and
 * group, and hands its items to a matrix, with the group's device bars above. A caller may ask for
 * the open questions only; the items are then filtered here, before the matrix gets them.
 */
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { ChecklistDeviceBars } from '@/devices/ChecklistDeviceBars';
import { ChecklistMatrix } from '@/features/RoutineInputs/components/ChecklistMatrix';
import { useTypedQuestions } from '@/features/RoutineInputs/typing';
import { setKeyWithIds } from '../../questions/keys';
import type { TChecklistItem } from '../../questions/types';
import { selectGroupItems } from '../selectors';

type TProps = {
  checklistId: number;
  sectionId: number;
  groupId: number;
  /** Leaves out what is answered. */
  isOpenOnly?: boolean;
};

/** Like questions in one grid. */
export function QuestionGroup({ checklistId, sectionId, groupId, isOpenOnly = false }: TProps) {
  const group = useSelected(selectGroupItems, setKeyWithIds(checklistId, sectionId, groupId));
  const storeId = useSelector(selectAssignedStoreId);
  const typed = useTypedQuestions();
  if (!group) return null;
  // A question that already counts as completed stays in the open list while its key is among the
  // typed ones, so its row doesn't vanish during typing.
  const isOpen = ({ key, isItemCompleted }: TChecklistItem) =>
    !isItemCompleted || typed.has(setKeyWithIds(storeId, key));
  const { description, detail, items } = group;
  return (
    <>
      <ChecklistDeviceBars checklistId={checklistId} itemId={groupId} />
      <ChecklistMatrix
        id={groupId}
        checklistId={checklistId}
        sectionId={sectionId}
        name={description ?? ''}
        description={description ?? ''}
        detail={detail ?? ''}
        items={isOpenOnly ? items.filter(isOpen) : items}
      />
    </>
  );
}
