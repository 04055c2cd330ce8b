import {
  getIsStandardPhotoRequired,
  getIsStandardSubPicklistRequired,
  getStandardRequiredCommentType,
  isNotApplicableSelected,
} from './answers';
import { generateNextStandardKey } from './keys';
import type {
  TAuditVisit,
  TCategoryProgress,
  TPicklist,
  TStandard,
  TSubPicklist,
  TVisitProgress,
} from './types';

/** What doesn't apply to the restaurant counts neither as open nor as done. */
export const checkIsStandardApplicable = (isSelected: boolean, picklists: readonly TPicklist[]) =>
  !(isSelected && isNotApplicableSelected(picklists));

/** Whether a standard is answered, with all that its answers ask for. */
export const isStandardFullyFinished = (
  { id, categoryId, selected }: Pick<TStandard, 'id' | 'categoryId' | 'selected'>,
  picklists: readonly TPicklist[],
  subPicklists: readonly TSubPicklist[],
  visit: Pick<TAuditVisit, 'picklistsPhotos' | 'subpicklistsPhotos' | 'standardComment'>,
) =>
  selected &&
  !getIsStandardPhotoRequired(
    id,
    picklists,
    visit.picklistsPhotos,
    subPicklists,
    visit.subpicklistsPhotos,
  ) &&
  !getStandardRequiredCommentType(categoryId, picklists, subPicklists, visit.standardComment) &&
  !getIsStandardSubPicklistRequired(picklists, subPicklists);

/** The place of the first standard that is still to be answered; empty when there is none. */
export function calculateNextStandardToAnswerKey(
  visit: Pick<TAuditVisit, 'categories' | 'standards' | 'progress'>,
) {
  const progress: TVisitProgress = visit.progress;
  if (progress.finishedAt) return '';
  const open = Object.values(visit.categories)
    .sort((one, other) => one.order - other.order)
    .find(({ id }) => {
      const category: TCategoryProgress | undefined = progress[id];
      return category && category.totalApplicable !== category.doneStandardsIds.length;
    });
  if (!open) return '';
  const done = new Set(progress[open.id]?.doneStandardsIds);
  for (const [index, { id }] of open.subCategories.entries()) {
    const position = visit.standards[id]?.findIndex((standardId) => !done.has(standardId)) ?? -1;
    if (position >= 0) return generateNextStandardKey(open.order, index, position);
  }
  return generateNextStandardKey(open.order, 0, 0);
}

/** Rounded down: only what is complete shows 100. */
export const calculatePercentage = (part: number, total: number) =>
  Math.floor((part / total) * 100) || 0;

/** How much of what applies to the restaurant is done. */
export function getVisitPercentage({
  categories,
  progress,
}: Pick<TAuditVisit, 'categories' | 'progress'>) {
  let done = 0;
  let applicable = 0;
  for (const { id } of Object.values(categories)) {
    const category: TCategoryProgress | undefined = progress[id];
    done += category?.doneStandardsIds.length ?? 0;
    applicable += category?.totalApplicable ?? 0;
  }
  return calculatePercentage(done, applicable);
}
