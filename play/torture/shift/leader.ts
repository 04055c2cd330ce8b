/*
 * Works the app's store by dispatching actions for randomly chosen questions. One entry point
 * draws a kind of action by weight, the other looks for what is still missing and submits once
 * nothing is. Both choose from the rows that the store holds at that moment. Answers, comments,
 * corrective actions, photos and submissions go into memory before they are dispatched, so that
 * the screens and the record can be held against them later; snoozes leave no trace there.
 */
import { selectAssignedShift, selectUserId, selectUserName } from '@/auth/profile/selectors';
import { closeModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModalName, selectModalParams } from '@/components/modals/selectors';
import type { TConfirmParams } from '@/components/modals/types';
import { isNewAnswer } from '@/features/RoutineInputs/rules';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import type { TItemChange } from '@/features/Routines/answers/types';
import { setRoutineDataType } from '@/features/Routines/lists/actions';
import {
  deleteCheckListAttachments,
  postCheckListAttachmentsRequest,
} from '@/features/Routines/photos/actions';
import { isActive, isItemCompleted } from '@/features/Routines/questions/rules';
import type { TRoutineItemMeta } from '@/features/Routines/questions/types';
import { restoreChecklistItem, snoozeChecklistItem } from '@/features/Routines/snoozes/actions';
import {
  submitChecklist,
  submitChecklistSuccess,
  submitChecklistV2,
} from '@/features/Routines/submissions/actions';
import { selectIsSubmitting } from '@/features/Routines/submissions/selectors';
import { getISODate } from '@/utils/dates';
import type { TScene } from '../work';
import { answerFor } from './answers';
import { isBusyWith } from './incidents';
import type { TMemory } from './memory';
import { isDynamic, selectIsSubmitted, selectRows, type TRow } from './rows';

/** Does to the app what a shift leader does with its screens, in a random order. */
export function createLeader({ phone, random, serverNow }: TScene, memory: TMemory) {
  const { dispatch, getState } = phone;

  /** All questions that a screen would ask now. */
  function questions(checklistId?: number): TRow[] {
    const state = getState();
    return selectRows(state).filter(
      ({ item, address }) =>
        (checklistId ?? address.checklistId) === address.checklistId &&
        isActive(item) &&
        !selectIsSubmitted(state, address),
    );
  }

  /** The address as the question's screen gives it. */
  function open({ stateKey, ...meta }: TRoutineItemMeta) {
    const isForm = stateKey === 'dataSuccessRoutines';
    // The list type has to be set before the action that uses the address. Any other key, or none,
    // counts as mandatory.
    dispatch(setRoutineDataType({ type: isForm ? 'SUCCESS_ROUTINE' : 'MANDATORY_ROUTINE' }));
    return meta;
  }

  // The arguments are evaluated first, so open() has dispatched the list type by the time the
  // change itself goes out.
  const change = ({ address }: TRow, itemChange: Omit<TItemChange, 'contentType'>) =>
    dispatch(setChecklistItemProperty({ contentType: ['VALUE'], ...itemChange }, open(address)));

  /** What was done about the last answer doesn't outlive a change of the question. */
  function withdrawActions(row: TRow) {
    // Only memory is told, from the row as it was before the change. Without this, the earlier
    // actions would still count as the last ones entered and be missed on the record.
    const { correctiveActions: record } = row.item;
    if (!record?.actions?.some(({ selected }) => selected)) return;
    const actions = record.actions.map((action) => ({ ...action, selected: false }));
    const withdrawn = { ...record, actions, comment: '', imageUrl: '' };
    memory.enter(row, 'actions', { correctiveActions: withdrawn }, selectUserName(getState()));
  }

  function answer(row: TRow, isCareful: boolean) {
    const { item } = row;
    const given = answerFor(item, random, isCareful);
    if (!isNewAnswer(item, given)) return;
    // The mark goes into memory only; what is dispatched is the same either way. Careful answers
    // and those to YESNO questions are never marked.
    const isBad = !isCareful && item.type.name !== 'YESNO' && random.chance(0.08);
    memory.enter(row, 'answer', given, selectUserName(getState()), isBad);
    // Comes after the answer's own entry: actions are excused when the latest answer up to their
    // time was refused, and that has to be this one.
    withdrawActions(row);
    change(row, given);
  }

  function comment(row: TRow) {
    // The number makes it unlikely that two comments read the same, since entries are matched with
    // the record by what they say.
    const text = `Told the team ${random.within(1, 999)}`;
    memory.enter(row, 'comment', { comment: text }, selectUserName(getState()));
    withdrawActions(row);
    change(row, { id: row.item.id, comment: text });
  }

  async function takeActions(row: TRow) {
    const { correctiveActions: record } = row.item;
    if (!record?.actions) return;
    const chosen = random.within(0, record.actions.length - 1);
    const correctiveActions = {
      actions: record.actions.map((action, index) => ({ ...action, selected: index === chosen })),
      comment: `The door was open ${random.within(1, 999)}`,
      imageUrl: record.imageRequired || random.chance(0.7) ? await phone.takePhoto() : '',
    };
    // Memory gets the whole record as it will stand, the store only the three fields that change.
    memory.enter(
      row,
      'actions',
      { correctiveActions: { ...record, ...correctiveActions } },
      selectUserName(getState()),
    );
    change(row, { correctiveActions });
  }

  function closeNotice() {
    const state = getState();
    const name = selectModalName(state);
    if (!name) return;
    const { checklistId, storeId } = selectModalParams<{ checklistId: number; storeId: number }>(
      state,
    );
    const isSubmission =
      name === EModals.SUCCESS_SUBMIT_CHECKLIST || name === EModals.OFFLINE_SUBMIT_CHECKLIST;
    if (isSubmission && storeId) dispatch(submitChecklistSuccess(checklistId, storeId));
    // The only question is whether the shift is over.
    const { onConfirm, onCancel } = selectModalParams<TConfirmParams>(state);
    const isOver = serverNow() > Date.parse(selectAssignedShift(state)?.endTimestamp ?? '');
    // Both handlers are optional; a notice that has neither is simply closed.
    if (isOver) onConfirm?.(() => {});
    else onCancel?.();
    dispatch(closeModal());
  }

  /** Nobody presses a button behind a notice, where the same one wouldn't be shown again. */
  function closeNotices() {
    // Closing one notice can bring up the next, so the state is read afresh each time round.
    while (selectModalName(getState())) closeNotice();
  }

  async function changePhotos({ item, address }: TRow) {
    closeNotices();
    const meta = open(address);
    const { attachments = [] } = item;
    const photo = random.pick(attachments);
    // Without photos one is always added. With five, a photo is deleted in 40% of the cases and
    // otherwise nothing happens.
    if (photo && random.chance(0.4)) {
      memory.deletePhoto(photo.imageUrl);
      dispatch(deleteCheckListAttachments(photo.id, meta));
    } else if (attachments.length < 5) {
      const path = await phone.takePhoto();
      memory.addPhoto(item, path);
      dispatch(postCheckListAttachmentsRequest({ imageUrl: path, url: path }, meta));
    }
  }

  function snooze({ item, address }: TRow) {
    const option = random.pick(item.snoozeOptions ?? []);
    if (!option) return;
    // Called for the list type alone; the address is spelled out below.
    open(address);
    dispatch(
      snoozeChecklistItem({
        checklistId: address.checklistId,
        checklistItemId: item.id,
        sectionId: address.sectionId,
        snoozeOptionId: option.id,
        expiredDate: option.maxSnoozeTimestamp,
        snoozedBy: selectUserId(getState()) ?? 0,
      }),
    );
  }

  function restore() {
    // Picks from all rows rather than from questions(), whose filters could leave a snoozed one
    // out.
    const snoozed = random.pick(selectRows(getState()).filter(({ item }) => item.snooze));
    if (!snoozed) return;
    const { checklistId, sectionId } = open(snoozed.address);
    dispatch(restoreChecklistItem({ checklistId, sectionId, checklistItemId: snoozed.item.id }));
  }

  /** Gives a question what it lacks. */
  async function complete(row: TRow) {
    const { item } = row;
    // One call fills one gap. A question in range that needs a photo and a comment and has neither
    // gets the photo first, the comment on a later call, and a careful answer after that. Photos
    // are only changed here when there are none, so this can't delete one.
    if (item.outOfRange && item.correctiveActions && random.chance(0.5)) await takeActions(row);
    else if (item.type.imageRequired && !item.attachments?.length) await changePhotos(row);
    else if (item.type.commentRequired && !item.comment) comment(row);
    else answer(row, true);
  }

  async function submit() {
    // Its button can't be pressed meanwhile.
    if (selectIsSubmitting(getState())) return;
    // Rows come one for each question, so the set leaves each routine once. The first whose active
    // questions are all completed is submitted, and the rest wait for another call.
    for (const checklistId of new Set(questions().map(({ address }) => address.checklistId))) {
      const all = questions(checklistId);
      const [first] = all;
      if (!first || !all.every(({ item }) => isItemCompleted(item))) continue;
      closeNotices();
      const { stateKey, storeId } = first.address;
      const submission = {
        checklistId,
        submitTimestamp: getISODate(),
        isOverdue: false,
        isSuccessRoutine: stateKey === 'dataSuccessRoutines',
      };
      // Memory and the action share one timestamp, by which the submission can be recognised.
      memory.submit(checklistId, submission.submitTimestamp, selectUserName(getState()));
      dispatch(
        isDynamic(getState())
          ? submitChecklistV2(submission, storeId)
          : submitChecklist(submission, storeId),
      );
      // Whoever is done puts the phone away, and the system may end the app.
      if (random.chance(0.2)) {
        // The random wait, up to six seconds, lets the end of the app fall at different stages of
        // the submission. It is started again at once, so the next step finds it running.
        await phone.pass(random.within(0, 6000));
        await phone.kill();
        await phone.start();
      }
      return;
    }
  }

  return {
    closeNotice,

    /** One thing that leaders do; `reload` is a pull on the list. */
    async act(reload: () => void, isBusy: boolean) {
      const all = questions();
      const row = random.pick(isBusy ? all.filter(({ item }) => isBusyWith(item)) : all);
      if (!row) return;
      // Of 100 draws, 40 answer, 10 comment, 12 take actions, 12 change photos, 4 each snooze,
      // restore and reload, and 14 submit. A busy shift draws up to 60, which leaves only answers,
      // comments and actions.
      const what = random.within(1, isBusy ? 60 : 100);
      if (what <= 40) answer(row, false);
      else if (what <= 50) comment(row);
      else if (what <= 62) {
        // Looks through all questions, not just at the row picked above, because few may be out of
        // range. If none is, the step does nothing.
        const wrong = random.pick(questions().filter(({ item }) => item.outOfRange));
        if (wrong) await takeActions(wrong);
      } else if (what <= 74) await changePhotos(row);
      else if (what <= 78) snooze(row);
      else if (what <= 82) restore();
      else if (what <= 86) reload();
      else await submit();
    },

    /** Goes on with the routine that is nearest to its end. */
    async carryOn() {
      const left = questions().filter(({ item }) => !isItemCompleted(item) && !item.isUploading);
      const counts = new Map<number, number>();
      for (const { address } of left) {
        counts.set(address.checklistId, (counts.get(address.checklistId) ?? 0) + 1);
      }
      // With three questions left in routine 7 and one in routine 9, this gives 9. With none left
      // it is undefined, no row matches, and submit() gets its turn; that checks completeness
      // again, including the questions still uploading.
      const [nearest] = [...counts].sort(([, one], [, other]) => one - other)[0] ?? [];
      const row = random.pick(left.filter(({ address }) => address.checklistId === nearest));
      if (row) await complete(row);
      else await submit();
    },
  };
}
