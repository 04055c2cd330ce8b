/*
 * Sends answers and corrective actions to the server. Each function builds its path from ids and
 * goes through `put`, which leaves the reading of the response to `answerOf`.
 */
import { answerOf, done } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TCorrectiveAction } from '../questions/types';
import type { TItemAnswerBody } from './types';

/**
 * The body is optional because clearing corrective actions sends none.
 */
const put = (path: string, body?: unknown) => answerOf(done, networkManager.put(path, body));

/**
 * The question's id comes from the body, so path and body cannot disagree.
 */
export const putChecklistItem = (checklistId: number, body: TItemAnswerBody) =>
  put(pathOf`checklists/${checklistId}/items/${body.id}`, body);

/** Sends several answers of one routine at once. */
export const putChecklistItemsOffline = (checklistId: number, items: readonly TItemAnswerBody[]) =>
  put(pathOf`checklists/${checklistId}/items`, items);

type TCorrectiveActionAddress = {
  checklistId: number;
  checklistItemId: number;
  correctiveActionId: number;
};

/**
 * `outOfRange` is written after the spread, so a record saved this way is marked out of range
 * whatever the body holds.
 */
export const putCorrectiveAction = (
  { checklistId, checklistItemId, correctiveActionId }: TCorrectiveActionAddress,
  body: { comment?: string | null; actions: TCorrectiveAction[]; base64image: string },
) =>
  put(
    pathOf`checklists/${checklistId}/items/${checklistItemId}/corrective-actions/${correctiveActionId}`,
    { ...body, outOfRange: true },
  );

/**
 * Checklist 3, item 7 and record 2 give `checklists/3/items/7/corrective-actions/2/clear`.
 */
export const clearCorrectiveAction = ({
  checklistId,
  checklistItemId,
  correctiveActionId,
}: TCorrectiveActionAddress) =>
  put(
    pathOf`checklists/${checklistId}/items/${checklistItemId}/corrective-actions/${correctiveActionId}/clear`,
  );
