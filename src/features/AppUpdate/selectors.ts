/*
 * Reads from the state which version's update reminder was answered.
 */
import type { TUpdateReminderState } from './types';

export const selectNotRemindingVersion = (state: { updateReminder: TUpdateReminderState }) =>
  state.updateReminder.notRemindingVersion;
