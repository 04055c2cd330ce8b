import { createNextState, createReducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { addPastRoutineCases } from '@/features/RoutineHistory/reducer';
import { addAnswerCases } from './answers/reducer';
import { endUpload, hasUploadMark } from './answers/uploads';
import { checklistAdapter, itemsAdapter, sectionsAdapter } from './dynamic/entities';
import { findItems } from './lists/findItems';
import { addListCases } from './lists/reducer';
import { addPhotoCases } from './photos/reducer';
import { ETypeChecklist } from './questions/constants';
import { setKeyWithIds } from './questions/keys';
import { addQueueCases } from './queue/reducer';
import { addSensorCases } from './sensors/reducer';
import { addSnoozeCases } from './snoozes/reducer';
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
    sectionsAdapter: sectionsAdapter.getInitialState(),
    itemsAdapter: itemsAdapter.getInitialState(),
  },
  routineDataType: ETypeChecklist.MANDATORY_ROUTINE,
  isRefreshChecklists: false,
  snoozeList: { items: [], totalElements: 0, offset: 0 },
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
    .addCase(cleanUserSessionData, (state) => {
      state.current = [];
      state.dataMandatoryRoutines = {};
      state.dataSuccessRoutines = {};
      state.snoozeList = checklistsInitialState.snoozeList;
    });
});

/**
 * The last run may have ended in the middle of something. Of the interrupted uploads, those that
 * wait in the queue go out from there; the others nobody would send, so they show as failed.
 * Submitted routines leave the list although the user hasn't closed the notice.
 */
export function tidyUpChecklists(stored: Partial<TStoredChecklists>): Partial<TStoredChecklists> {
  const { current, pending, dataMandatoryRoutines, dataSuccessRoutines } = {
    ...checklistsInitialState,
    ...stored,
  };
  const all = { current, pending, dataMandatoryRoutines, dataSuccessRoutines };
  const waiting = new Set<string>();
  for (const stores of Object.values(pending)) {
    for (const [storeId, records] of Object.entries(stores)) {
      for (const { id, items } of Object.values(records)) {
        for (const item of items) waiting.add(setKeyWithIds(storeId, id, item.id));
      }
    }
  }
  const interrupted = findItems(all, hasUploadMark);
  return createNextState(all, (state) => {
    for (const store of state.current) {
      store.data = store.data?.filter(({ isSubmitted }) => !isSubmitted);
    }
    for (const { address } of interrupted) {
      const { storeId, checklistId, itemId } = address;
      endUpload(state, address, !waiting.has(setKeyWithIds(storeId, checklistId, itemId)));
    }
  });
}
