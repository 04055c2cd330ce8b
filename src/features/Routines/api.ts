/*
 * Turns calls about routines, their answers, attachments and snoozes into HTTP requests through
 * `networkManager`. Nothing is cached, retried or caught here: a function hands back the promise
 * of its request, so a rejection reaches the caller. The declared answer types are promises to the
 * compiler only, as no answer is checked at run time. The two history searches share one helper
 * that splits their argument between address and body.
 */
import { networkManager } from '@/network/networkManager';
import { pathOf, queryOf } from '@/network/path';
import type { TFetchChecklistsV2, TSnoozeListQuery, TSnoozeRequest } from './actions';
import { CHECKLIST_STATUS_COMPLETED } from './constants';
import type {
  TChecklist,
  TChecklistSnooze,
  TCorrectiveAction,
  THistoryChecklist,
  TItemAnswerBody,
  TSensorReading,
} from './types';

type TChecklistsAnswer = { checklists: TChecklist[] };

export const getChecklists = (storeId: number, shiftId: number): Promise<TChecklistsAnswer> =>
  networkManager.get('checklists', { storeId, shiftId });

/**
 * `Omit` works on types alone. An object variable that still carries `stateKey` would compile and
 * be sent with it, so callers have to take it out first.
 */
export const getChecklistsV2 = (
  query: Omit<TFetchChecklistsV2, 'stateKey'>,
): Promise<TChecklistsAnswer> => networkManager.get('v2/checklists', query);

/**
 * `items` may be absent, so readers need a fallback before they go through it.
 */
type THistoryAnswer = { items?: THistoryChecklist[]; totalElements: number };
type TPaging = { offset?: number; pageSize?: number; sortBy?: string; sortDir?: string };
/**
 * Null and undefined both mean that a filter is not set, and such fields are dropped from the
 * body. An empty array is neither, so it is sent.
 */
type TFilters = {
  dateFrom?: string | null;
  dateTo?: string | null;
  name?: string[] | null;
  status?: string[] | null;
};

/** Paging and sorting go into the address, the filters into the body. */
const searchHistory = (
  path: string,
  { offset, pageSize, sortBy, sortDir, ...filters }: TPaging & TFilters,
): Promise<THistoryAnswer> =>
  networkManager.post(
    `${path}${queryOf({ offset, pageSize, sortBy, sortDir })}`,
    Object.fromEntries(Object.entries(filters).filter(([, value]) => value != null)),
  );

/**
 * With `{ storeId: 7, offset: 0, pageSize: 20, name: null }`, offset and page size go to
 * `queryOf`, and the body is just `{ storeId: 7 }`.
 */
export const getHistoryChecklists = (filters: TPaging & TFilters & { storeId: number }) =>
  searchHistory('/checklists/history', filters);

export const getHistoryChecklistsByStores = (
  filters: TPaging & TFilters & { storeIds: number[] },
) => searchHistory('/checklists/search', filters);

export const getSnoozeList = (
  query: TSnoozeListQuery,
): Promise<{ items: TChecklistSnooze[]; totalElements: number }> =>
  networkManager.get('/v1/checklists/snoozed-items', query);

/**
 * The question's id is taken from the body, so address and body can't name different questions.
 */
export const putChecklistItem = (checklistId: number, body: TItemAnswerBody): Promise<unknown> =>
  networkManager.put(pathOf`checklists/${checklistId}/items/${body.id}`, body);

/** Sends several answers of one routine at once. */
export const putChecklistItemsOffline = (
  checklistId: number,
  items: readonly TItemAnswerBody[],
): Promise<unknown> => networkManager.put(pathOf`checklists/${checklistId}/items`, items);

type TCorrectiveActionAddress = {
  checklistId: number;
  checklistItemId: number;
  correctiveActionId: number;
};

/**
 * `outOfRange` is written after the spread, so it is true whatever the body holds.
 */
export const putCorrectiveAction = (
  { checklistId, checklistItemId, correctiveActionId }: TCorrectiveActionAddress,
  body: { comment?: string | null; actions: TCorrectiveAction[]; base64image: string },
): Promise<unknown> =>
  networkManager.put(
    pathOf`checklists/${checklistId}/items/${checklistItemId}/corrective-actions/${correctiveActionId}`,
    { ...body, outOfRange: true },
  );

/**
 * Sends no body: the three ids in the address say all there is to clear.
 */
export const clearCorrectiveAction = ({
  checklistId,
  checklistItemId,
  correctiveActionId,
}: TCorrectiveActionAddress): Promise<unknown> =>
  networkManager.put(
    pathOf`checklists/${checklistId}/items/${checklistItemId}/corrective-actions/${correctiveActionId}/clear`,
  );

export type TSubmissionBody = {
  status: string;
  location?: { latitude?: number; longitude?: number };
  items?: readonly TItemAnswerBody[];
  submitTimestamp?: string;
};

/**
 * The default applies only when no body is passed. A caller that adds a location or answers has to
 * give the status too, because the two are not merged.
 */
export const patchSubmitChecklistV1 = (
  checklistId: number,
  body: TSubmissionBody = { status: CHECKLIST_STATUS_COMPLETED },
): Promise<unknown> => networkManager.patch(pathOf`v2/checklists/${checklistId}`, body);

export const postCheckListAttachments = (
  photos: { imageBase64: string }[],
  checklistId: number,
  itemId: number,
): Promise<{ id: number }[]> =>
  networkManager.post(pathOf`checklists/${checklistId}/items/${itemId}/attachments`, photos);

/**
 * All three ids are plain numbers, so the compiler won't notice if they are swapped. The
 * attachment comes first here, unlike in the address.
 */
export const removeChecklistAttachments = (
  attachmentId: number,
  checklistId: number,
  itemId: number,
): Promise<unknown> =>
  networkManager.delete(
    pathOf`checklists/${checklistId}/items/${itemId}/attachments/${attachmentId}`,
  );

export const getIoTData = (
  checklistId: number,
  storeId: number,
  shiftId: number,
): Promise<TSensorReading[]> =>
  networkManager.get(pathOf`/v1/checklists/${checklistId}/iot-sync`, { storeId, shiftId });

export const snoozeQuestion = (
  checklistId: number,
  checklistItemId: number,
  body: Pick<TSnoozeRequest, 'snoozeOptionId' | 'expiredDate' | 'snoozedBy'>,
): Promise<TChecklistSnooze> =>
  networkManager.post(pathOf`/v1/checklists/${checklistId}/items/${checklistItemId}/snooze`, body);

export const restoreQuestionApi = (checklistItemId: number): Promise<TChecklistSnooze> =>
  networkManager.post(pathOf`/v1/checklists/items/${checklistItemId}/end-snooze`);
