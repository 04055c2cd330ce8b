/*
 * Keeps what has been fetched about shift notes, by store, checklist or routine, together with the
 * queue of notes that the back end doesn't fully have yet. A note enters the queue as a draft
 * through keepNote or when its submission is requested. While it is under way, the arrival actions
 * record its text, its line and its photos. Success takes it out, and failure leaves it there with
 * isSending cleared. The persistence settings at the end put the queue right after a restart, when
 * no request can still be running.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { now } from '@/utils/clock';
import { withPage } from '@/utils/lists';
import { isSame } from '@/utils/records';
import {
  detailFetch,
  dropUnsentNote,
  historyFetch,
  keepNote,
  lineSubmission,
  linesFetch,
  noteArrived,
  noteLineFound,
  notePhotoArrived,
  notePhotoLost,
  notePhotosCounted,
  noteSubmission,
  setIdPrevShift,
  setPreviousAssignedShiftId,
  summariesFetch,
} from './actions';
import type { TShiftNotesState, TUnsentNote } from './types';

/**
 * The two shift ids are left out, so they start undefined and match no shift. Cleaning the session
 * returns to this state and forgets them too, while the queue is carried over.
 */
const shiftNotesInitialState: TShiftNotesState = {
  summaries: {},
  details: {},
  history: {},
  lines: {},
  unsent: [],
};

/**
 * Notes with another id keep their object, and an id that is no longer queued changes none of
 * them. A late answer for a dropped note therefore can't bring it back.
 */
const changeUnsent = (
  unsent: readonly TUnsentNote[],
  noteId: string,
  change: (note: TUnsentNote) => TUnsentNote,
) => unsent.map((note) => (note.id === noteId ? change(note) : note));

/**
 * Redux Toolkit demands that the addCase calls come before the first addMatcher; another order
 * throws when the reducer is built.
 */
export const shiftNotesReducer = createReducer(shiftNotesInitialState, (builder) =>
  builder
    // Whose note hasn't been sent yet finds it again.
    .addCase(cleanUserSessionData, ({ unsent }) => ({ ...shiftNotesInitialState, unsent }))
    .addCase(setIdPrevShift, (state, { payload }) => ({ ...state, idPrevShift: payload }))
    .addCase(setPreviousAssignedShiftId, (state, { payload }) => ({
      ...state,
      previousAssignedShiftId: payload,
    }))

    .addCase(summariesFetch.success, (state, { payload, meta: { storeId, offset } }) => {
      // Lists are filed by store, so a page for one store leaves those of the others as they were.
      const known = state.summaries[storeId];
      const list = withPage(known, payload, offset, (item) => item.checklistInstanceId);
      return { ...state, summaries: { ...state.summaries, [storeId]: list } };
    })
    .addCase(detailFetch.success, (state, { payload, meta }) => ({
      ...state,
      details: { ...state.details, [meta.checklistInstanceId]: payload },
    }))
    .addCase(historyFetch.success, (state, { payload, meta: { storeId, offset } }) => {
      const known = state.history[storeId];
      const list = withPage(known, payload, offset, ({ id }) => id);
      return { ...state, history: { ...state.history, [storeId]: list } };
    })

    .addCase(linesFetch.success, (state, { payload, meta: { routineId } }) => ({
      ...state,
      lines: { ...state.lines, [routineId]: payload },
    }))

    .addCase(noteArrived, (state, { payload: { noteId, info } }) => ({
      ...state,
      unsent: changeUnsent(state.unsent, noteId, (note) => ({ ...note, info })),
    }))
    .addCase(noteLineFound, (state, { payload: { noteId, line } }) => ({
      ...state,
      unsent: changeUnsent(state.unsent, noteId, (note) => ({ ...note, line })),
    }))
    .addCase(notePhotoArrived, (state, { payload: { noteId, photo } }) => ({
      ...state,
      unsent: changeUnsent(state.unsent, noteId, (note) => ({
        ...note,
        photos: note.photos.filter((path) => path !== photo),
        arrivedPhotos: (note.arrivedPhotos ?? 0) + 1,
      })),
    }))
    .addCase(notePhotoLost, (state, { payload: { noteId, photo, lost } }) => ({
      ...state,
      unsent: changeUnsent(state.unsent, noteId, (note) => ({
        ...note,
        lostPhotos: [...(note.lostPhotos ?? []), photo],
        lost,
      })),
    }))
    .addCase(notePhotosCounted, (state, { payload: { noteId, count, arrived } }) => ({
      ...state,
      unsent: changeUnsent(state.unsent, noteId, (note) => ({
        ...note,
        photos: note.photos.filter((path) => !arrived.includes(path)),
        arrivedPhotos: count,
        lostPhotos: [],
      })),
    }))
    .addCase(keepNote, (state, { payload: note, meta: { noteId, ...meta } }) => {
      // A draft saved while its note is being sent is ignored, since the request has taken its own
      // content along. Returning the very same state also spares the subscribers an update when
      // nothing differs.
      const known = state.unsent.find(({ id }) => id === noteId);
      // On its way, or as it is.
      if (known?.isSending || (known && isSame({ ...known, ...note }, known))) return state;
      // Taking the note out and appending it moves it to the end of the queue.
      const others = state.unsent.filter(({ id }) => id !== noteId);
      const { userId, userName, storeId } = meta;
      const author = { userId, userName, storeId };
      // The order of the spreads decides who wins. With userId 5 in the known note and 7 in meta,
      // 5 stays unless the draft itself brings a userId. The place is cleared, but wasFinished
      // survives from the known note, so an edited note still counts as finished before.
      const kept = { ...author, ...known, ...note, place: undefined, isSending: false };
      return { ...state, unsent: [...others, kept] };
    })
    .addCase(dropUnsentNote, (state, { payload }) => ({
      ...state,
      unsent: state.unsent.filter(({ id }) => id !== payload),
    }))

    // A note waits here from the moment that it is sent until the back end has all of it.
    .addMatcher(
      isAnyOf(lineSubmission.request, noteSubmission.request),
      (state, { payload: { note }, meta }) => {
        const { userId, userName, storeId } = meta;
        // The two requests differ in their meta: a routineId marks a line of a routine, otherwise
        // the note belongs to a shift. The check also narrows the type for place below.
        const isLine = 'routineId' in meta;
        const tried = state.unsent.find(({ id }) => id === note.id);
        const others = state.unsent.filter(({ id }) => id !== note.id);
        // What an earlier attempt achieved stays unless the new note overrides it. If 2 photos had
        // arrived and the note says nothing of arrivedPhotos, the count is still 2 during the next
        // attempt.
        const waiting = {
          ...tried,
          ...note,
          userId,
          userName,
          storeId,
          isLine,
          place: isLine ? meta.routineId : meta.shiftId,
          wasFinished: true,
          isSending: true,
        };
        return { ...state, unsent: [...others, waiting] };
      },
    )
    .addMatcher(isAnyOf(lineSubmission.success, noteSubmission.success), (state, { meta }) => ({
      ...state,
      unsent: state.unsent.filter(({ id }) => id !== meta.noteId),
    }))
    .addMatcher(isAnyOf(lineSubmission.fail, noteSubmission.fail), (state, { meta }) => ({
      ...state,
      unsent: changeUnsent(state.unsent, meta.noteId, (note) => ({ ...note, isSending: false })),
    })),
);

/**
 * Storage may hold a state without some of the fields, hence Partial and the empty default for
 * unsent.
 */
type TStored = Partial<TShiftNotesState>;

export const shiftNotesPersistence = {
  whitelist: ['previousAssignedShiftId', 'unsent'] as const,
  // A note stored while sending, with info set and photos a and b, comes back with isSending
  // false, both photos in lostPhotos and triedAt at the present time. Without info it just stops
  // sending, because spreading a false or undefined value adds nothing.
  tidyUp: ({ unsent = [] }: TStored): TStored => ({
    unsent: unsent.map((note) => ({
      ...note,
      // Earlier versions went by the place alone.
      wasFinished: note.wasFinished || note.place !== undefined,
      // No request outlives the app, and nobody has heard its answer.
      isSending: false,
      // Photos go out once it is known where the text has arrived.
      ...(note.isSending && note.info && { lostPhotos: note.photos, lost: { triedAt: now() } }),
    })),
  }),
};
