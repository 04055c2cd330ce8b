import * as v from 'valibot';
import type { historyAnswer, THistoryChecklist } from '@/features/RoutineHistory/types';
import { detail, detailOr, listOf, maybe, pageOf, timestamp } from '@/network/answers';
import { ENoteType } from './constants';

const text = detail(v.string());
const textOrEmpty = detailOr(v.string(), '');

// One shift's notes as a list, in restaurants with dynamic routines

export const shiftNoteSummary = v.object({
  checklistInstanceId: v.number(),
  shiftId: detail(v.number()),
  lead: textOrEmpty,
  notesCount: detail(v.number()),
  shiftType: textOrEmpty,
  shiftStartTimestamp: timestamp,
  shiftEndTimestamp: timestamp,
});
export type TShiftNoteSummary = v.InferOutput<typeof shiftNoteSummary>;

export const summariesPage = pageOf(shiftNoteSummary);
export type TSummariesPage = v.InferOutput<typeof summariesPage>;

const entry = v.object({
  type: v.enum(ENoteType),
  value: textOrEmpty,
  images: detailOr(listOf(v.object({ imageUrl: v.string() })), []),
  createdBy: textOrEmpty,
  created: text,
  checklistItemName: textOrEmpty,
  actions: detailOr(listOf(v.string()), []),
  comment: textOrEmpty,
});
export type TShiftNoteEntry = v.InferOutput<typeof entry>;

export const shiftNoteDetail = v.object({
  shiftType: textOrEmpty,
  shiftStartTimestamp: timestamp,
  notes: listOf(entry),
});
export type TShiftNoteDetail = v.InferOutput<typeof shiftNoteDetail>;

export const previousShiftSummary = v.object({
  checklistInstanceId: v.number(),
  notes: detailOr(listOf(v.object({ type: v.enum(ENoteType), notesCount: v.number() })), []),
});
export type TPreviousShiftSummary = v.InferOutput<typeof previousShiftSummary>;

export const shiftNoteInfo = v.object({
  checklistInstanceId: v.number(),
  checklistItemId: v.number(),
  createdBy: textOrEmpty,
  createdAt: timestamp,
});
export type TShiftNoteInfo = v.InferOutput<typeof shiftNoteInfo>;

// The lines of a shift-notes routine, in the other restaurants

const line = v.object({
  id: v.number(),
  value: maybe(v.union([v.string(), v.number()])),
  updatedBy: detail(v.object({ firstName: textOrEmpty, lastName: textOrEmpty })),
  updatedAt: text,
  imageStoragePath: text,
  imageThumbnail: text,
  imageUrl: text,
  attachments: detail(v.array(v.unknown())),
});
export type TNoteLine = v.InferOutput<typeof line>;

/** The lines are those of the first section. */
export const noteLines = v.pipe(
  v.object({ sections: v.array(v.object({ items: listOf(line) })) }),
  v.transform(({ sections }) => sections[0]?.items ?? []),
);

/** The notes of past shifts, one routine each. */
export type TNoteHistoryPage = v.InferOutput<typeof historyAnswer>;

/** A line as it is shown. */
export type TSubmittedShiftNote = {
  id: number;
  author: string;
  noteContent: string;
  submittedAt: string;
  submittedTimestamp?: string;
  imageStoragePath?: string;
  imageUrl?: string;
  imageThumbnail?: string;
};

/** The notes of a past shift as a card. */
export type TShiftNoteHistoryItem = {
  checklistId: number;
  shiftLeader: string;
  submittedDate: string;
  totalNotes: number | string;
  title: string;
};

// What hasn't been sent yet

/** A note as its form holds it. */
export type TNoteDraft = {
  id: string;
  value: string;
  /** Paths of files of ours. */
  photos: readonly string[];
};

/** When nothing was heard of a request, and for how long from then on it can still arrive. */
export type TLost = { triedAt: number; lasts?: number };

/** A note that the back end doesn't have yet, or not with all its photos. */
export type TUnsentNote = TNoteDraft & {
  userId: number | string;
  userName?: string;
  storeId: number;
  isSending: boolean;
  /** The shift that it was sent to as it is now, or the routine of that shift. None while half-written. */
  place?: number;
  /** It was finished once, however it has been changed since. */
  wasFinished?: boolean;
  /** It belongs into a line of the routine … */
  isLine?: boolean;
  /** … in which an earlier text of it stands. */
  line?: TWrittenLine;
  /** The text has arrived … */
  info?: TShiftNoteInfo;
  /** … and so many photos, which aren't among the others any more. */
  arrivedPhotos?: number;
  /** Of these nobody knows. */
  lostPhotos?: readonly string[];
  lost?: TLost;
};

/** Where a note was written, and what of it. */
export type TWrittenLine = { routineId: number; lineId: number; value: string };

// The state

type TPaged<Item> = { items: readonly Item[]; totalElements: number; nextOffset: number };

export type TShiftNotesState = {
  /** By restaurant. What isn't there hasn't been answered yet; so it is with the next three. */
  summaries: Record<string, TPaged<TShiftNoteSummary>>;
  details: Record<string, TShiftNoteDetail>;
  history: Record<string, TPaged<THistoryChecklist>>;
  /** By routine. */
  lines: Record<string, readonly TNoteLine[]>;
  /** The shift that was told what the one before it had left: in numbers, and in full. */
  idPrevShift?: number;
  previousAssignedShiftId?: number;
  unsent: readonly TUnsentNote[];
};

export type TShiftNotesParams = {
  SHIFT_NOTES_TAB_NAVIGATOR: undefined;
  SHIFT_NOTES_V2: { isNestedInFeed?: boolean } | undefined;
  /** `isWaiting`: for the note that isn't sent yet, not for another one. */
  SHIFT_NOTE_CREATE: { allowSkipShiftNote?: boolean; isWaiting?: boolean } | undefined;
  SHIFT_NOTE_DETAIL: { checklistInstanceId: number };
  HISTORY_SHIFT_NOTES_DETAILS: { selectedShiftNoteRoutineId: number; title: string };
  /** In the stack of the activity feed. */
  SHIFT_NOTE_DETAILS: { checklistInstanceId: number };
};

// The notices at the beginning of a shift

export type TPreviousNotesParams = {
  notes: number;
  correctiveActions: number;
  questionWithComments: number;
  checklistInstanceId: number;
};
export type TLastNotesParams = { notes: readonly TSubmittedShiftNote[] };
declare module '@/components/modals/types' {
  interface IModalParams {
    SHIFT_NOTE_MODAL: TPreviousNotesParams;
    LAST_SHIFT_NOTES: TLastNotesParams;
  }
}
