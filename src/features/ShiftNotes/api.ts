/*
 * Asks the back end for shift notes and sends new ones, handing answers to answerOf together with
 * the shape expected of them. Notes are reached by two ways: as a shift's summary and detail, or
 * as lines of a routine, where getNoteHistory finds the routines and getNoteLines reads one by its
 * id. A note's text and its photos go in separate requests.
 */
import { getHistoryChecklists } from '@/features/RoutineHistory/api';
import { SHIFT_NOTES_TRANSLATION_KEY } from '@/features/RoutineHistory/filters/constants';
import { answerOf, done, orNothing } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { DEFAULT_HISTORY_SHIFT_NOTES_PAGE_SIZE, PAGE_SIZE } from './constants';
import {
  noteLines,
  previousShiftSummary,
  shiftNoteDetail,
  shiftNoteInfo,
  summariesPage,
} from './types';

/**
 * Takes the text alone, under the shift's id; photos are addressed differently, by a checklist
 * instance and an item in it.
 */
export const postShiftNotes = (note: { value: string; shiftId: number }) =>
  answerOf(shiftNoteInfo, networkManager.post('/v1/checklists/shift-notes', note));

export const postShiftNotesAttachments = (
  checklistInstanceId: number,
  checklistItemId: number,
  photos: readonly { imageBase64: string }[],
) =>
  answerOf(
    done,
    networkManager.post(
      pathOf`/checklists/${checklistInstanceId}/items/${checklistItemId}/attachments`,
      photos,
    ),
  );

export const getShiftNotes = (storeId: number, offset: number, pageSize = PAGE_SIZE) =>
  answerOf(
    summariesPage,
    networkManager.get('/v1/checklists/shift-notes/summaries', { storeId, offset, pageSize }),
  );

export const getShiftNoteDetail = (checklistInstanceId: number) =>
  answerOf(
    shiftNoteDetail,
    networkManager.get(pathOf`/v1/checklists/${checklistInstanceId}/shift-notes`),
  );

/** Nothing where the shift before has left nothing. */
export const getPreviousShiftNote = (currentShiftId: number) =>
  answerOf(
    orNothing(previousShiftSummary),
    networkManager.get('/v1/checklists/shift-notes/summary/previous', { currentShiftId }),
  );

/**
 * Without a `pageSize`, getNoteHistory asks for 7. It takes the size out of the page first, so the
 * spread can't put an undefined one back over the default.
 */
type TPage = { offset: number; pageSize?: number; dateFrom?: string; dateTo?: string };

/** The shift-notes routines of past shifts, newest first. */
export const getNoteHistory = (
  storeId: number,
  { pageSize = DEFAULT_HISTORY_SHIFT_NOTES_PAGE_SIZE, ...page }: TPage,
) => getHistoryChecklists({ storeId, pageSize, ...page, name: [SHIFT_NOTES_TRANSLATION_KEY] });

export const getNoteLines = (routineId: number) =>
  answerOf(noteLines, networkManager.get(pathOf`checklists/${routineId}`));
