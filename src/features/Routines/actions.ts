import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import {
  CHECKLIST_DETAILS_DOMAIN,
  CHECKLISTS_DOMAIN,
  type ETypeChecklist,
  ROUTINES_STATUS,
} from './constants';
import { getStateKey } from './keys';
import type {
  TAttachment,
  TChecklist,
  TChecklistSnooze,
  THistoryChecklist,
  TItemAnswerBody,
  TItemChange,
  TPendingAddress,
  TRoutineItemMeta,
  TRoutineStateKey,
  TSensorReading,
  TSettled,
  TSnoozePlace,
} from './types';

type TShiftMeta = { storeId: number; shiftId: number };

const listFetch = makeApiActions<undefined, TChecklist[], unknown, TShiftMeta>(
  'FETCH_CHECKLISTS',
  'Checklists',
);
export const fetchChecklists = listFetch.request;
export const fetchChecklistsSuccess = listFetch.success;
export const fetchChecklistsFail = listFetch.fail;
export const FETCH_CHECKLISTS = listFetch.request.type;
export const FETCH_CHECKLISTS_SUCCESS = listFetch.success.type;
export const FETCH_CHECKLISTS_FAIL = listFetch.fail.type;

export type TFetchChecklistsV2 = TShiftMeta & {
  stateKey: TRoutineStateKey;
  type: ETypeChecklist;
  /** The wanted statuses, joined by commas. */
  status: string;
};

/** What the screens of the shift's routines, or of the forms, ask for. */
export const createRoutinesRequest = (
  storeId: number,
  shiftId: number,
  type: ETypeChecklist,
): TFetchChecklistsV2 => ({
  storeId,
  shiftId,
  stateKey: getStateKey(type),
  type,
  status: ROUTINES_STATUS,
});

const dynamicFetch = makeApiActions<TFetchChecklistsV2, TChecklist[], unknown, TFetchChecklistsV2>(
  'FETCH_CHECKLISTS_V2',
  CHECKLISTS_DOMAIN,
);
export const fetchChecklistsV2 = dynamicFetch.request;
export const fetchChecklistsV2Success = dynamicFetch.success;
export const fetchChecklistsV2Fail = dynamicFetch.fail;
export const FETCH_CHECKLISTS_V2 = dynamicFetch.actionBaseName;

/** Chooses the dynamic storage that screens and tasks address. */
export const setRoutineDataType = createAction<{ type?: ETypeChecklist }>(
  `${EReducerBasename.Checklists}/setRoutineDataType`,
);

export type THistorySearch = {
  offset: number;
  pageSize: number;
  dateFrom?: string | Date | null;
  dateTo?: string | Date | null;
  name?: string[] | null;
  status?: string[] | null;
  duration?: '' | 'asc' | 'desc' | null;
};
export type THistoryMeta = { storeId?: number; storeIds?: number[] };
export type THistoryPage = {
  items?: THistoryChecklist[];
  totalElements: number;
  nextOffset: number;
  isPaginationPreload: boolean;
};

const historyFetch = makeApiActions<THistorySearch, THistoryPage, unknown, THistoryMeta>(
  'FETCH_HISTORY_CHECKLISTS',
  'Checklists',
);
export const fetchHistoryChecklists = historyFetch.request;
export const fetchHistoryChecklistsSuccess = historyFetch.success;
export const fetchHistoryChecklistsFail = historyFetch.fail;
export const FETCH_HISTORY_CHECKLISTS = historyFetch.request.type;
export const FETCH_HISTORY_CHECKLISTS_SUCCESS = historyFetch.success.type;
export const FETCH_HISTORY_CHECKLISTS_FAIL = historyFetch.fail.type;

export type TSnoozeListQuery = { storeId: number; offset: number; pageSize?: number };
export type TSnoozeList = { items: TChecklistSnooze[]; totalElements: number; offset: number };

const snoozeListFetch = makeApiActions<TSnoozeListQuery, TSnoozeList>(
  'FETCH_SNOOZE_LIST',
  CHECKLISTS_DOMAIN,
);
export const fetchSnoozeList = snoozeListFetch.request;
export const fetchSnoozeListSuccess = snoozeListFetch.success;
export const fetchSnoozeListFail = snoozeListFetch.fail;
export const FETCH_SNOOZE_LIST = snoozeListFetch.actionBaseName;

const pendingSync = makeApiActions('SYNC_PENDING_CHECKLISTS', 'Checklists');
/** Send what waits in the offline queue. */
export const syncPendingChecklists = pendingSync.request;
export const syncPendingChecklistsSuccess = pendingSync.success;
export const syncPendingChecklistsFail = pendingSync.fail;
export const SYNC_PENDING_CHECKLISTS = pendingSync.request.type;
export const SYNC_PENDING_CHECKLISTS_SUCCESS = pendingSync.success.type;
export const SYNC_PENDING_CHECKLISTS_FAIL = pendingSync.fail.type;

/** The back end has taken something that was waiting, or refused it for good. */
export const settlePendingChecklist = createAction<
  TPendingAddress & TSettled & { isRefused?: boolean }
>('SETTLE_PENDING_CHECKLIST@Checklists');

/** A change is on its way that doesn't wait in the queue: who knows if it arrives. */
export const doubtChecklist = createAction<TPendingAddress & { doubt: string }>(
  'DOUBT_CHECKLIST@Checklists',
);

export const CLEAR_HISTORY_FILTERS = 'CLEAR_HISTORY_FILTERS@Filters';
/** Empties the history lists; the chosen filters stay. */
export const clearHistoryFilters = createAction(CLEAR_HISTORY_FILTERS);

const answer = makeApiActions<TItemChange, undefined, unknown, TRoutineItemMeta>(
  'SET_CHECKLIST_ITEM_PROPERTY',
  CHECKLIST_DETAILS_DOMAIN,
);
/** The user changed a question: its answer, its comment, its photo or its corrective actions. */
export const setChecklistItemProperty = answer.request;
export const setChecklistItemPropertySuccess = answer.success;
export const setChecklistItemPropertyFail = answer.fail;

const dynamicAnswer = makeApiActions<TItemChange, number, unknown, TRoutineItemMeta>(
  'SET_CHECKLIST_ITEM_PROPERTY_ADAPTER',
  CHECKLIST_DETAILS_DOMAIN,
);
export const setChecklistItemPropertyAdapter = dynamicAnswer.request;
export const setChecklistItemPropertyAdapterSuccess = dynamicAnswer.success;
export const setChecklistItemPropertyAdapterFail = dynamicAnswer.fail;
export const SET_CHECKLIST_ITEM_PROPERTY_ADAPTER = dynamicAnswer.actionBaseName;

export const CLEAR_CHECKLIST_ITEM_CORRECTIVE_ACTION =
  'CLEAR_CHECKLIST_ITEM_CORRECTIVE_ACTION@ChecklistDetails';
export const clearChecklistItemCorrectiveActions = createAction(
  CLEAR_CHECKLIST_ITEM_CORRECTIVE_ACTION,
  (payload: TItemChange, meta: TRoutineItemMeta) => ({ payload, meta }),
);

/** The chosen corrective actions of a dynamic question no longer hold. */
export const clearChecklistItemCorrectiveAdapterActions = createAction<{
  data: TItemChange;
  meta: TRoutineItemMeta;
}>(`${EReducerBasename.Checklists}/clearChecklistItemCorrectiveAdapterActions`);

export type TUserMeta = { userId: number | string; userName: string };

export const COMPLETE_CHECKLIST_ITEM_OFFLINE = 'COMPLETE_CHECKLIST_IN_OFFLINE@ChecklistDetails';
/** Files an answer in the offline queue. */
export const completeChecklistItemOffline = createAction(
  COMPLETE_CHECKLIST_ITEM_OFFLINE,
  (
    payload: TItemAnswerBody,
    meta: TRoutineItemMeta & TUserMeta & { withdrawnActionsId?: number },
  ) => ({ payload, meta }),
);

export type TSubmitChecklist = {
  checklistId: number;
  /** When the user pressed the button. */
  submitTimestamp: string;
  isOverdue: boolean;
  isSuccessRoutine: boolean;
};

const submission = makeApiActions<TSubmitChecklist, number, unknown, number>(
  'SUBMIT_CHECKLIST',
  'ChecklistDetails',
);
export const submitChecklist = submission.request;
export const submitChecklistSuccess = submission.success;
export const submitChecklistFail = submission.fail;

type TSubmitted = { checklistId: number; submitTimestamp: string };

const dynamicSubmission = makeApiActions<
  TSubmitChecklist,
  TSubmitted,
  unknown,
  number | (TUserMeta & { storeId: number; stateKey: TRoutineStateKey })
>('SUBMIT_CHECKLIST_V2', 'ChecklistDetails');
export const submitChecklistV2 = dynamicSubmission.request;
export const submitChecklistV2Success = dynamicSubmission.success;
export const submitChecklistFailV2 = dynamicSubmission.fail;

export const SUBMIT_CHECKLIST_OFFLINE = 'SUBMIT_CHECKLIST_OFFLINE@ChecklistDetails';
/** Files a submission in the offline queue. */
export const submitChecklistOffline = createAction(
  SUBMIT_CHECKLIST_OFFLINE,
  (payload: TSubmitted, meta: TUserMeta & { storeId: number }) => ({ payload, meta }),
);

/** A photo as the picker gives it, before the back end knows it. */
export type TNewAttachment = Omit<TAttachment, 'id'> & { imageUrl: string };

const attachmentPost = makeApiActions<TNewAttachment, TAttachment[], unknown, TRoutineItemMeta>(
  'POST_CHECKLIST_ATTACHMENTS',
  CHECKLIST_DETAILS_DOMAIN,
);
export const postCheckListAttachmentsRequest = attachmentPost.request;
export const postCheckListAttachmentsSuccess = attachmentPost.success;
export const postCheckListAttachmentsFail = attachmentPost.fail;
export const POST_CHECKLIST_ATTACHMENTS = attachmentPost.actionBaseName;

const dynamicAttachmentPost = makeApiActions<
  TNewAttachment,
  TAttachment[],
  unknown,
  TRoutineItemMeta
>('POST_CHECKLIST_ATTACHMENTS_ADAPTER', CHECKLIST_DETAILS_DOMAIN);
export const postCheckListAttachmentsAdapterRequest = dynamicAttachmentPost.request;
export const postCheckListAttachmentsAdapterSuccess = dynamicAttachmentPost.success;
export const postCheckListAttachmentsAdapterFail = dynamicAttachmentPost.fail;
export const POST_CHECKLIST_ATTACHMENTS_ADAPTER = dynamicAttachmentPost.actionBaseName;

const attachmentDelete = makeApiActions<number, TAttachment[], unknown, TRoutineItemMeta>(
  'DELETE_CHECKLIST_ATTACHMENTS',
  CHECKLIST_DETAILS_DOMAIN,
);
export const deleteCheckListAttachments = attachmentDelete.request;
export const deleteCheckListAttachmentsSuccess = attachmentDelete.success;
export const deleteCheckListAttachmentsFail = attachmentDelete.fail;
export const DELETE_CHECKLIST_ATTACHMENTS = attachmentDelete.actionBaseName;

const dynamicAttachmentDelete = makeApiActions<number, TAttachment[], unknown, TRoutineItemMeta>(
  'DELETE_CHECKLIST_ATTACHMENTS_ADAPTER',
  CHECKLIST_DETAILS_DOMAIN,
);
export const deleteCheckListAttachmentsAdapter = dynamicAttachmentDelete.request;
export const deleteCheckListAttachmentsAdapterSuccess = dynamicAttachmentDelete.success;
export const deleteCheckListAttachmentsAdapterFail = dynamicAttachmentDelete.fail;
export const DELETE_CHECKLIST_ATTACHMENTS_ADAPTER = dynamicAttachmentDelete.actionBaseName;

const sensorFetch = makeApiActions<TShiftMeta & { checklistId: number }, TSensorReading[], number>(
  'FETCH_IOT_DATA',
  CHECKLIST_DETAILS_DOMAIN,
);
export const fetchIoTData = sensorFetch.request;
export const fetchIoTDataSuccess = sensorFetch.success;
export const fetchIoTDataFail = sensorFetch.fail;
export const FETCH_IOT_DATA = sensorFetch.actionBaseName;

export type TSnoozeRequest = {
  checklistId: number;
  checklistItemId: number;
  sectionId: number;
  snoozeOptionId: number;
  expiredDate: string;
  snoozedBy: number | string;
};
export type TSnoozeResult = TChecklistSnooze & TSnoozePlace;

const snooze = makeApiActions<TSnoozeRequest, TSnoozeResult>(
  'SNOOZE_CHECKLIST_ITEM',
  CHECKLIST_DETAILS_DOMAIN,
);
export const snoozeChecklistItem = snooze.request;
export const snoozeChecklistItemSuccess = snooze.success;
export const snoozeChecklistItemFail = snooze.fail;
export const SNOOZE_CHECKLIST_ITEM = snooze.actionBaseName;

/** From a routine the request says where the question is; from the list of snoozed tasks not. */
export type TRestoreRequest = { checklistItemId: number; checklistId?: number; sectionId?: number };

const restore = makeApiActions<TRestoreRequest, TSnoozeResult>(
  'RESTORE_CHECKLIST_ITEM',
  CHECKLIST_DETAILS_DOMAIN,
);
export const restoreChecklistItem = restore.request;
export const restoreChecklistItemSuccess = restore.success;
export const restoreChecklistItemFail = restore.fail;
export const RESTORE_CHECKLIST_ITEM = restore.actionBaseName;

const historyDetails = makeApiActions<undefined, THistoryChecklist, unknown, { id: number }>(
  'FETCH_CHECKLIST_HISTORY_DETAILS',
  'ChecklistHistoryDetails',
);
export const fetchChecklistHistoryDetails = historyDetails.request;
export const fetchChecklistHistoryDetailsSuccess = historyDetails.success;
export const fetchChecklistHistoryDetailsFail = historyDetails.fail;

export const listsLoadingFamilies = [listFetch, dynamicFetch];
export const pastRoutinesLoadingFamilies = [historyFetch, historyDetails];
export const snoozesLoadingFamilies = [snoozeListFetch, snooze, restore];
export const answersLoadingFamilies = [answer, dynamicAnswer];
export const submissionsLoadingFamilies = [submission, dynamicSubmission];
export const photosLoadingFamilies = [
  attachmentPost,
  dynamicAttachmentPost,
  attachmentDelete,
  dynamicAttachmentDelete,
];
export const sensorsLoadingFamilies = [sensorFetch];

/** The requests whose running sets a loading flag. */
export const routinesLoadingFamilies = [
  ...listsLoadingFamilies,
  ...answersLoadingFamilies,
  ...photosLoadingFamilies,
  ...submissionsLoadingFamilies,
  ...snoozesLoadingFamilies,
  ...sensorsLoadingFamilies,
];
