import { isDraft, original } from '@reduxjs/toolkit';
import { changeCounted } from '../dynamic/progress';
import type { TRoutineStoreData } from '../dynamic/types';
import type { TCurrentChecklists } from '../lists/types';
import { CHECKLIST_STATUS_IN_PROGRESS } from '../questions/constants';
import { setKeyWithIds } from '../questions/keys';
import { isItemCompleted, updateStatusDependency } from '../questions/rules';
import type {
  TChecklist,
  TChecklistItem,
  TChecklistSection,
  TCorrectiveActions,
  TRoutineItemMeta,
  TUploadMarks,
} from '../questions/types';
import type { TChecklistsState, TStoredChecklists } from '../types';
import { EChecklistItemPropertyContentTypes as EContentTypes } from './constants';
import type { TItemChange } from './types';

/** The list with one entry replaced; the same list when no entry matches. */
function replaceIn<Item>(
  list: Item[] | undefined,
  matches: (item: Item) => boolean,
  replace: (item: Item) => Item,
): Item[] | undefined {
  const index = list?.findIndex(matches) ?? -1;
  return index < 0 ? list : list?.map((item, at) => (at === index ? replace(item) : item));
}

const byId = (id: number | undefined) => (entry: { id: number }) => entry.id === id;

export function getUploadStatuses(
  isPhoto: boolean | undefined,
  isDone: boolean,
  isFailed: boolean,
): TUploadMarks {
  return isPhoto
    ? { isUploadingPhoto: !isDone, isUploadPhotoFailed: isFailed }
    : { isUploading: !isDone, isUploadFailed: isFailed };
}

export type TActionsChoice = Partial<Pick<TCorrectiveActions, 'actions' | 'comment'>>;

/** What was chosen about an answer out of range, for a comparison; empty if nothing was. */
export const choiceOf = ({ actions = [], comment }: TActionsChoice = {}) =>
  [
    ...actions.flatMap(({ actionId, selected }) => (selected ? [actionId] : [])),
    ...(comment?.trim() ? [comment.trim()] : []),
  ].join();

/** The record with nothing chosen. */
export const withoutChoice = (record: TCorrectiveActions): TCorrectiveActions => ({
  ...record,
  comment: '',
  imageUrl: '',
  actions: record.actions?.map((action) => ({ ...action, selected: false })),
});

/** What a new answer leaves of the corrective actions that were chosen for the one before: nothing. */
export const withdrawalOf = (
  { contentType, correctiveActions, ...changes }: TItemChange,
  { correctiveActions: record }: TChecklistItem,
): Partial<TChecklistItem> => ({
  ...changes,
  correctiveActions: record && withoutChoice(record),
  areActionsUnsaved: false,
});

/** What a change writes into its question. */
export function changesOf(
  { contentType, correctiveActions, ...changes }: TItemChange,
  item: TChecklistItem,
): Partial<TChecklistItem> {
  const marks = getUploadStatuses(contentType.includes(EContentTypes.PHOTO), false, false);
  if (!correctiveActions) {
    const { value, notAvailable, comment, refused = [] } = item;
    const isAnew = { answer: 'value' in changes, comment: 'comment' in changes };
    const before = refused.length > 0 ? item.before : { value, notAvailable, comment };
    return { ...changes, ...marks, refused: refused.filter((part) => !isAnew[part]), before };
  }
  const record = item.correctiveActions ?? { id: 0 };
  return {
    ...changes,
    ...marks,
    correctiveActions: { ...record, ...correctiveActions },
    choiceBefore: choiceOf(record),
    areActionsUnsaved: true,
  };
}

/** What the end of an upload leaves in its question. */
export const endOf = (
  { isPhoto, isWaiting = false, isUnkept }: TRoutineItemMeta,
  isFailed = false,
): TUploadMarks => ({
  ...getUploadStatuses(isPhoto, true, isFailed || isWaiting),
  isUnkept,
  ...(!isFailed && !isWaiting && { areActionsUnsaved: false }),
});

type TChanges = Partial<TChecklistItem> | ((item: TChecklistItem) => Partial<TChecklistItem>);

const changed = (item: TChecklistItem, changes: TChanges): TChecklistItem => ({
  ...item,
  ...(typeof changes === 'function' ? changes(item) : changes),
});

/** Changes a question of the list storage. Its routine counts as begun from then on. */
export function updateCurrentChecklistItem(
  state: Pick<TChecklistsState, 'current'>,
  { storeId, checklistId, sectionId, groupId, itemId }: TRoutineItemMeta,
  changes: TChanges,
) {
  const inItems = <Holder extends { items?: TChecklistItem[] }>(holder: Holder): Holder => ({
    ...holder,
    items: replaceIn(holder.items, byId(itemId), (item) => changed(item, changes)),
  });
  const inSection = (section: TChecklistSection): TChecklistSection =>
    groupId
      ? { ...section, groups: replaceIn(section.groups, byId(groupId), inItems) }
      : inItems(section);
  const inRoutine = (routine: TChecklist): TChecklist => ({
    ...routine,
    status: CHECKLIST_STATUS_IN_PROGRESS,
    sections: replaceIn(routine.sections, byId(sectionId), inSection),
  });
  const inStore = (store: TCurrentChecklists): TCurrentChecklists => ({
    ...store,
    data: replaceIn(store.data, byId(checklistId), inRoutine),
  });
  const current = isDraft(state.current) ? original(state.current) : state.current;
  state.current = replaceIn(current, (store) => store.storeId === storeId, inStore) ?? [];
}

/** Changes a question of a dynamic routine, and the routine's counters with it. */
export function changeItem(store: TRoutineStoreData, key: string, changes: TChanges) {
  const item = store.itemsAdapter.entities[key];
  if (!item) return;
  changeCounted(store, item, () => {
    Object.assign(item, typeof changes === 'function' ? changes(item) : changes);
    item.isItemCompleted = isItemCompleted(item);
  });
}

/** Finds out which follow-ups of a question are asked now, and which of theirs in turn. */
function reviewFollowUps(
  store: TRoutineStoreData,
  { checklistId, sectionId, groupId, dependents }: TChecklistItem,
  reviewed = new Set<TChecklistItem>(),
) {
  const find = (id: number) =>
    store.itemsAdapter.entities[setKeyWithIds(checklistId, sectionId, groupId, id)];
  for (const id of dependents ?? []) {
    const followUp = find(id);
    if (!followUp || reviewed.has(followUp)) continue;
    reviewed.add(followUp);
    const { dependency } = followUp;
    if (dependency) {
      const parent = find(dependency.parentItemId);
      const { expectedValue } = dependency;
      const status = updateStatusDependency(parent?.type?.name, parent?.value, expectedValue);
      changeCounted(store, followUp, () => {
        dependency.status = status;
      });
    }
    reviewFollowUps(store, followUp, reviewed);
  }
}

/** As `changeItem`, for an answer that is accepted: it decides which follow-ups are asked. */
export function finishItem(store: TRoutineStoreData, key: string, changes: TChanges) {
  changeItem(store, key, changes);
  const item = store.itemsAdapter.entities[key];
  if (item) reviewFollowUps(store, item);
}

export const storeOf = (state: TStoredChecklists, { stateKey, storeId }: TRoutineItemMeta) =>
  stateKey && state[stateKey][storeId];
