import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';
import { endUpload, type TEnd } from '../answers/uploads';
import { findItems } from '../lists/findItems';
import { stateKeys } from '../questions/keys';
import { hasUploadMark } from '../questions/rules';
import type { TChecklistItem } from '../questions/types';
import type { TChecklistsState, TStoredChecklists } from '../types';
import {
  completeChecklistItemOffline,
  doubtChecklist,
  fileCorrectiveActions,
  filePhoto,
  noteSeenAnswers,
  settlePendingChecklist,
  submitChecklistOffline,
} from './actions';
import {
  createPendingChecklistState,
  findPending,
  isAwaited,
  setPending,
  settlePending,
  withoutReplacedByOthers,
} from './filing';
import type { TPendingAddress } from './types';

function markSubmitted(
  state: TStoredChecklists,
  { storeId, checklistId }: TPendingAddress,
  isSubmitted = true,
) {
  const store = state.current.find((entry) => entry.storeId === storeId);
  const routine = store?.data?.find(({ id }) => id === checklistId);
  if (routine) routine.isSubmitted = isSubmitted;
  if (isSubmitted) return;
  for (const stateKey of stateKeys) {
    const dynamic = state[stateKey][storeId]?.checklistAdapter.entities[checklistId];
    if (dynamic) dynamic.submitTimestamp = undefined;
  }
}

type TItemTest = (item: TChecklistItem) => unknown;

const plainOf = (state: TChecklistsState) => original(state) ?? state;

export const addQueueCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(completeChecklistItemOffline, (state, { payload: item, meta }) => {
      const { withdrawnActionsId, userName } = meta;
      const filing = { item, withdrawnActionsId, userName };
      const pending = createPendingChecklistState(plainOf(state), meta, filing);
      state.pending = withoutReplacedByOthers(pending, meta, item);
    })
    .addCase(fileCorrectiveActions, (state, { payload: actions, meta }) => {
      const filing = { actions, userName: meta.userName };
      const pending = createPendingChecklistState(plainOf(state), meta, filing);
      const replaced = { id: actions.itemId, entered: ['actions' as const] };
      state.pending = withoutReplacedByOthers(pending, meta, replaced);
    })
    .addCase(filePhoto, (state, { payload: photo, meta }) => {
      const filing = { photo, userName: meta.userName };
      state.pending = createPendingChecklistState(plainOf(state), meta, filing);
    })
    .addCase(submitChecklistOffline, (state, { payload, meta }) => {
      const { userName, hasLeft, ...place } = meta;
      const { checklistId, submitTimestamp, answers: submitted } = payload;
      const filing = { isCompleted: true, submitTimestamp, submitted, userName };
      const address = { ...place, checklistId };
      state.pending = createPendingChecklistState(plainOf(state), address, filing);
      if (!hasLeft) markSubmitted(state, address);
    })
    .addCase(doubtChecklist, (state, { payload: { doubt, ...address } }) => {
      const plain = plainOf(state);
      const isKnown = findPending(plain.pending, address);
      const pending = isKnown ? plain.pending : createPendingChecklistState(plain, address, {});
      const record = findPending(pending, address);
      if (!record) return;
      const doubts = [...(record.doubts ?? []), doubt];
      state.pending = setPending(pending, address, { ...record, doubts });
    })
    .addCase(noteSeenAnswers, (state, { payload: { seen, ...address } }) => {
      const { pending } = plainOf(state);
      const record = findPending(pending, address);
      if (!record) return;
      // The first look after an answer counts: a later one may have found what is newer than that.
      const all = { ...seen, ...record.seen };
      state.pending = setPending(pending, address, { ...record, seen: all });
    })
    .addCase(settlePendingChecklist, (state, { payload: settled }) => {
      const plain = plainOf(state);
      if (settled.isSubmission) markSubmitted(state, settled, !settled.isRefused);
      const record = findPending(plain.pending, settled);
      if (!record) return;
      const left = settlePending(record, settled);
      state.pending = setPending(plain.pending, settled, left);

      const { items = [], replaced = [], actions = [], photos = [], clearedActions = [] } = settled;
      const partsOf = (itemId: number) => {
        const answer = items.find(({ id }) => id === itemId);
        return answer ? (answer.entered ?? ['answer']).filter((entry) => entry !== 'actions') : [];
      };
      const endUploads = (itemIds: readonly number[], end: TEnd, isMeant: TItemTest) => {
        if (itemIds.length === 0) return;
        const ended = findItems(
          plain,
          (item, checklistId, storeId) =>
            checklistId === settled.checklistId &&
            storeId === settled.storeId &&
            itemIds.includes(item.id) &&
            !isAwaited(state.pending, settled, item.id) &&
            isMeant(item),
        );
        for (const { item, address } of ended) endUpload(state, address, end, partsOf(item.id));
      };
      const idOf = ({ itemId }: { itemId: number }) => itemId;
      const answered = [...items, ...replaced].map(({ id }) => id);
      const actedOn = [...actions.map(idOf), ...clearedActions];
      if (settled.isRefused) {
        // Of refused corrective actions the answer stands.
        endUploads(actedOn, 'failed', () => true);
        endUploads(answered, 'refused', () => true);
      } else endUploads([...answered, ...actedOn], 'saved', hasUploadMark);
      // What was refused of a question before isn't saved by a photo.
      const isWhole = (item: TChecklistItem) =>
        hasUploadMark(item) && !item.refused?.length && !item.areActionsUnsaved;
      endUploads(photos.map(idOf), 'saved', isWhole);
    });
