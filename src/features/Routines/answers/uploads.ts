import { getItemKey } from '../questions/keys';
import type { TRoutineItemMeta, TUploadMarks } from '../questions/types';
import type { TStoredChecklists } from '../types';
import { finishItem, getUploadStatuses, storeOf, updateCurrentChecklistItem } from './changes';

export const hasUploadMark = (item: TUploadMarks) =>
  item.isUploading || item.isUploadFailed || item.isUploadingPhoto || item.isUploadPhotoFailed;

const settledMarks = {
  ...getUploadStatuses(false, true, false),
  ...getUploadStatuses(true, true, false),
};
const failedMarks = { ...settledMarks, isUploadFailed: true };

/** Ends what is known of a question's upload, wherever the question is stored. */
export function endUpload(state: TStoredChecklists, address: TRoutineItemMeta, isFailed: boolean) {
  const store = storeOf(state, address);
  const marks = isFailed ? failedMarks : settledMarks;
  if (!store) updateCurrentChecklistItem(state, address, marks);
  else if (!isFailed) finishItem(store, getItemKey(address), marks);
  else Object.assign(store.itemsAdapter.entities[getItemKey(address)] ?? {}, marks);
}
