/*
 * Puts loaded routines into the checklist state, which holds them in two shapes: the `current`
 * list, with whole routines per restaurant, and dynamic stores, with questions kept flat by key. A
 * full load replaces what was held, while `receiveItems` merges the questions of a single routine
 * into whichever shapes hold it. Dynamic data gets one more step after each merge or load:
 * questions answered here but not yet known to the back end decide their follow-ups again. A
 * change of shift clears what belongs to another one.
 */
import { type ActionReducerMapBuilder, createNextState } from '@reduxjs/toolkit';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { finishItem } from '../answers/changes';
import { itemsAdapter, toStoreData } from '../dynamic/entities';
import { getListSectionsPercent } from '../dynamic/progress';
import type { TRoutineStoreData } from '../dynamic/types';
import { stateKeys } from '../questions/keys';
import { changeItems, toChecklist, withTypes } from '../questions/received';
import { getItemWithIsItemCompleted, hasUploadMark, verifyValueWithCA } from '../questions/rules';
import type { TChecklistItem } from '../questions/types';
import { noSnoozes } from '../snoozes/reducer';
import type { TChecklistsState } from '../types';
import {
  fetchChecklistsFail,
  fetchChecklistsSuccess,
  fetchChecklistsV2Success,
  receiveItems,
  setRoutineDataType,
} from './actions';
import type { TCurrentChecklists } from './types';

/** The questions with follow-ups whose answers the back end doesn't know yet. */
const findAnsweredHere = (items: readonly TChecklistItem[]) =>
  items.filter((item) => item.dependents?.length && hasUploadMark(item));

/** What the back end says of follow-ups goes by the answers that it knows. */
function decideFollowUps(store: TRoutineStoreData, answered: readonly TChecklistItem[]) {
  // The change is empty, so the answer already in the store is what the follow-ups are decided by.
  for (const { key = '' } of answered) finishItem(store, key, {});
}

/**
 * Only questions that the store already holds are replaced. A received id without a stored
 * counterpart is passed over, and a stored question that wasn't received stays as it is.
 */
function receive(
  store: TRoutineStoreData,
  routineId: number,
  received: ReadonlyMap<number, TChecklistItem>,
) {
  const items = Object.values(store.itemsAdapter.entities)
    .filter(({ checklistId }) => checklistId === routineId)
    .map((item) => {
      const { key, checklistId, sectionId, groupId } = item;
      const known = received.get(item.id);
      // The place fields come last, so the stored ones win over whatever was received. `setMany`
      // files by key: a differing one would add a second copy instead of replacing the first.
      return known
        ? getItemWithIsItemCompleted({ ...known, key, checklistId, sectionId, groupId })
        : item;
    });
  itemsAdapter.setMany(store.itemsAdapter, items);
  const { isPartial } = store.checklistAdapter.entities[routineId] ?? {};
  // The share is counted over the whole routine, so its questions are passed as one made-up
  // section.
  store.completedSections[routineId] = getListSectionsPercent({ sections: [{ items }], isPartial });
  // This has to follow `setMany`, as `finishItem` works on what the store holds under each key.
  decideFollowUps(store, findAnsweredHere(items));
}

function setCurrent(state: TChecklistsState, store: TCurrentChecklists) {
  // Keeps one entry per restaurant at most; the replaced one moves to the end.
  const others = state.current.filter(({ storeId }) => storeId !== store.storeId);
  state.current = [...others, store];
}

export const addListCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(fetchChecklistsSuccess, (state, { payload, meta }) => {
      // Nothing comes for a shift that the user has left meanwhile.
      if (!payload) return;
      setCurrent(state, { ...meta, data: payload.map(toChecklist), isLoaded: true });
    })
    .addCase(fetchChecklistsFail, (state, { meta }) => {
      const store = state.current.find(({ storeId }) => storeId === meta.storeId);
      // The held entry is spread after `meta`, so its data and its shift survive a failed load.
      // Without one, `data` stays undefined: loaded, but not known.
      setCurrent(state, { ...meta, ...store, isLoaded: true });
    })
    .addCase(fetchChecklistsV2Success, (state, { payload, meta }) => {
      if (!payload) return;
      const { storeId, shiftId, stateKey } = meta;
      state.isRefreshChecklists = false;
      const data = toStoreData({ storeId, shiftId }, payload);
      const answered = findAnsweredHere(Object.values(data.itemsAdapter.entities));
      // The whole record is replaced, so stores of other restaurants under this key go. The
      // follow-ups are decided on a draft of the new data before it enters the state.
      state[stateKey] = {
        [storeId]: createNextState(data, (store) => decideFollowUps(store, answered)),
      };
    })
    .addCase(receiveItems, (state, { payload, meta: { storeId, checklistId } }) => {
      const received = new Map(
        verifyValueWithCA(withTypes(payload)).map((item) => [item.id, item]),
      );
      const { data = [] } = state.current.find((store) => store.storeId === storeId) ?? {};
      const routine = data.find(({ id }) => id === checklistId);
      if (routine) {
        routine.sections = changeItems(routine.sections, (items = []) =>
          items.map((item) => received.get(item.id) ?? item),
        );
      }
      // A routine may be held under more than one state key, so each is looked through.
      for (const stateKey of stateKeys) {
        const store = state[stateKey][storeId];
        if (store?.checklistAdapter.entities[checklistId]) receive(store, checklistId, received);
      }
    })
    // The user may come to the next shift without having left the one before.
    .addCase(assignShiftSuccess, (state, { payload: { shift } }) => {
      const isOfShift = ({ shiftId }: { shiftId: number }) => shiftId === shift.id;
      state.current = state.current.filter(isOfShift);
      state.snoozeList = noSnoozes;
      for (const stateKey of stateKeys) {
        // One store of another shift empties the whole record. For an empty record `every` gives
        // true, so its reference stays and nothing is drawn again for it.
        if (!Object.values(state[stateKey]).every(isOfShift)) state[stateKey] = {};
      }
    })
    .addCase(setRoutineDataType, (state, { payload }) => {
      // Without a type, the earlier choice stays.
      if (payload.type) state.routineDataType = payload.type;
    });
