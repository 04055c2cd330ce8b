import type { TUpdateReminderState } from './reducer';

export const selectNotRemindingVersion = (state: { updateReminder: TUpdateReminderState }) =>
  state.updateReminder.notRemindingVersion;
