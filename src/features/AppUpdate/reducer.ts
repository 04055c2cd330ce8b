/*
 * Keeps the version that the user last answered in the update modal, for the saga to compare with
 * the store's.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';
import type { TUpdateReminderState } from './types';

/**
 * Empty means that no version has been answered yet.
 */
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
