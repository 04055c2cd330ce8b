import { withoutChoice } from '../answers/changes';
import { findItems } from '../lists/findItems';
import { setKeyWithIds } from '../questions/keys';
import { hasUploadMark, verifyValueWithCA } from '../questions/rules';
import type { TAnswer, TChecklist, TChecklistItem } from '../questions/types';
import type { TChecklistsState } from '../types';
import { isAlike, isSubmitted, isUnsent, lacksPhoto, pickAnswer } from './filing';
import type { TPendingChecklist, TWaitingAnswer } from './types';

/** The question with what the user has entered of it, and marked as long as that waits. */
function withAnswer(
  item: TChecklistItem,
  record: TPendingChecklist,
  { isUploading, isUploadingPhoto, isUnkept }: Partial<TChecklistItem> = {},
): TChecklistItem {
  if (!isUnsent(record, item.id) && !lacksPhoto(record, item.id)) return item;
  const isOnItsWay = isUploading || isUploadingPhoto;
  const marks = { isUploading, isUploadingPhoto, isUploadFailed: !isOnItsWay, isUnkept };
  const marked = { ...item, ...marks };
  const { correctiveActions } = item;
  // A later answer has withdrawn them.
  if (correctiveActions && record.withdrawnActions?.[item.id]) {
    marked.correctiveActions = withoutChoice(correctiveActions);
  }
  const answer = record.items.find(({ id }) => id === item.id);
  const answered = answer ? withEntries({ ...marked, before: pickAnswer(item) }, answer) : marked;
  const waiting = record.actions?.[item.id];
  if (!waiting || !answered.correctiveActions) return answered;
  const { comment, imageUrl, actions } = waiting;
  const chosen = { ...answered.correctiveActions, comment, imageUrl, actions };
  return { ...answered, correctiveActions: chosen, areActionsUnsaved: true };
}

/** The question with the answer as far as the user has entered it. */
function withEntries(
  marked: TChecklistItem,
  answer: TAnswer & Pick<TWaitingAnswer, 'inputSource' | 'entered'>,
): TChecklistItem {
  const { value, notAvailable, inputSource, comment, entered = ['answer', 'comment'] } = answer;
  const explained = entered.includes('comment') ? { ...marked, comment } : marked;
  if (!entered.includes('answer')) return explained;
  const answered = { ...explained, value, notAvailable, inputSource, outOfRange: false };
  return verifyValueWithCA([answered])[0] ?? answered;
}

/**
 * The question with what was refused of it, unless somebody has entered something else since. The answer
 * before it isn't the user's any more: they must see that the question is open.
 */
function withRefused(item: TChecklistItem, local?: TChecklistItem): TChecklistItem {
  const { refused = [], before } = local ?? {};
  const entered = refused.filter((part) => before && isAlike(item, before, [part]));
  if (!local || entered.length === 0) return item;
  return withEntries(
    { ...item, before, refused: entered, isUploadFailed: true },
    { ...local, entered },
  );
}

/** The question with corrective actions that were refused, if its answer is still the same. */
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
      const known = withRefused(item, local);
      return withUnsavedActions(record ? withAnswer(known, record, local) : known, local);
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
