import { call, put, select } from 'typed-redux-saga';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { translate } from '@/i18n/translate';
import { isRefusal, isUnreadable } from '@/network/failures';
import { isOfEndedSession, ResponseError, withAdvice } from '@/network/responseError';
import { createUuid } from '@/utils/random';
import { choiceOf, type TActionsChoice } from '../answers/changes';
import { EChecklistItemPropertyContentTypes as EContentTypes } from '../answers/constants';
import { receiveItems } from '../lists/actions';
import { findItems } from '../lists/findItems';
import { findHeldSaga, itemsOf, withLocalChangesSaga } from '../lists/refresh';
import { selectChecklistsState } from '../lists/selectors';
import { EChecklistItemInputSources as ESources } from '../questions/constants';
import type { TChecklistItem } from '../questions/types';
import { doubtChecklist, settlePendingChecklist } from './actions';
import { isComplete } from './completeness';
import { everything, isAlike, isAwaited, isSubmitted, textOf } from './filing';
import { selectPending, selectPendingChecklist } from './selectors';
import { tellAuthorSaga, tellReplacedSaga } from './telling';
import type {
  TEntry,
  TPendingAddress,
  TPendingChecklist,
  TReplaced,
  TWaitingActions,
  TWaitingAnswer,
} from './types';

/** What the back end won't have, now or later, and why. */
export type TRefusal = {
  answers: TWaitingAnswer[];
  actions: TWaitingActions[];
  error?: unknown;
  /** The routine's. */
  name?: string;
  /** The routine had been submitted with them, and is open again. */
  isSubmission?: boolean;
};

/** A routine as the back end has it; nothing where it has none, and null where that can't be known. */
export type THeld = THistoryChecklist | null | undefined;

type TWhat = 'answers' | 'submission';

export const titleOf = (what: TWhat, name?: string) =>
  translate(`mobile.checklists.refused.${what}`, { name });

/** Tells the author that answers, or a submission, aren't on record after all. */
const tellSaga = (
  address: TPendingAddress,
  what: TWhat,
  name: string | undefined,
  error: unknown,
) => tellAuthorSaga(address, error, titleOf(what, name));

/** A notice names so many questions at most. */
const MOST_NAMES = 5;

function listNames(questions: readonly TChecklistItem[]) {
  const names = [...new Set(questions.map(({ name }) => name))];
  return names.slice(0, MOST_NAMES).join(', ') + (names.length > MOST_NAMES ? ' …' : '');
}

/**
 * The refusal, with the questions that it is about. As long as the routine is open and listed, they can be answered
 * again; that of an earlier shift is known from the back end alone.
 */
export function* describeRefusedSaga(
  { storeId, checklistId }: TPendingAddress,
  itemIds: readonly number[],
  error: unknown,
  held: THeld,
) {
  const isMeant = ({ id }: TChecklistItem) => itemIds.includes(id);
  const rows = findItems(
    yield* select(selectChecklistsState),
    (item, ownId, ownStoreId) => ownId === checklistId && ownStoreId === storeId && isMeant(item),
  );
  const isListed = rows.length > 0;
  const items = isListed
    ? rows.map(({ item }) => item)
    : (held ? itemsOf(held) : []).filter(isMeant);
  if (items.length === 0) return error;
  const questions = listNames(items);
  const advice = isListed && isOpenAt(held) ? 'again' : 'lost';
  return withAdvice(error, translate(`mobile.checklists.refused.${advice}`, { questions }));
}

/**
 * A submission was refused. The routine, which the user took for submitted, shows again, or goes when
 * somebody else has submitted it.
 */
export function* reviewSubmissionSaga(
  address: TPendingAddress,
  record: TPendingChecklist,
  error: unknown,
) {
  const { items } = record;
  const actions = Object.values(record.actions ?? {});
  const held = yield* call(findHeldSaga, address);
  if (held && isSameSubmission(held, record)) {
    yield* put(settlePendingChecklist({ ...address, items, actions, isSubmission: true }));
    return;
  }
  yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  yield* put(settlePendingChecklist({ ...address, isSubmission: true, isRefused: true }));
  if (!held || held.submitTimestamp) {
    yield* put(settlePendingChecklist({ ...address, items, actions, isRefused: true }));
    if (held) yield* put(receiveItems(itemsOf(held), address));
  } else if (!isRefusal(error)) {
    // It may be one of them that was wrong.
    yield* put(settlePendingChecklist({ ...address, suspects: items }));
  }
  const name = record.name ?? held?.name;
  const replaced = held?.submitTimestamp ? findReplaced(held, record) : [];
  if (replaced.length > 0) {
    const reason = error instanceof ResponseError ? error.message : undefined;
    yield* call(tellReplacedSaga, address, titleOf('submission', name), replaced, reason);
  } else yield* tellSaga(address, 'submission', name, error);
}

/** What somebody else has submitted otherwise: of that, only its author still knows. */
function findReplaced(held: THistoryChecklist, { submitted = {}, items }: TPendingChecklist) {
  return itemsOf(held).flatMap((item) => {
    const answer = submitted[item.id];
    const waiting = items.find(({ id }) => id === item.id);
    const isCommentLost =
      waiting?.comment &&
      waiting.entered?.includes('comment') &&
      !isAlike(item, waiting, ['comment']);
    return [
      ...(answer && !isAlike(item, answer, ['answer']) ? [{ item, own: answer }] : []),
      ...(isCommentLost ? [{ item, own: waiting, isComment: true }] : []),
    ];
  });
}

/** Drops entries in whose place somebody has entered something else since. */
const letGo = (address: TPendingAddress, replaced: readonly TReplaced[]) =>
  put(settlePendingChecklist({ ...address, replaced, isRefused: true }));

/** Shows questions as they are by now; of some, what was chosen here has just given way. */
export function* showSaga(
  address: TPendingAddress,
  held: THistoryChecklist,
  itemIds: readonly number[],
  rivals: readonly TChecklistItem[] = [],
) {
  const shown = yield* withLocalChangesSaga([held], address.storeId);
  const all = shown.flatMap(itemsOf);
  // Another answer can ask for other follow-ups.
  const followUps = all.flatMap(({ id, dependents = [] }) =>
    itemIds.includes(id) ? dependents : [],
  );
  const items = all.filter(({ id }) => itemIds.includes(id) || followUps.includes(id));
  const asHeld = (item: TChecklistItem) => {
    const rival = rivals.find(({ id }) => id === item.id);
    const { correctiveActions } = rival ?? {};
    return rival ? { ...item, correctiveActions, areActionsUnsaved: false } : item;
  };
  yield* put(receiveItems(items.map(asHeld), address));
}

/** Opens a routine again whose submission hasn't gone out: its author goes on with it. */
const takeBack = (address: TPendingAddress) =>
  put(
    settlePendingChecklist({ ...address, isSubmission: true, isRefused: true, isTakenBack: true }),
  );

/** Opens it again like `takeBack`, and tells its author why. */
export function* takeBackSaga(address: TPendingAddress, reason: string) {
  const { name } = (yield* select(selectPendingChecklist, address)) ?? {};
  yield* takeBack(address);
  yield* tellSaga(address, 'submission', name, new ResponseError(reason));
}

/**
 * Whether a routine can be closed in the name of who has submitted it. It can't when it lacks something by now,
 * or somebody has given other answers than its author has seen: it stays open, with those answers.
 */
export function* isToCloseSaga(address: TPendingAddress, held: THeld) {
  const record = yield* select(selectPendingChecklist, address);
  if (!record || !isSubmitted(record)) return false;
  const { submitted = {}, items, name } = record;
  const isOther = (item: TChecklistItem) => {
    const waiting = items.find(({ id }) => id === item.id);
    // An open question is no answer. Without it, the submission is refused.
    const known = [{}, submitted[item.id], ...(waiting?.before ?? [])];
    return submitted[item.id] && !known.some((one) => one && isAlike(item, one, ['answer']));
  };
  const others = held && !held.submitTimestamp ? itemsOf(held).filter(isOther) : [];
  if (held && others.length > 0) {
    const ids = others.map(({ id }) => id);
    const waiting = ids.filter((id) => items.some((answer) => answer.id === id));
    yield* letGo(
      address,
      waiting.map((id): TReplaced => ({ id, entered: ['answer'] })),
    );
    yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
    const replaced = others.map((item) => ({ item, own: submitted[item.id] ?? {} }));
    yield* showSaga(address, held, ids);
    yield* takeBack(address);
    const advice = translate('mobile.checklists.refused.workedOn');
    const title = titleOf('submission', name ?? held.name);
    yield* call(tellReplacedSaga, address, title, replaced, advice);
    return false;
  }
  if (isComplete(yield* select(selectChecklistsState), address, true)) return true;
  yield* takeBackSaga(address, translate('mobile.checklists.refused.incomplete'));
  return false;
}

/**
 * Whether a submission was taken before, and only the news of that got lost. Its author may also have
 * submitted the routine on another device, with other answers.
 */
function isSameSubmission(held: THistoryChecklist, record: TPendingChecklist) {
  const { submitTimestamp, submittedBy } = held;
  if (!submitTimestamp) return false;
  if (Date.parse(submitTimestamp) === Date.parse(record.submitTimestamp ?? '')) return true;
  const questions = itemsOf(held);
  const isOtherwise = (answer: TWaitingAnswer) =>
    questions.length === 0 ||
    questions.some((item) => item.id === answer.id && !isAlike(item, answer, answer.entered));
  return submittedBy === record.lead && !record.items.some(isOtherwise);
}

const isHeld = (item: TChecklistItem, answer: TWaitingAnswer) =>
  !answer.contentType.includes(EContentTypes.PHOTO) && isAlike(item, answer, answer.entered);

const idOf = ({ itemId }: TWaitingActions) => itemId;

const areHeld = ({ correctiveActions }: TChecklistItem, waiting: TWaitingActions) =>
  choiceOf(correctiveActions) === choiceOf(waiting);

/** Whether somebody has chosen other corrective actions for the same reading, which their author hasn't seen. */
function isChosenOtherwise(item: TChecklistItem, waiting: TWaitingActions) {
  const choice = choiceOf(item.correctiveActions);
  return (
    choice !== '' &&
    textOf(item.value) === textOf(waiting.value) &&
    !areHeld(item, waiting) &&
    waiting.known?.includes(choice) === false
  );
}

const describeChoice = ({ actions = [], comment }: TActionsChoice = {}) =>
  [...actions.flatMap(({ action, selected }) => (selected ? [action] : [])), comment]
    .filter(Boolean)
    .join(', ');

/** Whether the routine is open, as far as that is known. */
export const isOpenAt = (held: THeld) => held !== undefined && !held?.submitTimestamp;

/**
 * Gives the routine as the back end has it, before something is sent that could replace a colleague's entry.
 * With `isNeeded` nothing may be sent without that look: it fails while the back end can't be asked.
 */
export function* lookUpSaga(address: TPendingAddress, isNeeded = false) {
  try {
    return yield* call(findHeldSaga, address);
  } catch (error) {
    if (isOfEndedSession(error) || (isNeeded && !isUnreadable(error))) throw error;
    return null;
  }
}

const isMeasured = ({ inputSource }: Pick<TChecklistItem, 'inputSource'>) =>
  inputSource === ESources.MFT || inputSource === ESources.IOT;

/** Whether the answer was typed, and a thermometer or a sensor has said the same there since. */
const isMeasuredSince = (item: TChecklistItem, own: TWaitingAnswer) =>
  (own.entered ?? everything).includes('answer') &&
  isMeasured(item) &&
  !isMeasured(own) &&
  !own.contentType.includes(EContentTypes.PHOTO) &&
  isAlike(item, own, ['answer']) &&
  // It said so already when they began to answer.
  !(own.before?.[0] && isAlike(item, own.before[0], ['answer']));

/** Whether an answer waited by then, be it with more of it than is left. */
const hasWaitedSince = ({ items }: TPendingChecklist, own: TWaitingAnswer) =>
  items.some((one) => one === own || (one.before !== undefined && one.before === own.before));

/**
 * What has waited yields to what its author hasn't seen: nobody knows which of the two is newer, but what
 * the back end has may be on record for good reason. Its author reads both. What has been entered since the
 * back end was asked for it is newer.
 */
export function* dropReplacedSaga(
  address: TPendingAddress,
  earlier: TPendingChecklist,
  held: THeld,
  ofItemId?: number,
) {
  // A closed routine takes no answers: the back end says so when they are sent.
  if (!held || held.submitTimestamp) return;
  const record = yield* select(selectPendingChecklist, address);
  const { items = [], actions = {}, withdrawnActions = {}, name } = record ?? {};
  const questions = itemsOf(held).filter(({ id }) => id === (ofItemId ?? id));
  const waiting = items.filter((own) => hasWaitedSince(earlier, own));
  const measured = questions
    .filter((item) => waiting.some((own) => own.id === item.id && isMeasuredSince(item, own)))
    .map(({ id }) => id);
  if (measured.length > 0) {
    const known = measured.map((id): TReplaced => ({ id, entered: ['answer'], isSame: true }));
    yield* put(settlePendingChecklist({ ...address, replaced: known }));
    yield* showSaga(address, held, measured);
  }
  const replaced = questions.flatMap((item) => {
    const own = items.find(({ id }) => id === item.id);
    if (!own || !hasWaitedSince(earlier, own)) return [];
    const known = [{}, own, ...(own.before ?? [])];
    const isReplaced = (entry: TEntry) =>
      !(own.isUnasked && entry === 'answer') && !known.some((one) => isAlike(item, one, [entry]));
    return (own.entered ?? everything)
      .filter(isReplaced)
      .map((entry) => ({ item, own, entry, isComment: entry === 'comment' }));
  });
  // Corrective actions say nothing of another answer than theirs.
  const outdated = questions.filter((item) => {
    const waiting = actions[item.id];
    const isAnswered = !items.some(({ id }) => id === item.id);
    const isSame = waiting && earlier.actions?.[item.id] === waiting;
    return isSame && isAnswered && textOf(item.value) !== textOf(waiting.value);
  });
  // Of two choices for one reading, that stays which its author can't know.
  const rivals = questions.flatMap((item) => {
    const waiting = actions[item.id];
    const isMeant = waiting && earlier.actions?.[item.id] === waiting && !withdrawnActions[item.id];
    return isMeant && isChosenOtherwise(item, waiting) ? [{ item, waiting }] : [];
  });
  if (replaced.length + outdated.length + rivals.length === 0) return;
  const given = rivals.map(({ waiting }) => waiting);
  if (given.length > 0) yield* put(settlePendingChecklist({ ...address, actions: given }));
  yield* letGo(address, [
    ...replaced.map(({ item, entry }): TReplaced => ({ id: item.id, entered: [entry] })),
    ...outdated.map(({ id }): TReplaced => ({ id, entered: ['actions'] })),
  ]);
  const shown = [...[...replaced, ...rivals].map(({ item }) => item), ...outdated];
  yield* showSaga(
    address,
    held,
    shown.map(({ id }) => id),
    rivals.map(({ item }) => item),
  );
  const title = titleOf('answers', name ?? held.name);
  const choices = rivals.map(({ item, waiting }) => ({
    item: { ...item, comment: describeChoice(item.correctiveActions) },
    own: { comment: describeChoice(waiting) },
    isComment: true,
  }));
  yield* call(tellReplacedSaga, address, title, [...replaced, ...choices]);
  if (outdated.length === 0) return;
  const reason = translate('mobile.checklists.replaced.reason', {
    questions: listNames(outdated),
  });
  yield* call(tellAuthorSaga, address, new ResponseError(reason), title);
}

/**
 * Tells which answers and corrective actions were refused for good. Those that are on record all the same came
 * with an earlier request, whose answer got lost.
 */
export function* tellRefusedSaga(address: TPendingAddress, refusal: TRefusal) {
  const { answers, actions, error, isSubmission } = refusal;
  let held: THeld = null;
  try {
    held = yield* call(lookUpSaga, address);
  } catch {
    // Who has left reads it once they are back.
  }
  const isTaken = (item: TChecklistItem) =>
    answers.every((answer) => answer.id !== item.id || isHeld(item, answer)) &&
    actions.every((one) => one.itemId !== item.id || areHeld(item, one));
  const refusedIds = new Set([...answers.map(({ id }) => id), ...actions.map(idOf)]);
  const taken = (held ? itemsOf(held) : []).filter(({ id }) => refusedIds.has(id)).filter(isTaken);
  const pending = yield* select(selectPending);
  const isStanding = ({ id }: TChecklistItem) => !isAwaited(pending, address, id);
  yield* put(receiveItems(taken.filter(isStanding), address));

  const lostIds = [...refusedIds].filter((id) => !taken.some((item) => item.id === id));
  // Somebody else has submitted the routine: it has to go from the list.
  const isClosed = !isOpenAt(held);
  if (isClosed || !held) yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  if (lostIds.length === 0) return;
  const name = refusal.name ?? held?.name;
  const reason = yield* describeRefusedSaga(address, lostIds, error, held);
  yield* tellSaga(address, isSubmission ? 'submission' : 'answers', name, reason);
}
