/*
 * Sends photos for a question of a routine and removes them by id. Both calls hand answerOf the
 * form that the answer must have: a post has to bring at least one id, so an empty list doesn't
 * count as taken.
 */
import * as v from 'valibot';
import { answerOf, done } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';

/** One for each photo that was sent, in their order. */
const taken = v.pipe(v.array(v.object({ id: v.number() })), v.minLength(1));

export const postCheckListAttachments = (
  photos: { imageBase64: string }[],
  checklistId: number,
  itemId: number,
) =>
  answerOf(
    taken,
    networkManager.post(pathOf`checklists/${checklistId}/items/${itemId}/attachments`, photos),
  );

export const removeChecklistAttachments = (
  attachmentId: number,
  checklistId: number,
  itemId: number,
) =>
  answerOf(
    done,
    networkManager.delete(
      pathOf`checklists/${checklistId}/items/${itemId}/attachments/${attachmentId}`,
    ),
  );
