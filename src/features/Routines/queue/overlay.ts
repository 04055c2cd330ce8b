import { withoutChoice } from '../answers/changes';
import { findItems } from '../lists/findItems';
import { setKeyWithIds } from '../questions/keys';
import { verifyValueWithCA } from '../questions/rules';
import type { TChecklist, TChecklistItem } from '../questions/types';
import type { TChecklistsState } from '../types';
import { isSubmitted } from './filing';
import type { TPendingChecklist } from './types';

/** The question with the answer that waits for it, and without the actions that this withdraws. */
function withAnswer(item: TChecklistItem, record: TPendingChecklist): TChecklistItem {
  const answer = record.items.find(({ id }) => id === item.id);
  let result = item;
  if (answer) {
    const { value, comment, notAvailable, inputSource } = answer;
    const answered = { ...item, value, comment, notAvailable, inputSource, outOfRange: false };
    result = verifyValueWithCA([answered])[0] ?? answered;
  }
  const { correctiveActions } = result;
  return correctiveActions && record.withdrawnActions?.[item.id]
    ? { ...result, correctiveActions: withoutChoice(correctiveActions) }
    : result;
}

/** The question with the corrective actions that couldn't be saved, if its answer is still the same. */
function withUnsavedActions(item: TChecklistItem, local?: TChecklistItem): TChecklistItem {
  if (!local?.correctiveActions || !item.correctiveActions) return item;
  if (String(local.value) !== String(item.value)) return item;
  const { comment, imageUrl, actions } = local.correctiveActions;
  const correctiveActions = { ...item.correctiveActions, comment, imageUrl, actions };
  return { ...item, correctiveActions, areActionsUnsaved: true, isUploadFailed: true };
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
  const unsaved = new Map(
    findItems(
      state,
      (item, _id, ownStoreId) => item.areActionsUnsaved && ownStoreId === storeId,
    ).map(({ item, address }) => [setKeyWithIds(address.checklistId, item.id), item]),
  );
  return checklists.map((checklist) => {
    const record = records[checklist.id];
    if (!record && unsaved.size === 0) return checklist;
    const change = (item: TChecklistItem) =>
      withUnsavedActions(
        record ? withAnswer(item, record) : item,
        unsaved.get(setKeyWithIds(checklist.id, item.id)),
      );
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
