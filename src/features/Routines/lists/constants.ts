import {
  CHECKLIST_STATUS_COMPLETED,
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_NOT_STARTED,
  CHECKLIST_STATUS_OVERDUE,
} from '../questions/constants';

/** The statuses that the dynamic routines are fetched by. */
export const ROUTINES_STATUS = [
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_COMPLETED,
  CHECKLIST_STATUS_NOT_STARTED,
  CHECKLIST_STATUS_OVERDUE,
].join(',');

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
