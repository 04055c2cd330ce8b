/*
 * Keeps the queue of what couldn't be sent, filed by user, store and routine, and the marks that
 * the lists show for it. Filing cases build a new pending from the state as it was before the
 * action and replace it whole, while marks are set on the draft. Settling takes away what was
 * dealt with, and only then ends the uploads of questions of which nothing relevant is left
 * waiting. Pending must therefore be replaced before the marks are looked at.
 */
import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';
import { clockDifferenceChange } from '@/network/connectivity/actions';
import { correctTimes, noteTime } from '@/utils/notedTimes';
import { isSame } from '@/utils/records';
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
  keepNotice,
  settlePendingChecklist,
  submitChecklistOffline,
} from './actions';
import {
  createPendingChecklistState,
  findPending,
  isAwaited,
  recordsOf,
  setPending,
  settlePending,
  withoutReplacedByOthers,
} from './filing';
import type { TPendingAddress, TPendingChecklist } from './types';

/** Shows a routine as submitted at that time, or as open. */
function markSubmitted(
  state: TStoredChecklists,
  { storeId, checklistId }: TPendingAddress,
  submitTimestamp?: string,
) {
  // The address doesn't say in which kind of list the routine stands, so both are tried. A list
  // that lacks it is left alone. In current a flag is kept, in the dynamic lists the time itself.
  const store = state.current.find((entry) => entry.storeId === storeId);
  const routine = store?.data?.find(({ id }) => id === checklistId);
  if (routine) routine.isSubmitted = submitTimestamp !== undefined;
  for (const stateKey of stateKeys) {
    const dynamic = state[stateKey][storeId]?.checklistAdapter.entities[checklistId];
    if (dynamic) dynamic.submitTimestamp = submitTimestamp;
  }
}

type TItemTest = (item: TChecklistItem) => unknown;

/**
 * Gives the state from before the action, without changes made to the draft since. A case that
 * needs what it has just written must read state instead.
 */
const plainOf = (state: TChecklistsState) => original(state) ?? state;

/** Notes something of a routine, whether anything waits of it or not. */
function noteOf(
  state: TChecklistsState,
  address: TPendingAddress,
  note: (record: TPendingChecklist) => Partial<TPendingChecklist>,
) {
  const plain = plainOf(state);
  const isKnown = findPending(plain.pending, address);
  // A routine of which nothing waits first gets a record with nothing filed in it. If none comes
  // of that, the note is dropped.
  const pending = isKnown ? plain.pending : createPendingChecklistState(plain, address, {});
  const record = findPending(pending, address);
  if (record) state.pending = setPending(pending, address, { ...record, ...note(record) });
}

export const addQueueCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(completeChecklistItemOffline, (state, { payload: item, meta }) => {
      const { withdrawnActionsId, userName, stateKey } = meta;
      const filing = { item, withdrawnActionsId, userName, isDynamic: Boolean(stateKey) };
      const pending = createPendingChecklistState(plainOf(state), meta, filing);
      // Runs after filing, on the new pending. If user 70 waits with an answer and a comment and
      // user 71 enters an answer, user 70 keeps the comment alone.
      state.pending = withoutReplacedByOthers(pending, meta, item);
    })
    .addCase(fileCorrectiveActions, (state, { payload: actions, meta }) => {
      const filing = { actions, userName: meta.userName };
      const pending = createPendingChecklistState(plainOf(state), meta, filing);
      // Names corrective actions as the only part entered, so that answers and comments of other
      // users to the same question stay.
      const replaced = { id: actions.itemId, entered: ['actions' as const] };
      state.pending = withoutReplacedByOthers(pending, meta, replaced);
    })
    .addCase(filePhoto, (state, { payload: photo, meta }) => {
      const filing = { photo, userName: meta.userName };
      // A photo is added and takes no one's place, so entries of other users aren't touched.
      state.pending = createPendingChecklistState(plainOf(state), meta, filing);
    })
    .addCase(submitChecklistOffline, (state, { payload, meta }) => {
      const { userName, reading, ...place } = meta;
      const { checklistId, answers: submitted, submitTimestamp, location } = payload;
      const times = noteTime({}, 'submitTimestamp', submitTimestamp, reading);
      const filing = { isCompleted: true, times, location, submitted, userName };
      const address = { ...place, checklistId };
      state.pending = createPendingChecklistState(plainOf(state), address, filing);
      // Reads the time back from the record, not from the payload: filed again, a submission keeps
      // a time already corrected, such as 07:00 for a payload that still says 08:00.
      markSubmitted(state, address, findPending(state.pending, address)?.submitTimestamp);
    })
    .addCase(clockDifferenceChange, (state, { payload: known }) => {
      let { pending } = plainOf(state);
      for (const { address, record } of recordsOf(pending)) {
        const corrected = correctTimes(record, known);
        // The same object back means that nothing was corrected. Going on would reopen routines in
        // the lists that have no submission time.
        if (corrected === record) continue;
        pending = setPending(pending, address, corrected);
        markSubmitted(state, address, corrected.submitTimestamp);
      }
      state.pending = pending;
    })
    .addCase(doubtChecklist, (state, { payload: { doubt, ...address } }) =>
      noteOf(state, address, ({ doubts = [] }) => ({ doubts: [...doubts, doubt] })),
    )
    .addCase(keepNotice, (state, { payload: { notice, ...address } }) =>
      noteOf(state, address, ({ notices = [] }) => ({
        // What hasn't been read yet isn't said again.
        notices: notices.some((one) => isSame(one, notice)) ? notices : [...notices, notice],
      })),
    )
    .addCase(settlePendingChecklist, (state, { payload: settled }) => {
      const plain = plainOf(state);
      const record = findPending(plain.pending, settled);
      if (settled.isSubmission) {
        // Undefined opens the routine again, so a submission that was taken needs another value
        // even where no record is left to give its time.
        const submitTimestamp = settled.isRefused ? undefined : (record?.submitTimestamp ?? '');
        markSubmitted(state, settled, submitTimestamp);
      }
      // Comes after the marking, as the lists have to follow a submission also when nothing waits
      // here any more.
      if (!record) return;
      const left = settlePending(record, settled);
      // Has to come before the uploads are ended: isAwaited reads the new pending there, and with
      // the old one it would still find what has just been settled.
      state.pending = setPending(plain.pending, settled, left);

      const { items = [], replaced = [], actions = [], photos = [], clearedActions = [] } = settled;
      // Tells which parts of an answer the end is about. One without entered counts as an answer;
      // entered as comment and actions gives comment alone, and a question settled only by its
      // actions or photo gives none.
      const partsOf = (itemId: number) => {
        const answer = items.find(({ id }) => id === itemId);
        return answer ? (answer.entered ?? ['answer']).filter((entry) => entry !== 'actions') : [];
      };
      // What is left to be withdrawn says nothing of an answer that was refused.
      const isAnswered = (itemId: number) => left?.items.some(({ id }) => id === itemId);
      // A question still in use keeps its mark. If yes was sent for question 5 and no waits since,
      // the end of yes says nothing of it. For a refusal only a waiting answer counts, for the
      // other ends whatever isAwaited finds.
      const endUploads = (itemIds: readonly number[], end: TEnd, isMeant: TItemTest) => {
        if (itemIds.length === 0) return;
        const ended = findItems(
          plain,
          (item, checklistId, storeId) =>
            checklistId === settled.checklistId &&
            storeId === settled.storeId &&
            itemIds.includes(item.id) &&
            !(end === 'refused'
              ? isAnswered(item.id)
              : isAwaited(state.pending, settled, item.id)) &&
            isMeant(item),
        );
        // The questions were found in the state from before the action, but the end is written to
        // the draft.
        for (const { item, address } of ended) endUpload(state, address, end, partsOf(item.id));
      };
      const idOf = ({ itemId }: { itemId: number }) => itemId;
      const answered = [...items, ...replaced].map(({ id }) => id);
      const actedOn = [...actions.map(idOf), ...clearedActions];
      // A refusal marks questions whether or not they bore an upload mark; success only clears
      // marks that are there.
      if (settled.isRefused) {
        // Of refused corrective actions the answer stands.
        endUploads(actedOn, 'failed', () => true);
        // Comes second, so that for a question in both groups the refusal of its answer is applied
        // last.
        endUploads(answered, 'refused', () => true);
      } else endUploads([...answered, ...actedOn], 'saved', hasUploadMark);
      // What was refused of a question before isn't saved by a photo.
      const isWhole = (item: TChecklistItem) =>
        hasUploadMark(item) && !item.refused?.length && !item.areActionsUnsaved;
      // If the answer to question 5 was refused and its photo then arrives, isWhole rejects the
      // question and the refusal stays visible.
      endUploads(photos.map(idOf), 'saved', isWhole);
    });
