import {
  getIsStandardPhotoRequired,
  getIsStandardSubPicklistRequired,
  getStandardRequiredCommentType,
  isNotApplicableSelected,
} from './answers';
import { extractIdsFromNextKey, generateNextStandardKey } from './keys';
import type {
  TAuditVisit,
  TCategoryProgress,
  TPicklist,
  TStandard,
  TSubPicklist,
  TVisitProgress,
} from './types';

type TForm = Pick<TAuditVisit, 'categories' | 'standards'>;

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

/** Whether a visit's form has this place: an area may have gone from it. */
export function hasPlace({ categories, standards }: TForm, key?: string) {
  const { categoryIndex, subcategoryIndex, standardIndex } = extractIdsFromNextKey(key);
  const category = Object.values(categories).find(({ order }) => order === Number(categoryIndex));
  const page = category?.subCategories[Number(subcategoryIndex)];
  return page !== undefined && standards[page.id]?.[Number(standardIndex)] !== undefined;
}

/** The place of the first standard that is still to be answered; empty when there is none. */
export function calculateNextStandardToAnswerKey(visit: TForm & Pick<TAuditVisit, 'progress'>) {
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

/** Rounded down: only what is complete shows 100. Where nothing applies, nothing is open. */
export const calculatePercentage = (part: number, total: number) =>
  total > 0 ? Math.floor((part / total) * 100) : 100;

/** How much of what applies to the restaurant is done. */
export function getVisitPercentage({
  info,
  categories,
  standards,
  progress,
}: TForm & Pick<TAuditVisit, 'info' | 'progress'>) {
  // A Smart Visit has nothing to answer yet.
  if (Object.values(standards).every((ids) => ids.length === 0)) return 0;
  let done = 0;
  let applicable = 0;
  for (const { id } of Object.values(categories)) {
    const category: TCategoryProgress | undefined = progress[id];
    done += category?.doneStandardsIds.length ?? 0;
    applicable += category?.totalApplicable ?? 0;
  }
  return Math.min(calculatePercentage(done, applicable), info.isPartial ? 99 : 100);
}
