import { createSelector } from '@reduxjs/toolkit';
import { selectAssignedStoreId, selectUserId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { emptyArray } from '@/state/slices';
import { isSame } from '@/utils/records';
import type { TRoutineItemMeta } from '../questions/types';
import type { TChecklistsState } from '../types';
import { findPending, hasUnsentWork, isSubmitted, isUnsent, lacksPhoto, recordsOf } from './filing';
import type { TPendingAddress, TPendingChecklist } from './types';

type TState = { checklists: TChecklistsState };
type TStateWithUser = TState & { profile: TUserProfile };

export const selectPending = (state: TState) => state.checklists.pending;

type TUserPending = TChecklistsState['pending'][string];
const noPending: TUserPending = {};
export const selectUserPendingData = (state: TStateWithUser): TUserPending =>
  state.checklists.pending[selectUserId(state) ?? ''] ?? noPending;
export const selectStorePendingData = (state: TStateWithUser) =>
  selectUserPendingData(state)[selectAssignedStoreId(state) ?? ''];
export const selectPendingChecklist = (state: TState, address: TPendingAddress) =>
  findPending(state.checklists.pending, address);
/** The routines that were submitted and are still waiting to be sent. */
export const selectPendingSubmittedChecklists = createSelector(
  [selectStorePendingData],
  (records): TPendingChecklist[] =>
    records ? Object.values(records).filter((record) => isSubmitted(record)) : emptyArray,
);

/** Whether this device holds something of a question that goes out later. */
export function selectIsQueued(
  state: TStateWithUser,
  { storeId, checklistId, itemId }: Pick<TRoutineItemMeta, 'storeId' | 'checklistId' | 'itemId'>,
) {
  const record = selectUserPendingData(state)[storeId]?.[checklistId];
  return Boolean(isUnsent(record, itemId) || lacksPhoto(record, itemId));
}

/** What the user hasn't read yet of what has become of their work. */
export const selectNotices = (state: TStateWithUser) =>
  recordsOf({ [selectUserId(state) ?? '']: selectUserPendingData(state) }).flatMap(
    ({ address, record: { notices = [] } }) => notices.map((notice) => ({ address, notice })),
  );

/** Whose work hasn't been sent yet from this device, and of how many routines. */
export const selectUnsentWork = createSelector(
  [selectPending],
  (pending) =>
    Object.entries(pending).flatMap(([userId, stores]) => {
      const records = Object.values(stores)
        .flatMap((store) => Object.values(store))
        .filter(hasUnsentWork);
      const userName = records.find(({ lead }) => lead)?.lead ?? '';
      return records.length > 0 ? [{ userId, userName, routines: records.length }] : [];
    }),
  { memoizeOptions: { resultEqualityCheck: isSame } },
);
