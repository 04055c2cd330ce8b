/*
 * Reads the type and end time of the assigned shift; both are undefined while there is none.
 */
import { selectAssignedShift } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';

type TState = { profile: TUserProfile };

export const selectAssignedShiftType = (state: TState) => selectAssignedShift(state)?.shiftType;
export const selectAssignedShiftEndTime = (state: TState) =>
  selectAssignedShift(state)?.endTimestamp;
