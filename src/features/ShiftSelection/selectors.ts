import { selectAssignedShift } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { shiftFetch } from '@/features/ShiftSelection/actions';
import { makeSelectIsLoading } from '@/state/loading';

type TState = { profile: TUserProfile };

export const selectAssignedShiftType = (state: TState) => selectAssignedShift(state)?.shiftType;
export const selectAssignedShiftEndTime = (state: TState) =>
  selectAssignedShift(state)?.endTimestamp;

export const selectIsShiftFetching = makeSelectIsLoading(shiftFetch);
