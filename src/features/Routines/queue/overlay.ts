import { withoutChoice } from '../answers/changes';
import { findItems } from '../lists/findItems';
import { setKeyWithIds } from '../questions/keys';
import { hasUploadMark, verifyValueWithCA } from '../questions/rules';
import type { TChecklist, TChecklistItem, TUploadMarks } from '../questions/types';
import type { TChecklistsState } from '../types';
import { isSubmitted, isUnsent } from './filing';
import type { TPendingChecklist } from './types';

/** The question with what the user has entered of it, and marked as long as that waits. */
function withAnswer(
  item: TChecklistItem,
  record: TPendingChecklist,
  { isUploading, isUploadingPhoto }: TUploadMarks = {},
): TChecklistItem {
  if (!isUnsent(record, item.id)) return item;
  const isOnItsWay = isUploading || isUploadingPhoto;
  const marked = { ...item, isUploading, isUploadingPhoto, isUploadFailed: !isOnItsWay };
  const { correctiveActions } = item;
  // A later answer has withdrawn them.
  if (correctiveActions && record.withdrawnActions?.[item.id]) {
    marked.correctiveActions = withoutChoice(correctiveActions);
  }
  const answer = record.items.find(({ id }) => id === item.id);
  if (!answer) return marked;
  const { value, notAvailable, inputSource, comment, entered = ['answer', 'comment'] } = answer;
  if (entered.includes('comment')) marked.comment = comment;
  if (!entered.includes('answer')) return marked;
  const answered = { ...marked, value, notAvailable, inputSource, outOfRange: false };
  return verifyValueWithCA([answered])[0] ?? answered;
}

/** The question with corrective actions that aren't saved, if its answer is still the same. */
function withUnsavedActions(item: TChecklistItem, local?: TChecklistItem): TChecklistItem {
  if (!local?.areActionsUnsaved || !local.correctiveActions || !item.correctiveActions) return item;
  if (String(local.value) !== String(item.value)) return item;
  const { comment, imageUrl, actions } = local.correctiveActions;
  const correctiveActions = { ...item.correctiveActions, comment, imageUrl, actions };
  const { isUploading } = local;
  const marks = { areActionsUnsaved: true, isUploading, isUploadFailed: !isUploading };
  return { ...item, correctiveActions, ...marks };
}

/**
 * What the back end answers is older than what the user has entered since. Lays that over it, so
 * that a fresh list never takes an answer from the screen.
 */
export function withLocalChanges(
  checklists: readonly TChecklist[],
  storeId: number,
  records: Record<string, TPendingChecklist> = {},
  state: TChecklistsState,
): TChecklist[] {
  const marked = new Map(
    findItems(state, (item, _id, ownStoreId) => hasUploadMark(item) && ownStoreId === storeId).map(
      ({ item, address }) => [setKeyWithIds(address.checklistId, item.id), item],
    ),
  );
  return checklists.map((checklist) => {
    const record = records[checklist.id];
    if (!record && marked.size === 0) return checklist;
    const change = (item: TChecklistItem) => {
      const local = marked.get(setKeyWithIds(checklist.id, item.id));
      return withUnsavedActions(record ? withAnswer(item, record, local) : item, local);
    };
    return {
      ...checklist,
      ...(isSubmitted(record) && { submitTimestamp: record?.submitTimestamp }),
      sections: checklist.sections?.map((section) => ({
        ...section,
        items: section.items?.map(change),
        groups: section.groups?.map((group) => ({ ...group, items: group.items.map(change) })),
      })),
    };
  });
}
