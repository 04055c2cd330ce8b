import { getItemKey } from '../questions/keys';
import type { TChecklistItem, TRoutineItemMeta } from '../questions/types';
import type { TStoredChecklists } from '../types';
import {
  finishItem,
  getUploadStatuses,
  storeOf,
  updateCurrentChecklistItem,
  withdrawalOf,
} from './changes';

const settledMarks = {
  ...getUploadStatuses(false, true, false),
  ...getUploadStatuses(true, true, false),
  isRefused: false,
};
const unsavedMarks = { ...settledMarks, isUploadFailed: true };
const marksOf = {
  saved: { ...settledMarks, areActionsUnsaved: false },
  waiting: unsavedMarks,
  failed: unsavedMarks,
  refused: { ...unsavedMarks, isRefused: true },
};

/** How the upload of an answer can end. One that waits in the queue counts, though it isn't saved yet. */
export type TEnd = keyof typeof marksOf;

/** Ends what is known of a question's upload, wherever the question is stored. */
export function endUpload(state: TStoredChecklists, address: TRoutineItemMeta, end: TEnd) {
  const store = storeOf(state, address);
  const marks = marksOf[end];
  if (!store) updateCurrentChecklistItem(state, address, marks);
  else if (end === 'saved' || end === 'waiting') finishItem(store, getItemKey(address), marks);
  else Object.assign(store.itemsAdapter.entities[getItemKey(address)] ?? {}, marks);
}

/** Leaves a question without the answer that it showed: it has to be given again. */
export function forgetAnswer(state: TStoredChecklists, address: TRoutineItemMeta) {
  const store = storeOf(state, address);
  const none = (item: TChecklistItem): Partial<TChecklistItem> => ({
    ...withdrawalOf({ contentType: [], value: null, notAvailable: false }, item),
    // A photo of it that is saved later says nothing of that.
    ...marksOf.refused,
    outOfRange: false,
  });
  if (store) finishItem(store, getItemKey(address), none);
  else updateCurrentChecklistItem(state, address, none);
}
