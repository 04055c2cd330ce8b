/** The screens of the shift notes. Opened as SHIFT_NOTES of the routines' stack. */
export const EShiftNotesRoutes = {
  CURRENT_SHIFT_NOTES: 'CURRENT_SHIFT_NOTES',
  HISTORY_SHIFT_NOTES: 'HISTORY_SHIFT_NOTES',
  HISTORY_SHIFT_NOTES_DETAILS: 'HISTORY_SHIFT_NOTES_DETAILS',
  SHIFT_NOTES_TAB_NAVIGATOR: 'SHIFT_NOTES_TAB_NAVIGATOR',
  SHIFT_NOTES_V2: 'SHIFT_NOTES_V2',
  SHIFT_NOTE_DETAIL: 'SHIFT_NOTE_DETAIL',
  SHIFT_NOTE_CREATE: 'SHIFT_NOTE_CREATE',
} as const;

/** The same list and detail in the stack of the activity feed. */
export const EFeedShiftNotesRoutes = {
  SHIFT_NOTE_LIST: 'SHIFT_NOTE_LIST',
  SHIFT_NOTE_DETAILS: 'SHIFT_NOTE_DETAILS',
} as const;

/** What one shift has to tell the next. */
export const ENoteType = {
  /** What its leader wrote. */
  NOTE: 'NOTE',
  /** An answer out of range, and what was done about it. */
  CORRECTIVE_ACTION: 'CORRECTIVE_ACTION',
  /** A question of a routine that somebody commented on. */
  COMMENT: 'COMMENT',
} as const;
export type ENoteType = (typeof ENoteType)[keyof typeof ENoteType];

export const PAGE_SIZE = 5;
export const DEFAULT_HISTORY_SHIFT_NOTES_PAGE_SIZE = 7;
export const COMMENTS_TO_SHOW_NUMBER = 3;
/** From so many entries of a kind on, there is a way to the routines behind them. */
export const GROUPED_NOTES_LIMIT_NUMBER = 4;

export const MAX_NOTE_LENGTH = 255;
export const MAX_NOTE_PHOTOS = 5;

/** Notes are left once; so these are called in what is remembered of such steps. */
export const noteStep = { kind: 'shiftNote' };
export const lineStep = { kind: 'shiftNoteLine' };
