import { createNextState, createReducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { addPastRoutineCases } from '@/features/RoutineHistory/reducer';
import { addAnswerCases } from './answers/reducer';
import { endUpload } from './answers/uploads';
import { checklistAdapter, itemsAdapter } from './dynamic/entities';
import { findItems } from './lists/findItems';
import { addListCases } from './lists/reducer';
import { addPhotoCases } from './photos/reducer';
import { ETypeChecklist } from './questions/constants';
import { hasUploadMark } from './questions/rules';
import type { TRoutineItemMeta } from './questions/types';
import { isUnsent, lacksPhoto, pendingAfterStart } from './queue/filing';
import { addQueueCases } from './queue/reducer';
import { addSensorCases } from './sensors/reducer';
import { addSnoozeCases, noSnoozes } from './snoozes/reducer';
import { addSubmissionCases } from './submissions/reducer';
import type { TChecklistsState, TStoredChecklists } from './types';

export const checklistsInitialState: TChecklistsState = {
  current: [],
  history: {},
  pending: {},
  dataMandatoryRoutines: {},
  dataSuccessRoutines: {},
  detailHistoryRoutines: {
    checklistAdapter: checklistAdapter.getInitialState(),
    itemsAdapter: itemsAdapter.getInitialState(),
  },
  routineDataType: ETypeChecklist.MANDATORY_ROUTINE,
  isRefreshChecklists: false,
  snoozeList: noSnoozes,
};

/** What is kept on the device. */
export const checklistPersistenceWhitelist = [
  'current',
  'pending',
  'dataSuccessRoutines',
  'dataMandatoryRoutines',
] as const satisfies readonly (keyof TStoredChecklists)[];

export const checklistsReducer = createReducer(checklistsInitialState, (builder) => {
  addListCases(builder);
  addAnswerCases(builder);
  addPhotoCases(builder);
  addSubmissionCases(builder);
  addQueueCases(builder);
  addSnoozeCases(builder);
  addSensorCases(builder);
  addPastRoutineCases(builder);
  builder
    // What waits for this user is still shown as answered: the next one must not submit on it.
    .addCase(cleanUserSessionData, ({ pending }) => ({ ...checklistsInitialState, pending }));
});

/**
 * The last run may have ended in the middle of something. What it hasn't saved says so: an answer that
 * waits in the queue until it has gone out from there, any other until the user gives it again.
 * Submitted routines leave the list although the user hasn't closed the notice.
 */
export function tidyUpChecklists(stored: Partial<TStoredChecklists>): Partial<TStoredChecklists> {
  const known = { ...checklistsInitialState, ...stored };
  const { current, dataMandatoryRoutines, dataSuccessRoutines } = known;
  const pending = pendingAfterStart(known);
  const all = { current, pending, dataMandatoryRoutines, dataSuccessRoutines };
  type TPlace = Pick<TRoutineItemMeta, 'storeId' | 'checklistId' | 'itemId'>;
  const isWaiting = ({ storeId, checklistId, itemId }: TPlace) =>
    Object.values(pending).some((stores) => {
      const record = stores[storeId]?.[checklistId];
      return isUnsent(record, itemId) || lacksPhoto(record, itemId);
    });
  const unsaved = findItems(
    all,
    (item, checklistId, storeId) =>
      hasUploadMark(item) || isWaiting({ storeId, checklistId, itemId: item.id }),
  );
  return createNextState(all, (state) => {
    for (const store of state.current) {
      store.data = store.data?.filter(({ isSubmitted }) => !isSubmitted);
    }
    for (const { item, address } of unsaved) {
      const end = item.refused?.length ? 'refused' : 'failed';
      endUpload(state, address, isWaiting(address) ? 'waiting' : end);
    }
  });
}
