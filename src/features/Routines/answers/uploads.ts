import { getItemKey } from '../questions/keys';
import type { TRoutineItemMeta, TUploadMarks } from '../questions/types';
import type { TStoredChecklists } from '../types';
import { finishItem, getUploadStatuses, storeOf, updateCurrentChecklistItem } from './changes';

export const hasUploadMark = (item: TUploadMarks) =>
  item.isUploading ||
  item.isUploadFailed ||
  item.isUploadingPhoto ||
  item.isUploadPhotoFailed ||
  item.areActionsUnsaved;

const settledMarks = {
  ...getUploadStatuses(false, true, false),
  ...getUploadStatuses(true, true, false),
};
const unsavedMarks = { ...settledMarks, isUploadFailed: true };

/** How the upload of an answer can end. One that waits in the queue counts, though it isn't saved yet. */
type TEnd = 'saved' | 'waiting' | 'failed';

/** Ends what is known of a question's upload, wherever the question is stored. */
export function endUpload(state: TStoredChecklists, address: TRoutineItemMeta, end: TEnd) {
  const store = storeOf(state, address);
  const marks = end === 'saved' ? settledMarks : unsavedMarks;
  if (!store) updateCurrentChecklistItem(state, address, marks);
  else if (end !== 'failed') finishItem(store, getItemKey(address), marks);
  else Object.assign(store.itemsAdapter.entities[getItemKey(address)] ?? {}, marks);
}
