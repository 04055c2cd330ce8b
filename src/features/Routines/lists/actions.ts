import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import { CHECKLISTS_DOMAIN } from '../constants';
import type { ETypeChecklist } from '../questions/constants';
import { getStateKey } from '../questions/keys';
import type { TChecklist, TChecklistItem } from '../questions/types';
import { ROUTINES_STATUS } from './constants';
import type { TFetchChecklistsV2, TRoutinePlace, TShiftMeta } from './types';

export const listFetch = makeApiActions<undefined, TChecklist[] | undefined, unknown, TShiftMeta>(
  'FETCH_CHECKLISTS',
  'Checklists',
);
export const fetchChecklists = listFetch.request;
export const fetchChecklistsSuccess = listFetch.success;
export const fetchChecklistsFail = listFetch.fail;
export const FETCH_CHECKLISTS = listFetch.request.type;
export const FETCH_CHECKLISTS_SUCCESS = listFetch.success.type;
export const FETCH_CHECKLISTS_FAIL = listFetch.fail.type;

/** What the screens of the shift's routines, or of the forms, ask for. */
export const createRoutinesRequest = (
  storeId: number,
  shiftId: number,
  type: ETypeChecklist,
): TFetchChecklistsV2 => ({
  storeId,
  shiftId,
  stateKey: getStateKey(type),
  type,
  status: ROUTINES_STATUS,
});

export const dynamicFetch = makeApiActions<
  TFetchChecklistsV2,
  TChecklist[] | undefined,
  unknown,
  TFetchChecklistsV2
>('FETCH_CHECKLISTS_V2', CHECKLISTS_DOMAIN);
export const fetchChecklistsV2 = dynamicFetch.request;
export const fetchChecklistsV2Success = dynamicFetch.success;
export const fetchChecklistsV2Fail = dynamicFetch.fail;
export const FETCH_CHECKLISTS_V2 = dynamicFetch.actionBaseName;

/** Asks for a routine anew: another device may have worked on it. */
export const refreshRoutine = createAction<TRoutinePlace>('REFRESH_CHECKLIST@Checklists');
/** The same for all that is listed. */
export const refreshLists = createAction('REFRESH_CHECKLISTS@Checklists');
/** Questions of a routine as they stand by now, whoever has answered them. */
export const receiveItems = createAction(
  'RECEIVE_CHECKLIST_ITEMS@Checklists',
  (payload: readonly TChecklistItem[], meta: TRoutinePlace) => ({ payload, meta }),
);

/** Chooses the dynamic storage that screens and tasks address. */
export const setRoutineDataType = createAction<{ type?: ETypeChecklist }>(
  `${EReducerBasename.Checklists}/setRoutineDataType`,
);
