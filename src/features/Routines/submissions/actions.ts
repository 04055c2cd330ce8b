/*
 * Makes the request, success and failure actions for submitting a routine, one set for each of the
 * two kinds.
 */
import { makeApiActions } from '@/state/actions';
import type { TRoutineStateKey } from '../questions/types';
import type { TUserMeta } from '../queue/types';
import type { TSubmitChecklist, TSubmitted } from './types';

/**
 * The success carries the routine's id as payload and the store's id as meta.
 */
export const submission = makeApiActions<TSubmitChecklist, number, unknown, number>(
  'SUBMIT_CHECKLIST',
  'ChecklistDetails',
);
export const submitChecklist = submission.request;
export const submitChecklistSuccess = submission.success;
export const submitChecklistFail = submission.fail;

/**
 * Meta is a bare store id or a record that also names the user and the state key.
 */
export const dynamicSubmission = makeApiActions<
  TSubmitChecklist,
  TSubmitted,
  unknown,
  number | (TUserMeta & { storeId: number; stateKey: TRoutineStateKey })
>('SUBMIT_CHECKLIST_V2', 'ChecklistDetails');
export const submitChecklistV2 = dynamicSubmission.request;
export const submitChecklistV2Success = dynamicSubmission.success;
export const submitChecklistFailV2 = dynamicSubmission.fail;
