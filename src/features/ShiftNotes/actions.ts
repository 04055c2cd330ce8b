import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type {
  TLost,
  TNoteDraft,
  TNoteHistoryPage,
  TNoteLine,
  TShiftNoteDetail,
  TShiftNoteInfo,
  TSummariesPage,
  TWrittenLine,
} from './types';

const DOMAIN = EReducerBasename.ShiftNotes.toUpperCase();

/** What is asked for stands in the meta, and the answer is filed under it. */

type TPageMeta = { storeId: number; offset: number };

/** One shift after the other, in restaurants with dynamic routines. */
export const summariesFetch = makeApiActions<undefined, TSummariesPage, unknown, TPageMeta>(
  'FETCH_SHIFT_NOTES',
  DOMAIN,
);
export const fetchShiftNotes = summariesFetch.request;

export const detailFetch = makeApiActions<
  undefined,
  TShiftNoteDetail,
  unknown,
  { checklistInstanceId: number }
>('FETCH_SHIFT_NOTE_DETAIL', DOMAIN);

/** The same in the other restaurants, whose notes are lines of a routine. */
export const historyFetch = makeApiActions<undefined, TNoteHistoryPage, unknown, TPageMeta>(
  'FETCH_SHIFT_NOTES_HISTORY',
  DOMAIN,
);

export const linesFetch = makeApiActions<
  undefined,
  readonly TNoteLine[],
  unknown,
  { routineId: number }
>('FETCH_SHIFT_NOTE_LINES', DOMAIN);

/** Tells a shift's leader what the shift before has left. */
export const lastNotesDisplay = makeApiActions<undefined, undefined, unknown, { storeId: number }>(
  'DISPLAY_LAST_SHIFT_NOTES',
  DOMAIN,
);
export const displayLastShiftNotes = lastNotesDisplay.request;

/** The shift has been told in numbers. */
export const setIdPrevShift = createAction<number>(`SET_ID_PREV_SHIFT@${DOMAIN}`);
/** The shift has been told in full. */
export const setPreviousAssignedShiftId = createAction<number>(
  `SET_PREVIOUS_ASSIGNED_SHIFT_ID@${DOMAIN}`,
);

// Writing

type TNoteMeta = {
  noteId: string;
  userId: number | string;
  userName?: string;
  storeId: number;
  sentAt: number;
};
/** Sent once more by the app itself: nobody waits to hear how that was. */
type TAgain = { isAgain?: boolean };

/** Writes a note into a free line of the shift's routine. */
export const lineSubmission = makeApiActions<
  { note: TNoteDraft } & TAgain,
  undefined,
  unknown,
  TNoteMeta & { routineId: number }
>('SUBMIT_SHIFT_NOTE', DOMAIN);
export const submitShiftNote = lineSubmission.request;

/** Leaves a note with the shift itself. */
export const noteSubmission = makeApiActions<
  { note: TNoteDraft } & TAgain,
  undefined,
  unknown,
  TNoteMeta & { shiftId: number }
>('SUBMIT_SHIFT_NOTE_V2', DOMAIN);
export const submitShiftNoteV2 = noteSubmission.request;

export const lineRemoval = makeApiActions<
  { noteId: number; noteContent: string; onDone: () => void },
  undefined,
  unknown,
  { routineId: number; userId?: number | string }
>('REMOVE_SHIFT_NOTE', DOMAIN);
export const removeShiftNote = lineRemoval.request;

/** An earlier text of it stands in this line. */
export const noteLineFound = createAction<{ noteId: string; line: TWrittenLine }>(
  `NOTE_LINE_FOUND@${DOMAIN}`,
);
/** The back end has the text of a note. */
export const noteArrived = createAction<{ noteId: string; info: TShiftNoteInfo }>(
  `NOTE_ARRIVED@${DOMAIN}`,
);
/** … and one more of its photos. */
export const notePhotoArrived = createAction<{ noteId: string; photo: string }>(
  `NOTE_PHOTO_ARRIVED@${DOMAIN}`,
);
/** … or perhaps it has: no answer came. */
export const notePhotoLost = createAction<{ noteId: string; photo: string; lost: TLost }>(
  `NOTE_PHOTO_LOST@${DOMAIN}`,
);
/** So many photos are there, these among them. */
export const notePhotosCounted = createAction<{
  noteId: string;
  count: number;
  arrived: readonly string[];
}>(`NOTE_PHOTOS_COUNTED@${DOMAIN}`);
/** Its form has gone before it was finished, at the end of the shift for instance. */
export const keepNote = createAction(
  `KEEP_NOTE@${DOMAIN}`,
  (note: TNoteDraft, meta: TNoteMeta) => ({ payload: note, meta }),
);
/** Its author doesn't want it any more. */
export const dropUnsentNote = createAction<string>(`DROP_UNSENT_NOTE@${DOMAIN}`);
