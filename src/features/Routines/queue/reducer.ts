import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';
import { endUpload } from '../answers/uploads';
import { findItems } from '../lists/findItems';
import { hasUploadMark } from '../questions/rules';
import type { TChecklistsState, TStoredChecklists } from '../types';
import {
  completeChecklistItemOffline,
  doubtChecklist,
  settlePendingChecklist,
  submitChecklistOffline,
} from './actions';
import {
  createPendingChecklistState,
  findPending,
  isUnsent,
  setPending,
  settlePending,
  withoutReplacedByOthers,
} from './filing';
import type { TPendingAddress, TPendingChecklists } from './types';

function markSubmitted({ current }: TStoredChecklists, { storeId, checklistId }: TPendingAddress) {
  const store = current.find((entry) => entry.storeId === storeId);
  const routine = store?.data?.find(({ id }) => id === checklistId);
  if (routine) routine.isSubmitted = true;
}

/** Whether anybody's answer to the question still waits. */
const isAwaited = (
  pending: TPendingChecklists,
  { storeId, checklistId }: TPendingAddress,
  itemId: number,
) =>
  Object.keys(pending).some((userId) =>
    isUnsent(findPending(pending, { userId, storeId, checklistId }), itemId),
  );

const plainOf = (state: TChecklistsState) => original(state) ?? state;

export const addQueueCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(completeChecklistItemOffline, (state, { payload: item, meta }) => {
      const { withdrawnActionsId, userName } = meta;
      const filing = { item, withdrawnActionsId, userName };
      const pending = createPendingChecklistState(plainOf(state), meta, filing);
      state.pending = withoutReplacedByOthers(pending, meta, item);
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

      const { items = [], replaced = [], clearedActions = [] } = settled;
      const sent = new Set([...items, ...replaced].map(({ id }) => id).concat(clearedActions));
      const ended = findItems(
        plain,
        (item, checklistId, storeId) =>
          checklistId === settled.checklistId &&
          storeId === settled.storeId &&
          sent.has(item.id) &&
          !isAwaited(state.pending, settled, item.id) &&
          // Who saves corrective actions says by themselves how that ended.
          (isRefused || (hasUploadMark(item) && !item.areActionsUnsaved)),
      );
      for (const { address } of ended) endUpload(state, address, isRefused ? 'refused' : 'saved');
    });
