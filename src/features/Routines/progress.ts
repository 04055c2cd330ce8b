import { getAllItemsFromSection, isItemCompleted } from './rules';
import type { TChecklistProgress, TChecklistSection, TRoutineStoreData } from './types';

/** Counts a routine's questions that are asked now, and those done among them. */
export function getListSectionsPercent(
  sections: readonly TChecklistSection[] = [],
): TChecklistProgress {
  const asked = sections.flatMap((section) => getAllItemsFromSection(section, true));
  return {
    totalItemsNumber: asked.length,
    completedItemNumber: asked.filter(isItemCompleted).length,
  };
}

type TChange = {
  checklistId: number;
  /** Whether the changed question was done before, and is now. */
  before?: boolean;
  after?: boolean;
  countUpdateItems?: number;
  countUpdateCompletedItems?: number;
};

/** Adjusts a routine's counters by what one change did to them. */
export function updateIsCompletedSection(
  { completedSections }: Pick<TRoutineStoreData, 'completedSections'>,
  { checklistId, before, after, countUpdateItems = 0, countUpdateCompletedItems = 0 }: TChange,
) {
  const progress = completedSections[checklistId];
  if (!progress) return;
  progress.totalItemsNumber += countUpdateItems;
  progress.completedItemNumber += countUpdateCompletedItems;
  if (!before && after) progress.completedItemNumber += 1;
  if (before && !after) {
    progress.completedItemNumber = Math.max(0, progress.completedItemNumber - 1);
  }
}
