import { EReducerBasename } from '@/state/slices';

/** The domains of the newer actions. They are told apart by case: the older ones have names of their own. */
export const CHECKLISTS_DOMAIN = EReducerBasename.Checklists.toUpperCase();
export const CHECKLIST_DETAILS_DOMAIN = EReducerBasename.ChecklistDetails.toUpperCase();

/** The two kinds of routine: those that a shift must do by a time, and the forms done when needed. */
export const ETypeChecklist = {
  MANDATORY_ROUTINE: 'MANDATORY_ROUTINE',
  SUCCESS_ROUTINE: 'SUCCESS_ROUTINE',
} as const;
export type ETypeChecklist = (typeof ETypeChecklist)[keyof typeof ETypeChecklist];

export const CHECKLIST_STATUS_NOT_STARTED = 'NOT_STARTED';
export const CHECKLIST_STATUS_IN_PROGRESS = 'IN_PROGRESS';
export const CHECKLIST_STATUS_COMPLETED = 'COMPLETED';
export const CHECKLIST_STATUS_OVERDUE = 'OVERDUE';
export const CHECKLIST_STATUS_NOT_SUBMITTED = 'NOT_SUBMITTED';

/** The statuses that the dynamic routines are fetched by. */
export const ROUTINES_STATUS = [
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_COMPLETED,
  CHECKLIST_STATUS_NOT_STARTED,
  CHECKLIST_STATUS_OVERDUE,
].join(',');

export const CHECKLIST_ITEM_TYPE_YESNO = 'YESNO';
export const CHECKLIST_ITEM_TYPE_TEMPERATURE = 'TEMPERATURE';
export const CHECKLIST_ITEM_TYPE_TEXT = 'TEXT';
export const CHECKLIST_ITEM_TYPE_INTEGER = 'INTEGER';
export const CHECKLIST_ITEM_TYPE_CURRENCY = 'CURRENCY';

/** Where an answer can come from. */
export const EChecklistItemInputSources = {
  USER: 'USER',
  MFT: 'MFT',
  MFT_OIL: 'MFT_OIL',
  IOT: 'IOT',
  DATE: 'DATE',
  DPS: 'DPS',
} as const;
export type EChecklistItemInputSources =
  (typeof EChecklistItemInputSources)[keyof typeof EChecklistItemInputSources];

/** Ends the answers on oil quality that aren't a percentage but what another tester says. */
export const DPS_MARK = '_DPS';

/** What one change of an item carries. */
export const EChecklistItemPropertyContentTypes = { PHOTO: 'PHOTO', VALUE: 'VALUE' } as const;
export type EChecklistItemPropertyContentTypes =
  (typeof EChecklistItemPropertyContentTypes)[keyof typeof EChecklistItemPropertyContentTypes];

export const EChecklistRoutes = {
  CHECKLISTS_TAB_NAVIGATOR: 'CHECKLISTS_TAB_NAVIGATOR',
  CHECKLISTS_CURRENT: 'CHECKLISTS_CURRENT',
  CHECKLISTS_HISTORY: 'CHECKLISTS_HISTORY',
  CHECKLIST_DETAILS: 'CHECKLIST_DETAILS',
  CHECKLIST_HISTORY_DETAILS: 'CHECKLIST_HISTORY_DETAILS',
  SHIFT_NOTES: 'SHIFT_NOTES',
  ADD_PHOTOS: 'ADD_PHOTOS',
  OTHER_FORMS: 'OTHER_FORMS',
  CREATE_SNOOZE: 'CREATE_SNOOZE',
  SNOOZE_LIST: 'SNOOZE_LIST',
  CURRENT_SHIFT_NOTES_FORM: 'CURRENT_SHIFT_NOTES_FORM',
  IN_PROGRESS: 'IN_PROGRESS',
} as const;

/** The groups of the forms done when needed. */
export const ESuccessRoutineTypes = {
  Weekly: 'WEEKLY',
  Monthly: 'MONTHLY',
  Annual: 'ANNUAL',
  ShiftNotes: 'SHIFT_NOTES',
  AsRequired: 'AS_REQUIRED',
  Feedback: 'FEEDBACK',
} as const;
export type ESuccessRoutineTypes = (typeof ESuccessRoutineTypes)[keyof typeof ESuccessRoutineTypes];

/** Groups whose forms are listed as "as required". */
export const RequiredSuccessRoutineTypes: readonly string[] = [
  ESuccessRoutineTypes.Weekly,
  ESuccessRoutineTypes.Monthly,
  ESuccessRoutineTypes.Annual,
];

/** Groups whose forms are not listed among the others. */
export const ExcludedSuccessRoutineTypes: readonly string[] = [ESuccessRoutineTypes.ShiftNotes];

export const ERoutineEventLogger = {
  ROUTINE_NOTIFICATION_PRESS: 'routine_notification_press',
  ICON_PRESS: 'routine_bottombar_icon_press',
  ROUTINE_ITEM_PRESS: 'routine_item_press',
  ROUTINE_FORM_SUBMIT_BTM_PRESS: 'routine_form_complete_btn_press',
} as const;

/** Whether a follow-up question is asked; it depends on the answer of its parent. */
export const EStatusDependency = {
  PENDING: 'PENDING',
  FULFILLED: 'FULFILLED',
  REJECTED: 'REJECTED',
  CLOSED_BY_SYSTEM: 'CLOSED_BY_SYSTEM',
} as const;
export type EStatusDependency = (typeof EStatusDependency)[keyof typeof EStatusDependency];

export const ESnoozeType = {
  ROUTINE: 'NEXT_ROUTINE',
  SHIFT: 'NEXT_SHIFT',
  PICK_A_DATE: 'PICK_A_DATE',
} as const;
export type ESnoozeType = (typeof ESnoozeType)[keyof typeof ESnoozeType];

export const ESnoozeStatus = {
  SNOOZED_AND_RESTORABLE: 'SNOOZED_AND_RESTORABLE',
  SNOOZED: 'SNOOZED',
  RESTORED: 'RESTORED',
} as const;
export type ESnoozeStatus = (typeof ESnoozeStatus)[keyof typeof ESnoozeStatus];

/** Answers to yes/no questions as they are stored. */
export const ERadioButtonOptions = { YES: 'yes', NO: 'no', NA: 'n/a' } as const;
export type ERadioButtonOptions = (typeof ERadioButtonOptions)[keyof typeof ERadioButtonOptions];

/** The same answers as they stand in the limits of corrective actions. */
export const ECorrectiveActionsValues = { YES: 'Y', NO: 'N', NA: 'N/A' } as const;

/** The keys of a record of limits. */
export const EPrefixValidation = {
  LESS_THAN: 'lt',
  LESS_THAN_EQUAL: 'lte',
  GREATER_THAN: 'gt',
  GREATER_THAN_EQUAL: 'gte',
  EQUAL: 'eq',
} as const;

/** Under this key lies the history of a search over several restaurants. */
export const MULTIPLE_STORES_KEY = 'MULTIPLE_STORES';
export const LOAD_HISTORY_CHECKLISTS_SIZE = 20;
/** The field by which a history search sorts by duration. */
export const QueryDurationString = 'completion_time_seconds';
export const CHECKLIST_IMAGE_SELECTION_LIMITS = 5;
export const CORRECTIVE_ACTION_BOTTOM_SHEET_CONTENT_HEIGHT = 620;
