import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { toStoreData } from '../dynamic/entities';
import { stateKeys } from '../questions/keys';
import { toChecklist } from '../questions/received';
import type { TChecklistsState } from '../types';
import {
  fetchChecklistsFail,
  fetchChecklistsSuccess,
  fetchChecklistsV2Success,
  setRoutineDataType,
} from './actions';
import type { TCurrentChecklists } from './types';

function setCurrent(state: TChecklistsState, store: TCurrentChecklists) {
  const others = state.current.filter(({ storeId }) => storeId !== store.storeId);
  state.current = [...others, store];
}

export const addListCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(fetchChecklistsSuccess, (state, { payload, meta }) => {
      setCurrent(state, { ...meta, data: payload.map(toChecklist), isLoaded: true });
    })
    .addCase(fetchChecklistsFail, (state, { meta }) => {
      const store = state.current.find(({ storeId }) => storeId === meta.storeId);
      setCurrent(state, { ...meta, ...store, isLoaded: true });
    })
    .addCase(fetchChecklistsV2Success, (state, { payload, meta }) => {
      const { storeId, shiftId, stateKey } = meta;
      state.isRefreshChecklists = false;
      state[stateKey] = { [storeId]: toStoreData({ storeId, shiftId }, payload) };
    })
    // The user may come to the next shift without having left the one before.
    .addCase(assignShiftSuccess, (state, { payload: { shift } }) => {
      const isOfShift = ({ shiftId }: { shiftId: number }) => shiftId === shift.id;
      state.current = state.current.filter(isOfShift);
      for (const stateKey of stateKeys) {
        if (!Object.values(state[stateKey]).every(isOfShift)) state[stateKey] = {};
      }
    })
    .addCase(setRoutineDataType, (state, { payload }) => {
      if (payload.type) state.routineDataType = payload.type;
    });
