import { getItemKey } from '../questions/keys';
import type { TChecklistItem, TPart, TRoutineItemMeta, TUploadMarks } from '../questions/types';
import type { TStoredChecklists } from '../types';
import {
  changeItem,
  finishItem,
  getUploadStatuses,
  storeOf,
  updateCurrentChecklistItem,
  withdrawalOf,
} from './changes';

const settledMarks = {
  ...getUploadStatuses(false, true, false),
  ...getUploadStatuses(true, true, false),
};
const unsavedMarks = { ...settledMarks, isUploadFailed: true };
const marksOf = {
  saved: { ...settledMarks, areActionsUnsaved: false },
  waiting: unsavedMarks,
  failed: unsavedMarks,
  refused: unsavedMarks,
};

/** How the upload of an answer can end. One that waits in the queue counts, though it isn't saved yet. */
export type TEnd = keyof typeof marksOf;

/** Ends what is known of a question's upload, wherever the question is stored: of these parts, or of none. */
export function endUpload(
  state: TStoredChecklists,
  address: TRoutineItemMeta,
  end: TEnd,
  parts: readonly TPart[] = [],
) {
  const store = storeOf(state, address);
  const key = getItemKey(address);
  const marks = ({ refused = [] }: TChecklistItem): TUploadMarks => {
    const others = refused.filter((part) => !parts.includes(part));
    return { ...marksOf[end], refused: end === 'refused' ? [...others, ...parts] : others };
  };
  if (!store) updateCurrentChecklistItem(state, address, marks);
  else if (end === 'failed') Object.assign(store.itemsAdapter.entities[key] ?? {}, marksOf[end]);
  else if (end === 'refused') changeItem(store, key, marks);
  else finishItem(store, key, marks);
}

/** Corrective actions that nothing sends any more have to be chosen again. */
export function forgetActions(state: TStoredChecklists, address: TRoutineItemMeta) {
  const store = storeOf(state, address);
  const none = (item: TChecklistItem) => withdrawalOf({ contentType: [] }, item);
  if (store) changeItem(store, getItemKey(address), none);
  else updateCurrentChecklistItem(state, address, none);
}

/** Leaves a question without the answer that it showed: it has to be given again. */
export function forgetAnswer(state: TStoredChecklists, address: TRoutineItemMeta) {
  const store = storeOf(state, address);
  const none = (item: TChecklistItem): Partial<TChecklistItem> => ({
    ...withdrawalOf({ contentType: [], value: null, notAvailable: false }, item),
    // A photo of it that is saved later says nothing of that.
    ...marksOf.refused,
    refused: ['answer'],
    outOfRange: false,
  });
  if (store) finishItem(store, getItemKey(address), none);
  else updateCurrentChecklistItem(state, address, none);
}
