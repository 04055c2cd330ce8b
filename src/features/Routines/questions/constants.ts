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

/** Whether a follow-up question is asked; it depends on the answer of its parent. */
export const EStatusDependency = {
  PENDING: 'PENDING',
  FULFILLED: 'FULFILLED',
  REJECTED: 'REJECTED',
  CLOSED_BY_SYSTEM: 'CLOSED_BY_SYSTEM',
} as const;
export type EStatusDependency = (typeof EStatusDependency)[keyof typeof EStatusDependency];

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
