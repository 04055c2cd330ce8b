import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';

export const postCheckListAttachments = (
  photos: { imageBase64: string }[],
  checklistId: number,
  itemId: number,
): Promise<{ id: number }[]> =>
  networkManager.post(pathOf`checklists/${checklistId}/items/${itemId}/attachments`, photos);

export const removeChecklistAttachments = (
  attachmentId: number,
  checklistId: number,
  itemId: number,
): Promise<unknown> =>
  networkManager.delete(
    pathOf`checklists/${checklistId}/items/${itemId}/attachments/${attachmentId}`,
  );
