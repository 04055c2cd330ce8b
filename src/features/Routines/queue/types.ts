import type { TErrorParams } from '@/components/modals/types';
import type { TNotedTimes } from '@/utils/notedTimes';
import type { TCorrectiveActionsChange, TItemAnswerBody } from '../answers/types';
import type { TNewAttachment } from '../photos/types';
import type { TAnswer, TPart } from '../questions/types';
import type { TSubmissionBody } from '../submissions/types';

/** What a user can enter of a question. */
export type TEntry = TPart | 'actions';

/** An answer as it waits. */
export type TWaitingAnswer = TItemAnswerBody & {
  /** What the user entered; everything, where nothing is said. The rest of the body only goes along. */
  entered?: TEntry[];
  /** What the back end may have of it: what it had before, and what was on its way there since. */
  before?: TAnswer[];
  /** It was emptied because the question isn't asked any more: nobody has entered that. */
  isUnasked?: boolean;
};

/** What was done about an answer out of range, as it waits. */
export type TWaitingActions = TCorrectiveActionsChange & {
  itemId: number;
  /** The id of the question's record of corrective actions. */
  recordId: number;
  /** The answer that they were chosen for. */
  value: TAnswer['value'];
  /** When they were filed, by the app's clock. */
  at?: number;
  /** The choices that their author has known, see `choiceOf`. */
  known?: string[];
};

/** A photo on its way to a question. */
export type TWaitingPhoto = {
  itemId: number;
  /** The question's. */
  name?: string;
  photo: TNewAttachment;
  /** The photos that the question had before. */
  known: number[];
  /** When it was filed, by the app's clock. */
  at?: number;
  /** It was on its way when the app ended. */
  isCutOff?: boolean;
};

export type TNotice = TErrorParams;

/** A routine that waits for the network: its answers, and whether it was submitted. */
export type TPendingChecklist = TNotedTimes<'submitTimestamp'> & {
  id: number;
  /** The shift that was going on when its first entry was filed. */
  shiftId?: number;
  dueDate?: string | null;
  category?: string | null;
  name?: string;
  qualifier?: string | null;
  /** Its answers lead to follow-ups. By the time it is sent, no list may say so any more. */
  isDynamic?: boolean;
  status?: string;
  /** Where the device was when the routine was submitted, if its position was asked for. */
  location?: TSubmissionBody['location'];
  /** All answers as its author saw them when it was submitted. */
  submitted?: Record<string, TAnswer>;
  lead?: string;
  items: TWaitingAnswer[];
  /** Corrective actions that the back end doesn't have yet, by question. */
  actions?: Record<string, TWaitingActions>;
  photos?: TWaitingPhoto[];
  /** Corrective actions that a later answer withdrew, by question; the back end still has them. */
  withdrawnActions?: Record<string, number>;
  /** What has become of it, until its author has read it. */
  notices?: TNotice[];
  /** Changes of which nobody has heard yet whether the back end took them. */
  doubts?: string[];
  /** Questions whose answers failed together with others: from then on, each goes by itself. */
  suspects?: number[];
  /** Since when the back end has failed at something of it, whenever that was sent. */
  failingSince?: number;
  /** When it did so last. */
  failedAt?: number;
};

/** By user, restaurant and routine. */
export type TPendingChecklists = Record<string, Record<string, Record<string, TPendingChecklist>>>;

export type TPendingAddress = { userId: number | string; storeId: number; checklistId: number };

/** What of a question's answer no longer counts. */
export type TReplaced = Pick<TWaitingAnswer, 'id' | 'entered'> & {
  /** What stands there says the same: what was done about it still counts. */
  isSame?: boolean;
};

/** What a call to the back end has settled of a waiting routine. */
export type TSettled = {
  /** Answers as they were sent. */
  items?: readonly TWaitingAnswer[];
  actions?: readonly TWaitingActions[];
  photos?: readonly TWaitingPhoto[];
  /** Questions whose withdrawn corrective actions the back end has cleared. */
  clearedActions?: readonly number[];
  /** Entries in whose place a colleague has entered something else. */
  replaced?: readonly TReplaced[];
  isSubmission?: boolean;
  /** What its author has been told. */
  notices?: readonly TNotice[];
  doubts?: readonly string[];
  /** Nothing is settled of these yet: they failed together, and one of them may be at fault. */
  suspects?: readonly TWaitingAnswer[];
  /** None, once nothing fails any more. */
  failingSince?: number | null;
  failedAt?: number;
  /** The back end won't have them, now or later. */
  isRefused?: boolean;
  /** The submission hasn't gone out, and its author has to look at the routine once more. */
  isTakenBack?: boolean;
};

export type TUserMeta = { userId: number | string; userName: string };
