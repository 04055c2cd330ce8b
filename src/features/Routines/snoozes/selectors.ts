import { createSelector } from '@reduxjs/toolkit';
import { selectItemsByChecklistId } from '../dynamic/selectors';
import type { TChecklistsState } from '../types';

type TState = { checklists: TChecklistsState };

export const selectSnoozeListItems = (state: TState) => state.checklists.snoozeList.items;
export const selectSnoozeListTotalElements = (state: TState) =>
  state.checklists.snoozeList.totalElements;
export const selectSnoozeListOffset = (state: TState) => state.checklists.snoozeList.offset;

export const selectSnoozeByCheckListId = createSelector([selectItemsByChecklistId], (items) =>
  items?.length ? items.filter(({ snoozeOptions }) => snoozeOptions) : undefined,
);
