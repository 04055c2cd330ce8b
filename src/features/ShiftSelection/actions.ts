import { createAction } from '@reduxjs/toolkit';
import type { TShift, TStoreMeta } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';

const DOMAIN = 'ShiftSelection';

/** The shift that runs in a store; null when none does. */
export const shiftFetch = makeApiActions<undefined, { shift: TShift | null }, unknown, TStoreMeta>(
  'FETCH_SHIFT',
  DOMAIN,
);

export const ASSIGN_SHIFT = `ASSIGN_SHIFT@${DOMAIN}`;
export const ASSIGN_SHIFT_SUCCESS = `ASSIGN_SHIFT_SUCCESS@${DOMAIN}`;
export const ASSIGN_SHIFT_FAIL = `ASSIGN_SHIFT_FAIL@${DOMAIN}`;
export const JOIN_SHIFT = `JOIN_SHIFT@${DOMAIN}`;

/** The user leads the shift from now on. */
export const assignShift = createAction(
  ASSIGN_SHIFT,
  (payload: { shift: TShift }, meta: TStoreMeta) => ({ payload, meta }),
);

/** The shift that the user works in is settled. The profile's store lists go unless told to stay. */
export const assignShiftSuccess = createAction<{ shift: TShift; removeUserStores?: boolean }>(
  ASSIGN_SHIFT_SUCCESS,
);

export const assignShiftFail = createAction<unknown>(ASSIGN_SHIFT_FAIL);

/** The user works in a shift that somebody else leads. */
export const joinShift = createAction<TShift>(JOIN_SHIFT);
