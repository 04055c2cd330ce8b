import type { TItemAnswerBody } from '../answers/types';
import type { TAnswer } from '../questions/types';

/** What the notice after a submission shows. */
export type TSubmitNoticeParams = {
  title: string;
  subtitle: string;
  storeId: number;
  checklistId: number;
  /** The submission came in time, and earns points. */
  showPoint: boolean;
};
declare module '@/components/modals/types' {
  interface IModalParams {
    SUCCESS_SUBMIT_CHECKLIST: TSubmitNoticeParams;
    OFFLINE_SUBMIT_CHECKLIST: TSubmitNoticeParams;
  }
}

export type TSubmitChecklist = {
  checklistId: number;
  /** When the user pressed the button. */
  submitTimestamp: string;
  isOverdue: boolean;
  isSuccessRoutine: boolean;
};

export type TSubmitted = { checklistId: number; submitTimestamp: string };

export type TSubmissionBody = {
  status: string;
  location?: { latitude?: number; longitude?: number };
  items?: readonly TItemAnswerBody[];
  submitTimestamp?: string;
};

/** A submission that waits, with the answers for which it was pressed, by question. */
export type TWaitingSubmission = TSubmitted &
  Pick<TSubmissionBody, 'location'> & { answers?: Record<string, TAnswer> };
