/*
 * Turns notes as the back end gives them into the records that the screens show, and keeps the ids
 * of notes that are being changed. Gaps in the data become DEFAULT_BLANK here, so that the screens
 * needn't check for them. The held ids live in this module's memory, outside the store.
 */
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { date } from '@/i18n/dates';
import { DEFAULT_BLANK } from '@/utils/constants';
import { parseZoneDate } from '@/utils/dates';
import { DATE_FORMAT, TIME_FORMAT } from '@/utils/time';
import type { ENoteType } from './constants';
import type {
  TNoteLine,
  TPreviousShiftSummary,
  TShiftNoteHistoryItem,
  TSubmittedShiftNote,
} from './types';

/** A line is free until something stands in it. */
export const isWritten = ({ value }: Pick<TNoteLine, 'value'>) =>
  value !== undefined && value !== '';

export const createSubmittedShiftNote = (line: TNoteLine): TSubmittedShiftNote => ({
  id: line.id,
  author: line.updatedBy ? `${line.updatedBy.firstName} ${line.updatedBy.lastName}` : DEFAULT_BLANK,
  noteContent: isWritten(line) ? String(line.value) : DEFAULT_BLANK,
  submittedAt: parseZoneDate(line.updatedAt, TIME_FORMAT),
  submittedTimestamp: line.updatedAt,
  imageStoragePath: line.imageStoragePath,
  imageUrl: line.imageUrl,
  imageThumbnail: line.imageThumbnail,
});

export function createShiftNoteHistoryItem(routine: THistoryChecklist): TShiftNoteHistoryItem {
  const submittedDate = parseZoneDate(routine.submitTimestamp, DATE_FORMAT);
  // Notes are taken from the first section alone. A routine without sections gives an empty list,
  // whose count of 0 then turns into DEFAULT_BLANK.
  const lines = routine.sections?.[0]?.items ?? [];
  return {
    checklistId: routine.id,
    shiftLeader: routine.lead || DEFAULT_BLANK,
    submittedDate,
    totalNotes: lines.filter(({ value }) => value).length || DEFAULT_BLANK,
    title: `${shiftToTranslateMapping(routine.shiftType)} - ${submittedDate}`,
  };
}

/** The time of day on the device's clock. */
export const formatLocaleShortTime = (timestamp: string) => date(timestamp).format('H:mm');

/**
 * A type that the summary doesn't list counts as 0.
 */
export const getNoteTypeCount = ({ notes }: TPreviousShiftSummary, type: ENoteType) =>
  notes.find((entry) => entry.type === type)?.notesCount ?? 0;

/**
 * A Set holds an id once: if two callers hold the same note, the first one to let go frees it.
 */
const inChange = new Set<string>();

/** Their author is changing it: what was finished before must not go out by itself. Gives the end of that. */
export function holdBack(noteId: string) {
  inChange.add(noteId);
  return () => void inChange.delete(noteId);
}

export const isHeldBack = (noteId: string) => inChange.has(noteId);
