/*
 * Writes answers, corrective actions and upload results into questions, which live in one of two
 * storages. The list storage is nested and is rebuilt along the path to the question, while a
 * dynamic store is flat and is changed in place, together with its counters. An address carrying a
 * stateKey leads to a dynamic store through storeOf; otherwise the list storage is meant.
 * finishItem goes further than changeItem, as it also decides anew which follow-ups are asked.
 * findItems yields addresses that endUpload can take as they are.
 */
import { isDraft, original } from '@reduxjs/toolkit';
import {
  CHECKLIST_STATUS_IN_PROGRESS,
  EChecklistItemPropertyContentTypes as EContentTypes,
} from './constants';
import { getItemKey, setKeyWithIds } from './keys';
import { changeCounted } from './progress';
import { isItemCompleted, updateStatusDependency } from './rules';
import type {
  TChecklist,
  TChecklistItem,
  TChecklistSection,
  TChecklistsState,
  TCorrectiveActions,
  TCurrentChecklists,
  TItemChange,
  TRoutineItemMeta,
  TRoutineStateKey,
  TRoutineStoreData,
  TStoredChecklists,
  TUploadMarks,
} from './types';

// Questions

/** The list with one entry replaced; the same list when no entry matches. */
function replaceIn<Item>(
  list: Item[] | undefined,
  matches: (item: Item) => boolean,
  replace: (item: Item) => Item,
): Item[] | undefined {
  // A missing list and a missing entry both give -1, and the list then comes back as the same
  // reference. Only the first match is replaced.
  const index = list?.findIndex(matches) ?? -1;
  return index < 0 ? list : list?.map((item, at) => (at === index ? replace(item) : item));
}

const byId = (id: number | undefined) => (entry: { id: number }) => entry.id === id;

export function getUploadStatuses(
  isPhoto: boolean | undefined,
  isDone: boolean,
  isFailed: boolean,
): TUploadMarks {
  // Only one pair of marks is returned, so merging it leaves the other pair as it was. An
  // undefined isPhoto falls to the second pair.
  return isPhoto
    ? { isUploadingPhoto: !isDone, isUploadPhotoFailed: isFailed }
    : { isUploading: !isDone, isUploadFailed: isFailed };
}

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
  // Not done and not failed: the question is marked as uploading from the moment the change is
  // written.
  const marks = getUploadStatuses(contentType.includes(EContentTypes.PHOTO), false, false);
  if (!correctiveActions) return { ...changes, ...marks };
  // A question without a record starts from one with id 0; fields that the change does not mention
  // keep their values.
  const record = item.correctiveActions ?? { id: 0 };
  return {
    ...changes,
    ...marks,
    correctiveActions: { ...record, ...correctiveActions },
    areActionsUnsaved: true,
  };
}

/** What the end of an upload leaves in its question; only one of corrective actions has no kind. */
export const endOf = ({ isPhoto }: TRoutineItemMeta, isFailed = false): TUploadMarks => ({
  ...getUploadStatuses(isPhoto, true, isFailed),
  ...(isPhoto === undefined && !isFailed && { areActionsUnsaved: false }),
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
  // With a groupId only that group is searched, never the section's own questions.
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
  // Copying works on the plain data beneath the draft, which avoids drafting every entry on the
  // way. Edits made in place to this draft earlier in the same reducer would not be seen here. A
  // second call does see the first one's result, because that was assigned as a plain list.
  const current = isDraft(state.current) ? original(state.current) : state.current;
  state.current = replaceIn(current, (store) => store.storeId === storeId, inStore) ?? [];
}

/** Changes a question of a dynamic routine, and the routine's counters with it. */
export function changeItem(store: TRoutineStoreData, key: string, changes: TChanges) {
  const item = store.itemsAdapter.entities[key];
  if (!item) return;
  // The write has to happen inside this callback, or the routine's counters would not follow it.
  changeCounted(store, item, () => {
    Object.assign(item, typeof changes === 'function' ? changes(item) : changes);
    // Worked out after the merge, since it must judge the new values.
    item.isItemCompleted = isItemCompleted(item);
  });
}

/** Finds out which follow-ups of a question are asked now, and which of theirs in turn. */
function reviewFollowUps(
  store: TRoutineStoreData,
  { checklistId, sectionId, groupId, dependents }: TChecklistItem,
  reviewed = new Set<TChecklistItem>(),
) {
  // Follow-ups are looked up beside their question, in the same section and group. Question 12 in
  // section 3 of routine 7, without a group, is found under '7_3_12'.
  const find = (id: number) =>
    store.itemsAdapter.entities[setKeyWithIds(checklistId, sectionId, groupId, id)];
  for (const id of dependents ?? []) {
    const followUp = find(id);
    // The set ends loops: if A and B name each other, each is reviewed once and the walk stops.
    if (!followUp || reviewed.has(followUp)) continue;
    reviewed.add(followUp);
    const { dependency } = followUp;
    if (dependency) {
      // The status depends on the parent named in the dependency, which need not be the question
      // that the walk came from. If it isn't found, its type and value are passed as undefined.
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
  // The answer must be stored first, because the review of the follow-ups reads it from the store.
  changeItem(store, key, changes);
  const item = store.itemsAdapter.entities[key];
  if (item) reviewFollowUps(store, item);
}

export const storeOf = (state: TStoredChecklists, { stateKey, storeId }: TRoutineItemMeta) =>
  stateKey && state[stateKey][storeId];

// Uploads that have come to an end

export const stateKeys: readonly TRoutineStateKey[] = [
  'dataMandatoryRoutines',
  'dataSuccessRoutines',
];

type TFound = { item: TChecklistItem; address: TRoutineItemMeta };
type TItemTest = (item: TChecklistItem, checklistId: number, storeId: number) => unknown;

/** All questions, in both storages, that pass the test. */
export function findItems(state: TStoredChecklists, test: TItemTest): TFound[] {
  const found: TFound[] = [];
  for (const { storeId, data = [] } of state.current) {
    for (const { id: checklistId, sections = [] } of data) {
      for (const { id: sectionId, items = [], groups = [] } of sections) {
        // The section's own questions pass as a group without an id, so their address has no
        // groupId.
        for (const holder of [{ id: undefined, items }, ...groups]) {
          for (const item of holder.items) {
            if (!test(item, checklistId, storeId)) continue;
            const place = { storeId, checklistId, sectionId, groupId: holder.id };
            found.push({ item, address: { ...place, itemId: item.id } });
          }
        }
      }
    }
  }
  for (const stateKey of stateKeys) {
    for (const { storeId, itemsAdapter } of Object.values(state[stateKey])) {
      for (const item of Object.values(itemsAdapter.entities)) {
        const { id: itemId, checklistId = 0, sectionId = 0, groupId } = item;
        if (!test(item, checklistId, storeId)) continue;
        const place = { storeId, checklistId, sectionId, groupId, stateKey };
        found.push({ item, address: { ...place, itemId } });
      }
    }
  }
  return found;
}

export const hasUploadMark = (item: TUploadMarks) =>
  item.isUploading || item.isUploadFailed || item.isUploadingPhoto || item.isUploadPhotoFailed;

/**
 * Clears both pairs of marks, so the end of an upload can be written without knowing whether it
 * was a photo.
 */
const settledMarks = {
  ...getUploadStatuses(false, true, false),
  ...getUploadStatuses(true, true, false),
};
/**
 * A failure is noted in isUploadFailed alone, for photos as well; hasUploadMark still reports it.
 */
const failedMarks = { ...settledMarks, isUploadFailed: true };

/** Ends what is known of a question's upload, wherever the question is stored. */
export function endUpload(state: TStoredChecklists, address: TRoutineItemMeta, isFailed: boolean) {
  const store = storeOf(state, address);
  const marks = isFailed ? failedMarks : settledMarks;
  if (!store) updateCurrentChecklistItem(state, address, marks);
  else if (!isFailed) finishItem(store, getItemKey(address), marks);
  else Object.assign(store.itemsAdapter.entities[getItemKey(address)] ?? {}, marks);
}
