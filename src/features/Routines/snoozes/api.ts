/*
 * Sends the requests for the list of snoozed questions, for putting a question off and for ending
 * that, and passes each answer through its schema.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { snooze, snoozePage, type TSnoozeListQuery, type TSnoozeRequest } from './types';

export const getSnoozeList = (query: TSnoozeListQuery) =>
  answerOf(snoozePage, networkManager.get('/v1/checklists/snoozed-items', query));

export const snoozeQuestion = (
  checklistId: number,
  checklistItemId: number,
  body: Pick<TSnoozeRequest, 'snoozeOptionId' | 'expiredDate' | 'snoozedBy'>,
) =>
  answerOf(
    snooze,
    networkManager.post(
      pathOf`/v1/checklists/${checklistId}/items/${checklistItemId}/snooze`,
      body,
    ),
  );

/**
 * Needs no checklist id, so it also serves the list of snoozed questions, which doesn't know the
 * routine.
 */
export const restoreQuestionApi = (checklistItemId: number) =>
  answerOf(snooze, networkManager.post(pathOf`/v1/checklists/items/${checklistItemId}/end-snooze`));
