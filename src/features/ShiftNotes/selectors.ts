import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId, selectUserId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { ESuccessRoutineTypes } from '@/features/Routines/lists/constants';
import { selectSuccessRoutinesChecklists } from '@/features/Routines/lists/selectors';
import { selectIsUnclear } from '@/network/once/selectors';
import { lineStep, noteStep } from './constants';
import { createShiftNoteHistoryItem, createSubmittedShiftNote, isWritten } from './records';
import type { TShiftNotesState } from './types';

type TState = { shiftNotes: TShiftNotesState };
type TStateWithUser = TState & { profile: TUserProfile };

export const selectUnsent = (state: TState) => state.shiftNotes.unsent;
export const selectIdCurrentShiftPrevNotes = (state: TState) => state.shiftNotes.idPrevShift;
export const selectPreviousAssignedShiftId = (state: TState) =>
  state.shiftNotes.previousAssignedShiftId;

// Of all of these, undefined means that there is no answer yet.

export const selectShiftNotes = (state: TState, storeId: number) =>
  state.shiftNotes.summaries[storeId];
export const selectShiftNoteDetail = (state: TState, checklistInstanceId: number) =>
  state.shiftNotes.details[checklistInstanceId];
export const selectNoteHistory = (state: TState, storeId: number) =>
  state.shiftNotes.history[storeId];
const selectNoteLines = (state: TState, routineId: number) => state.shiftNotes.lines[routineId];

const timeOf = ({ submitTimestamp }: THistoryChecklist) => Date.parse(submitTimestamp ?? '') || 0;

/** The cards of past shifts, newest first. */
export const selectHistoryCards = createSelector(
  [selectNoteHistory],
  (history) =>
    history &&
    [...history.items]
      .sort((one, other) => timeOf(other) - timeOf(one))
      .map(createShiftNoteHistoryItem),
);
/** What has been written in a routine's lines. */
export const selectSubmittedNotes = createSelector([selectNoteLines], (lines) =>
  lines?.filter(isWritten).map(createSubmittedShiftNote),
);

/** The notes that their author has to look after: written in this restaurant, and not sent. */
export const selectOwnUnsentNotes = createSelector(
  [selectUnsent, selectUserId, selectAssignedStoreId],
  (unsent, userId, storeId) =>
    unsent.filter((note) => !note.isSending && note.userId === userId && note.storeId === storeId),
);
/** Those that the back end should have by now, anybody's. */
export const selectFinishedNotes = createSelector([selectUnsent], (unsent) =>
  unsent.filter(({ place }) => place !== undefined),
);
/** … of which some may have arrived. */
export const selectHasUnclearNotes = (
  state: TStateWithUser & Parameters<typeof selectIsUnclear>[0],
) =>
  selectOwnUnsentNotes(state).some(({ id, isLine }) =>
    selectIsUnclear(state, (isLine ? lineStep : noteStep).kind, id),
  );
export const selectHasUnsentNotes = (state: TStateWithUser) =>
  selectOwnUnsentNotes(state).length > 0;

/** The routine whose lines are the shift's notes. */
export const selectNotesRoutine = createSelector([selectSuccessRoutinesChecklists], (routines) =>
  routines.find(({ checklistGroup }) => checklistGroup === ESuccessRoutineTypes.ShiftNotes),
);
