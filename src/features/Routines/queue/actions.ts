import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { noteClock } from '@/utils/notedTimes';
import type { TRoutineItemMeta } from '../questions/types';
import type { TWaitingSubmission } from '../submissions/types';
import type {
  TNotice,
  TPendingAddress,
  TSettled,
  TUserMeta,
  TWaitingActions,
  TWaitingAnswer,
  TWaitingPhoto,
} from './types';

const pendingSync = makeApiActions('SYNC_PENDING_CHECKLISTS', 'Checklists');
/** Send what waits in the offline queue. */
export const syncPendingChecklists = pendingSync.request;
export const syncPendingChecklistsSuccess = pendingSync.success;
export const syncPendingChecklistsFail = pendingSync.fail;
export const SYNC_PENDING_CHECKLISTS = pendingSync.request.type;
export const SYNC_PENDING_CHECKLISTS_SUCCESS = pendingSync.success.type;
export const SYNC_PENDING_CHECKLISTS_FAIL = pendingSync.fail.type;

/** The back end has taken something that was waiting, or refused it for good. */
export const settlePendingChecklist = createAction<TPendingAddress & TSettled>(
  'SETTLE_PENDING_CHECKLIST@Checklists',
);

/** Something has become of a routine's work that its author has to read. */
export const keepNotice = createAction<TPendingAddress & { notice: TNotice }>(
  'KEEP_NOTICE@Checklists',
);

/** A change is on its way that doesn't wait in the queue: who knows if it arrives. */
export const doubtChecklist = createAction<TPendingAddress & { doubt: string }>(
  'DOUBT_CHECKLIST@Checklists',
);

export const COMPLETE_CHECKLIST_ITEM_OFFLINE = 'COMPLETE_CHECKLIST_IN_OFFLINE@ChecklistDetails';
/** Files an answer in the offline queue. */
export const completeChecklistItemOffline = createAction(
  COMPLETE_CHECKLIST_ITEM_OFFLINE,
  (
    payload: TWaitingAnswer,
    meta: TRoutineItemMeta & TUserMeta & { withdrawnActionsId?: number },
  ) => ({ payload, meta }),
);

/** Files what was done about an answer: it goes out after that. */
export const fileCorrectiveActions = createAction(
  'FILE_CORRECTIVE_ACTIONS@ChecklistDetails',
  (payload: TWaitingActions, meta: TPendingAddress & TUserMeta) => ({ payload, meta }),
);

/** Files a photo that is about to be sent, so that it outlasts the app. */
export const filePhoto = createAction(
  'FILE_PHOTO@ChecklistDetails',
  (payload: TWaitingPhoto, meta: TPendingAddress & TUserMeta) => ({ payload, meta }),
);

export const SUBMIT_CHECKLIST_OFFLINE = 'SUBMIT_CHECKLIST_OFFLINE@ChecklistDetails';
/** Files a submission in the queue. */
export const submitChecklistOffline = createAction(
  SUBMIT_CHECKLIST_OFFLINE,
  (payload: TWaitingSubmission, meta: TUserMeta & { storeId: number }) => ({
    payload,
    meta: { ...meta, ...noteClock() },
  }),
);
