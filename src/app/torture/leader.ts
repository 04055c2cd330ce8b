/*
 * Plays a shift leader's part on the routines: it finds the questions that are open now and
 * answers, comments, photographs, snoozes or submits them through the app's own actions. `act`
 * does one random thing, right or wrong, while `carryOn` works towards a submission with careful
 * answers. Both read the state afresh through `questions`, so each step builds on what the last
 * one left. Answers, comments and corrective actions go through `change`, which tells the
 * listener; photos, snoozes and submissions are dispatched without it. Notices are left open until
 * the caller asks for `closeNotice`.
 */
import { closeModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModalName, selectModalParams } from '@/components/modals/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import type { TItemChange } from '@/features/Routines/answers/types';
import { setRoutineDataType } from '@/features/Routines/lists/actions';
import { findItems } from '@/features/Routines/lists/findItems';
import {
  deleteCheckListAttachments,
  postCheckListAttachmentsRequest,
} from '@/features/Routines/photos/actions';
import {
  isItemCompleted,
  isWithinLimits,
  mapCAValuesToRadio,
} from '@/features/Routines/questions/rules';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import { restoreChecklistItem, snoozeChecklistItem } from '@/features/Routines/snoozes/actions';
import {
  submitChecklist,
  submitChecklistSuccess,
  submitChecklistV2,
} from '@/features/Routines/submissions/actions';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import type { TRootState } from '../rootReducer';
import { PHOTO, type TPhone } from './phone';
import type { TRandom } from './random';

export type TQuestion = { item: TChecklistItem; address: TRoutineItemMeta };

const isMeasured = ({ type, inputTypes }: TChecklistItem) =>
  type.name === 'TEMPERATURE' || (type.name === 'TEXT' && inputTypes?.includes('MFT_OIL'));

/** An answer as the question's input gives it, with its verdict on the range. */
function answer(item: TChecklistItem, random: TRandom, isCareful: boolean): TItemChange {
  const { type, inputTypes, correctiveActions } = item;
  const limits = correctiveActions?.value;
  const say = (value: string | number | null, outOfRange = false): TItemChange => ({
    contentType: ['VALUE'],
    inputSource: 'USER',
    value,
    notAvailable: value === null || value === 'n/a',
    outOfRange,
  });
  if (type.name === 'YESNO') {
    const value = isCareful ? 'yes' : (random.pick(['yes', 'no', 'n/a']) ?? 'yes');
    // The accepted values are turned into the words of the radio buttons before they are compared.
    // Without such a list no answer is out of range.
    const accepted = Array.isArray(limits?.eq) ? limits.eq.map(mapCAValuesToRadio) : undefined;
    return say(value, accepted ? !accepted.includes(value) : false);
  }
  // About one answer in ten is a null, which `say` marks as not available; a careful leader gives
  // none.
  if (!isCareful && random.chance(0.1)) return say(null);
  if (isMeasured(item)) {
    // A missing limit is put five away from the other: a gte of 38 alone gives 38 to 43, an lte of
    // 5 alone gives 0 to 5, and so does having neither. Careful answers come from within, others
    // from four below to four above, so they can miss the range.
    const { gte, lte = (gte ?? 0) + 5 } = limits ?? {};
    const from = gte ?? lte - 5;
    const value = random.within(isCareful ? from : from - 4, isCareful ? lte : lte + 4).toFixed(4);
    // Judged by the question's own limits, not by the ones filled in above. Without corrective
    // actions nothing is out of range.
    return say(value, Boolean(correctiveActions) && !isWithinLimits(value, limits));
  }
  if (type.name === 'INTEGER') return say(random.within(0, 3));
  if (type.name === 'CURRENCY') return say(random.within(0, 900).toFixed(2));
  if (inputTypes?.includes('DATE')) return say('2026-03-09');
  return say(`Seen at ${random.within(1, 999)}`);
}

/** Does to the app what a shift leader does with its screens, in a random order. */
export function createLeader(
  phone: TPhone,
  random: TRandom,
  onChange: (question: TQuestion, change: TItemChange) => void,
) {
  const { dispatch, getState } = phone;

  const isDynamic = (state: TRootState) => selectFeatureDecisions(state).includeDynamicRoutine();

  // Checklists have two shapes: with a stateKey they are found by store and id, without one in the
  // list of the current stores. One that isn't found counts as open in both, as the negation makes
  // true of undefined.
  const isOpen = (
    { checklists }: TRootState,
    { stateKey, storeId, checklistId }: TRoutineItemMeta,
  ) =>
    stateKey
      ? !checklists[stateKey][storeId]?.checklistAdapter.entities[checklistId]?.submitTimestamp
      : !checklists.current
          .find((store) => store.storeId === storeId)
          ?.data?.find(({ id }) => id === checklistId)?.isSubmitted;

  /** All questions that a screen would ask now. */
  function questions(checklistId?: number): TQuestion[] {
    const state = getState();
    // Without a checklistId each id is compared with itself, so all pass. Snoozed items and those
    // with an unfulfilled dependency drop out first, then checklists of the shape that the feature
    // toggle doesn't ask for, then submitted ones.
    return findItems(
      state.checklists,
      ({ snooze, dependency }, id) =>
        (checklistId ?? id) === id && !snooze && (!dependency || dependency.status === 'FULFILLED'),
    ).filter(
      ({ address }) => Boolean(address.stateKey) === isDynamic(state) && isOpen(state, address),
    );
  }

  /** The address as the question's screen gives it. */
  function open({ stateKey, ...meta }: TRoutineItemMeta) {
    // The stateKey is left out of what is returned and told to the store as a routine type
    // instead. Callers therefore open an address before they dispatch their own action with it.
    const isForm = stateKey === 'dataSuccessRoutines';
    dispatch(setRoutineDataType({ type: isForm ? 'SUCCESS_ROUTINE' : 'MANDATORY_ROUTINE' }));
    return meta;
  }

  function change({ item, address }: TQuestion, itemChange: TItemChange) {
    const meta = open(address);
    // The listener hears of the change before the store does, and gets the address with its
    // stateKey still in it.
    onChange({ item, address }, itemChange);
    dispatch(setChecklistItemProperty(itemChange, meta));
  }

  const comment = (question: TQuestion) =>
    change(question, {
      contentType: ['VALUE'],
      id: question.item.id,
      comment: `Told the team ${random.within(1, 999)}`,
    });

  function takeActions({ item, address }: TQuestion) {
    const { correctiveActions: record } = item;
    // The sheet closes by itself without a network.
    if (!record || !selectIsNetworkConnected(getState())) return;
    // With three actions the draw is 0 to 2; that one is selected and the others are cleared.
    // Where the list is missing, the length counts as 1 and nothing is marked.
    const chosen = random.within(0, (record.actions?.length ?? 1) - 1);
    const actions = record.actions?.map((action, index) => ({
      ...action,
      selected: index === chosen,
    }));
    change(
      { item, address },
      {
        contentType: ['VALUE'],
        correctiveActions: {
          ...record,
          actions: actions ?? [],
          comment: `The door was open ${random.within(1, 999)}`,
          imageUrl: record.imageRequired ? PHOTO : '',
        },
      },
    );
  }

  function changePhotos({ item, address }: TQuestion) {
    const meta = open(address);
    const { attachments = [] } = item;
    const photo = random.pick(attachments);
    // An item with photos loses one in two draws of five. Otherwise it gains one, unless it has
    // five already, when nothing happens.
    if (photo && random.chance(0.4)) dispatch(deleteCheckListAttachments(photo.id, meta));
    else if (attachments.length < 5) {
      dispatch(postCheckListAttachmentsRequest({ imageUrl: PHOTO, url: PHOTO }, meta));
    }
  }

  function snooze({ item, address }: TQuestion) {
    const option = random.pick(item.snoozeOptions ?? []);
    if (!option) return;
    open(address);
    dispatch(
      snoozeChecklistItem({
        checklistId: address.checklistId,
        checklistItemId: item.id,
        sectionId: address.sectionId,
        snoozeOptionId: option.id,
        expiredDate: option.maxSnoozeTimestamp,
        snoozedBy: 201,
      }),
    );
  }

  function restore() {
    const { checklists } = getState();
    // Asks findItems directly, because `questions` leaves snoozed items out.
    const snoozed = random.pick(findItems(checklists, (item) => item.snooze));
    if (!snoozed) return;
    const { checklistId, sectionId } = open(snoozed.address);
    dispatch(restoreChecklistItem({ checklistId, sectionId, checklistItemId: snoozed.item.id }));
  }

  /** Gives a question what it lacks. */
  function complete(question: TQuestion) {
    const { item } = question;
    // One call supplies one thing, and later calls the rest. Half of the time a wrong answer gets
    // no corrective action here; if photo and comment aren't lacking either, a careful answer
    // replaces it.
    if (item.outOfRange && item.correctiveActions && random.chance(0.5)) takeActions(question);
    else if (item.type.imageRequired && !item.attachments?.length) changePhotos(question);
    else if (item.type.commentRequired && !item.comment) comment(question);
    else change(question, answer(item, random, true));
  }

  function submit() {
    // Within this function `open` is a set of checklist ids and hides the function of that name.
    const open = new Set(questions().map(({ address }) => address.checklistId));
    for (const checklistId of open) {
      const all = questions(checklistId);
      const [first] = all;
      // Snoozed and dependent questions aren't in `all`, so they don't hold a submission back; a
      // single uncompleted one that is asked does. The first checklist that passes is submitted
      // and ends the call.
      if (!first || !all.every(({ item }) => isItemCompleted(item))) continue;
      const submission = {
        checklistId,
        submitTimestamp: new Date().toISOString(),
        isOverdue: false,
        isSuccessRoutine: first.address.stateKey === 'dataSuccessRoutines',
      };
      const { storeId } = first.address;
      const isNew = Boolean(first.address.stateKey);
      dispatch(
        isNew ? submitChecklistV2(submission, storeId) : submitChecklist(submission, storeId),
      );
      return;
    }
  }

  function closeNotice() {
    const state = getState();
    const name = selectModalName(state);
    if (!name) return;
    const { checklistId, storeId } = selectModalParams<{ checklistId: number; storeId: number }>(
      state,
    );
    // The ids come from the modal's params, which are read before it closes. A submission's notice
    // also reports success for its checklist if it names a store; others just close.
    const isSubmission =
      name === EModals.SUCCESS_SUBMIT_CHECKLIST || name === EModals.OFFLINE_SUBMIT_CHECKLIST;
    if (isSubmission && storeId) dispatch(submitChecklistSuccess(checklistId, storeId));
    dispatch(closeModal());
  }

  return {
    questions,
    closeNotice,
    /** One thing that leaders do. */
    act() {
      // With no open question the turn passes without any action, even a restore or a submission.
      const question = random.pick(questions());
      if (!question) return;
      // Shares of 100: 40 answers, 10 comments, 12 corrective actions, 12 photo changes, 4
      // snoozes, 4 restores, 4 tab loads and 14 submissions.
      const what = random.within(1, 100);
      if (what <= 40) change(question, answer(question.item, random, false));
      else if (what <= 50) comment(question);
      else if (what <= 62) {
        const wrong = random.pick(questions().filter(({ item }) => item.outOfRange));
        if (wrong) takeActions(wrong);
      } else if (what <= 74) changePhotos(question);
      else if (what <= 78) snooze(question);
      else if (what <= 82) restore();
      else if (what <= 86) phone.loadTab();
      else submit();
    },
    /** Goes on with the routine that is nearest to its end. */
    carryOn() {
      // An item that is still uploading is neither worked on nor counted. If nothing else is left,
      // a submission is tried, and there isItemCompleted decides.
      const open = questions().filter(({ item }) => !isItemCompleted(item) && !item.isUploading);
      const counts = new Map<number, number>();
      for (const { address } of open) {
        counts.set(address.checklistId, (counts.get(address.checklistId) ?? 0) + 1);
      }
      // Sorted by questions left, fewest first: with three left in one checklist and one in
      // another, the other is taken. With none left `nearest` is undefined.
      const [nearest] = [...counts].sort(([, one], [, other]) => one - other)[0] ?? [];
      const question = random.pick(open.filter(({ address }) => address.checklistId === nearest));
      if (question) complete(question);
      else submit();
    },
  };
}
