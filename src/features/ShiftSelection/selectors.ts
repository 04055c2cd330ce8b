import type { TProfileState } from '@/auth/profile/reducer';
import { selectAssignedShift } from '@/auth/profile/selectors';
import { selectLoadingStatus, type TLoadingState } from '@/state/loading';

type TState = { profile: TProfileState };

export const selectAssignedShiftType = (state: TState) => selectAssignedShift(state)?.shiftType;
export const selectAssignedShiftEndTime = (state: TState) =>
  selectAssignedShift(state)?.endTimestamp;

export const selectIsShiftFetching = (state: { loading: TLoadingState }) =>
  selectLoadingStatus(state.loading, ['FETCH_SHIFT']);
