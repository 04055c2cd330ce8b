import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';

/** The newest version whose reminder the user has answered; empty before the first. */
export type TUpdateReminderState = { notRemindingVersion: string };

const initialState: TUpdateReminderState = { notRemindingVersion: '' };

export const updateReminderSlice = createSlice({
  name: EReducerBasename.UpdateReminder,
  initialState,
  reducers: {
    setNotRemindingAppStoreVersion(state, { payload }: PayloadAction<string>) {
      state.notRemindingVersion = payload;
    },
  },
});
export const { setNotRemindingAppStoreVersion } = updateReminderSlice.actions;
