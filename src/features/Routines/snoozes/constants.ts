/**
 * Gives the kinds and the states of a snooze as constant objects, each with a union type of its
 * values.
 */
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
