import { getAllItemsFromSection, isActive, isItemCompleted } from '../questions/rules';
import type { TChecklistItem, TChecklistSection } from '../questions/types';
import type { TChecklistProgress, TRoutineStoreData } from './types';

type TCounted = {
  sections?: readonly Pick<TChecklistSection, 'items' | 'groups'>[];
  isPartial?: boolean;
};

/**
 * Counts a routine's questions that are asked now, and those done among them. What couldn't be read is still
 * to be done.
 */
export function getListSectionsPercent({
  sections = [],
  isPartial = false,
}: TCounted): TChecklistProgress {
  const asked = sections.flatMap((section) => getAllItemsFromSection(section, true));
  return {
    totalItemsNumber: asked.length + Number(isPartial),
    completedItemNumber: asked.filter(isItemCompleted).length,
  };
}

const countOf = (item: TChecklistItem) => {
  const total = Number(isActive(item));
  return { total, completed: item.isItemCompleted ? total : 0 };
};

/** Changes a question, and its routine's counters by what that does to them. */
export function changeCounted(
  { completedSections }: Pick<TRoutineStoreData, 'completedSections'>,
  item: TChecklistItem,
  change: () => void,
) {
  const before = countOf(item);
  change();
  const after = countOf(item);
  const progress = completedSections[item.checklistId ?? 0];
  if (!progress) return;
  progress.totalItemsNumber += after.total - before.total;
  progress.completedItemNumber += after.completed - before.completed;
}
