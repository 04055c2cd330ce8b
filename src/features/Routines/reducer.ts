import {
  type ActionReducerMapBuilder,
  createNextState,
  createReducer,
  original,
} from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { acceptSelectedFilters } from '@/features/RoutineHistory/actions';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { now } from '@/utils/clock';
import {
  clearChecklistItemCorrectiveActions,
  clearChecklistItemCorrectiveAdapterActions,
  clearHistoryFilters,
  completeChecklistItemOffline,
  deleteCheckListAttachmentsAdapterSuccess,
  deleteCheckListAttachmentsSuccess,
  doubtChecklist,
  fetchChecklistHistoryDetailsSuccess,
  fetchChecklistsFail,
  fetchChecklistsSuccess,
  fetchChecklistsV2Success,
  fetchHistoryChecklistsSuccess,
  fetchIoTDataFail,
  fetchIoTDataSuccess,
  fetchSnoozeListSuccess,
  postCheckListAttachmentsAdapterSuccess,
  postCheckListAttachmentsSuccess,
  restoreChecklistItemSuccess,
  setChecklistItemProperty,
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterFail,
  setChecklistItemPropertyAdapterSuccess,
  setChecklistItemPropertyFail,
  setChecklistItemPropertySuccess,
  setRoutineDataType,
  settlePendingChecklist,
  snoozeChecklistItemSuccess,
  submitChecklistOffline,
  submitChecklistSuccess,
  submitChecklistV2Success,
  type TSnoozeResult,
} from './actions';
import {
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_NOT_STARTED,
  ETypeChecklist,
  MULTIPLE_STORES_KEY,
} from './constants';
import {
  checklistAdapter,
  itemsAdapter,
  sectionsAdapter,
  toChecklist,
  toHistoryEntities,
  toStoreData,
} from './entities';
import {
  changeItem,
  changesOf,
  endOf,
  endUpload,
  findItems,
  finishItem,
  hasUploadMark,
  stateKeys,
  storeOf,
  updateCurrentChecklistItem,
  withdrawalOf,
} from './itemChanges';
import { getItemKey, getStateKey, setKeyWithIds } from './keys';
import {
  createPendingChecklistState,
  findPending,
  setPending,
  settlePending,
} from './queue/filing';
import type {
  TAttachment,
  TChecklistsState,
  TCurrentChecklists,
  TItemChange,
  TPendingAddress,
  TRoutineItemMeta,
  TStoredChecklists,
} from './types';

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

function setCurrent(state: TChecklistsState, store: TCurrentChecklists) {
  const others = state.current.filter(({ storeId }) => storeId !== store.storeId);
  state.current = [...others, store];
}

function markSubmitted({ current }: TStoredChecklists, { storeId, checklistId }: TPendingAddress) {
  const store = current.find((entry) => entry.storeId === storeId);
  const routine = store?.data?.find(({ id }) => id === checklistId);
  if (routine) routine.isSubmitted = true;
}

const plainOf = (state: TChecklistsState) => original(state) ?? state;

/** Puts a question off, or asks it again. */
function setSnooze(
  state: TChecklistsState,
  { routineDataType, storeId, checklistId, sectionId, snoozedItem }: TSnoozeResult,
  snooze?: TSnoozeResult,
) {
  const store = routineDataType && storeId && state[getStateKey(routineDataType)][storeId];
  if (!store || !snoozedItem) return;
  changeItem(store, setKeyWithIds(checklistId, sectionId, snoozedItem.id), { snooze });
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

export const addPastRoutineCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(acceptSelectedFilters, (state, { meta: { storeId } }) => {
      const list = state.history[storeId || MULTIPLE_STORES_KEY];
      if (list) list.isOutdated = true;
    })
    .addCase(fetchHistoryChecklistsSuccess, (state, { payload, meta: { storeId = 0 } }) => {
      const { items = [], totalElements, nextOffset, isPaginationPreload } = payload;
      const key = storeId || MULTIPLE_STORES_KEY;
      const held = isPaginationPreload ? (state.history[key]?.items ?? []) : [];
      state.history[key] = {
        storeId,
        items: [...held, ...items],
        isLoaded: true,
        totalElements,
        nextOffset,
      };
    })
    .addCase(fetchChecklistHistoryDetailsSuccess, (state, { payload }) => {
      state.detailHistoryRoutines = toHistoryEntities(payload);
    })
    .addCase(clearHistoryFilters, (state) => {
      state.history = {};
    });

/** In the list storage and in the dynamic one. */
export const addAnswerCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(setChecklistItemProperty, (state, { payload, meta }) =>
      updateCurrentChecklistItem(state, meta, (item) => changesOf(payload, item)),
    )
    .addCase(setChecklistItemPropertySuccess, (state, { meta }) => {
      updateCurrentChecklistItem(state, meta, endOf(meta));
    })
    .addCase(setChecklistItemPropertyFail, (state, { meta }) =>
      updateCurrentChecklistItem(state, meta, endOf(meta, true)),
    )
    .addCase(clearChecklistItemCorrectiveActions, (state, { payload, meta }) =>
      updateCurrentChecklistItem(state, meta, (item) => withdrawalOf(payload, item)),
    )
    .addCase(setChecklistItemPropertyAdapter, (state, { payload, meta }) => {
      const store = storeOf(state, meta);
      if (!store) return;
      changeItem(store, getItemKey(meta), (item) => changesOf(payload, item));
      const routine = store.checklistAdapter.entities[meta.checklistId];
      if (routine?.status !== CHECKLIST_STATUS_NOT_STARTED) return;
      const isLate = routine.dueDate && now() > Date.parse(routine.dueDate);
      if (!isLate) routine.status = CHECKLIST_STATUS_IN_PROGRESS;
    })
    .addCase(setChecklistItemPropertyAdapterSuccess, (state, { meta }) => {
      const store = storeOf(state, meta);
      if (store) finishItem(store, getItemKey(meta), endOf(meta));
    })
    .addCase(setChecklistItemPropertyAdapterFail, (state, { meta }) => {
      const item = storeOf(state, meta)?.itemsAdapter.entities[getItemKey(meta)];
      if (item) Object.assign(item, endOf(meta, true));
    })
    .addCase(clearChecklistItemCorrectiveAdapterActions, (state, { payload: { data, meta } }) => {
      const store = storeOf(state, meta);
      if (store) changeItem(store, getItemKey(meta), (item) => withdrawalOf(data, item));
    });

export const addSubmissionCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(submitChecklistSuccess, (state, { payload, meta: storeId }) => {
      const store = state.current.find((entry) => entry.storeId === storeId);
      if (store) store.data = store.data?.filter(({ id }) => id !== payload);
    })
    .addCase(submitChecklistV2Success, (state, { payload, meta }) => {
      if (typeof meta === 'number' || !meta.stateKey) return;
      const { checklistAdapter: checklists } = state[meta.stateKey][meta.storeId] ?? {};
      const routine = checklists?.entities[payload.checklistId];
      if (routine) routine.submitTimestamp = payload.submitTimestamp;
    });

export const addQueueCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(completeChecklistItemOffline, (state, { payload: item, meta }) => {
      const { withdrawnActionsId, userName } = meta;
      const filing = { item, withdrawnActionsId, userName };
      state.pending = createPendingChecklistState(plainOf(state), meta, filing);
    })
    .addCase(submitChecklistOffline, (state, { payload, meta: { userName, ...place } }) => {
      const { checklistId, submitTimestamp } = payload;
      const filing = { isCompleted: true, submitTimestamp, userName };
      const address = { ...place, checklistId };
      state.pending = createPendingChecklistState(plainOf(state), address, filing);
      markSubmitted(state, address);
    })
    .addCase(doubtChecklist, (state, { payload: { doubt, ...address } }) => {
      const { pending } = plainOf(state);
      const record = findPending(pending, address) ?? { id: address.checklistId, items: [] };
      const doubts = [...(record.doubts ?? []), doubt];
      state.pending = setPending(pending, address, { ...record, doubts });
    })
    .addCase(settlePendingChecklist, (state, { payload: { isRefused = false, ...settled } }) => {
      const plain = plainOf(state);
      if (settled.isSubmission) markSubmitted(state, settled);
      const record = findPending(plain.pending, settled);
      if (!record) return;
      const left = settlePending(record, settled);
      state.pending = setPending(plain.pending, settled, left);

      const sent = new Set(settled.items?.map(({ id }) => id));
      for (const { id } of left?.items ?? []) sent.delete(id);
      const ended = findItems(
        plain,
        (item, checklistId, storeId) =>
          checklistId === settled.checklistId &&
          storeId === settled.storeId &&
          sent.has(item.id) &&
          (isRefused || hasUploadMark(item)),
      );
      for (const { address } of ended) endUpload(state, address, isRefused);
    });

export const addSensorCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(fetchIoTDataSuccess, (state, { payload: data }) => {
      state.IoTData = { data, error: 0 };
    })
    .addCase(fetchIoTDataFail, (state, { payload: error }) => {
      state.IoTData = { data: [], error };
    });

export const addSnoozeCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(fetchSnoozeListSuccess, (state, { payload }) => {
      const { items, offset } = state.snoozeList;
      const isNextPage = Number(offset) < Number(payload.offset);
      state.snoozeList = isNextPage ? { ...payload, items: [...items, ...payload.items] } : payload;
    })
    .addCase(snoozeChecklistItemSuccess, (state, { payload }) => {
      state.isRefreshChecklists = true;
      setSnooze(state, payload, payload);
    })
    .addCase(restoreChecklistItemSuccess, (state, { payload }) => {
      state.isRefreshChecklists = true;
      if (payload.checklistId && payload.sectionId) {
        setSnooze(state, payload);
        return;
      }
      const { snoozeList } = state;
      const items = snoozeList.items.filter(({ id }) => id !== payload.id);
      if (items.length === snoozeList.items.length) return;
      snoozeList.items = items;
      snoozeList.offset = Math.max(0, snoozeList.offset - 1);
      snoozeList.totalElements -= 1;
    });

type TAttached = { payload: TAttachment[]; meta: TRoutineItemMeta };

const setListed = (state: TChecklistsState, { payload: attachments, meta }: TAttached) =>
  updateCurrentChecklistItem(state, meta, { attachments });

function setDynamic(state: TChecklistsState, { payload: attachments, meta }: TAttached) {
  const store = storeOf(state, meta);
  if (store) changeItem(store, getItemKey(meta), { attachments });
}

export const addPhotoCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(postCheckListAttachmentsSuccess, setListed)
    .addCase(deleteCheckListAttachmentsSuccess, setListed)
    .addCase(postCheckListAttachmentsAdapterSuccess, setDynamic)
    .addCase(deleteCheckListAttachmentsAdapterSuccess, setDynamic);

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
