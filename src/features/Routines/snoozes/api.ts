import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TChecklistSnooze, TSnoozeListQuery, TSnoozeRequest } from './types';

export const getSnoozeList = (
  query: TSnoozeListQuery,
): Promise<{ items: TChecklistSnooze[]; totalElements: number }> =>
  networkManager.get('/v1/checklists/snoozed-items', query);

export const snoozeQuestion = (
  checklistId: number,
  checklistItemId: number,
  body: Pick<TSnoozeRequest, 'snoozeOptionId' | 'expiredDate' | 'snoozedBy'>,
): Promise<TChecklistSnooze> =>
  networkManager.post(pathOf`/v1/checklists/${checklistId}/items/${checklistItemId}/snooze`, body);

export const restoreQuestionApi = (checklistItemId: number): Promise<TChecklistSnooze> =>
  networkManager.post(pathOf`/v1/checklists/items/${checklistItemId}/end-snooze`);
