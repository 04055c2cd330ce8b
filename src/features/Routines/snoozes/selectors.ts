/*
 * Reads the snooze list out of the checklists state, and picks the questions of a routine that can
 * be snoozed.
 */
import { createSelector } from '@reduxjs/toolkit';
import { selectItemsByChecklistId } from '../dynamic/selectors';
import type { TChecklistsState } from '../types';

type TState = { checklists: TChecklistsState };

export const selectSnoozeListItems = (state: TState) => state.checklists.snoozeList.items;
/** Undefined until somebody has said which there are. */
export const selectKnownSnoozes = ({ checklists: { snoozeList } }: TState) =>
  snoozeList.isLoaded ? snoozeList.items : undefined;
/**
 * May be larger than the number of items, as long as further pages are to come.
 */
export const selectSnoozeListTotalElements = (state: TState) =>
  state.checklists.snoozeList.totalElements;
export const selectSnoozeListOffset = (state: TState) => state.checklists.snoozeList.offset;

/**
 * Memoised, since the filter builds a new array. A routine without items gives undefined, one
 * whose items have no options an empty array.
 */
export const selectSnoozeByCheckListId = createSelector([selectItemsByChecklistId], (items) =>
  items?.length ? items.filter(({ snoozeOptions }) => snoozeOptions) : undefined,
);
