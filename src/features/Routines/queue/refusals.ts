import { call, put, select } from 'typed-redux-saga';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { translate } from '@/i18n/translate';
import { isRefusal } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { ResponseError, withAdvice } from '@/network/responseError';
import { createUuid } from '@/utils/random';
import { EChecklistItemPropertyContentTypes as EContentTypes } from '../answers/constants';
import { receiveItems } from '../lists/actions';
import { findItems } from '../lists/findItems';
import { findHeldSaga, itemsOf, withLocalChangesSaga } from '../lists/refresh';
import { selectChecklistsState } from '../lists/selectors';
import type { TChecklistItem, TCorrectiveAction } from '../questions/types';
import { doubtChecklist, noteSeenAnswers, settlePendingChecklist } from './actions';
import { everything, isAlike, isAwaited, isSubmitted, pickAnswer, textOf } from './filing';
import { selectPending, selectPendingChecklist } from './selectors';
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

type TWhat = 'answers' | 'submission';

/** What was told to be saved, and isn't, is told once. */
function* tellSaga(what: TWhat, name: string | undefined, error: unknown) {
  const title = translate(`mobile.checklists.refused.${what}`, { name });
  yield* call(handleError, error, { title });
}

/** More of them are no help. */
const MOST_NAMES = 5;

function listNames(questions: readonly TChecklistItem[]) {
  const names = [...new Set(questions.map(({ name }) => name))];
  return names.slice(0, MOST_NAMES).join(', ') + (names.length > MOST_NAMES ? ' …' : '');
}

/** The refusal, with the questions that have to be answered again. */
export function* describeRefusedSaga(
  { storeId, checklistId }: TPendingAddress,
  itemIds: readonly number[],
  error: unknown,
) {
  const rows = findItems(
    yield* select(selectChecklistsState),
    ({ id }, ownId, ownStoreId) =>
      ownId === checklistId && ownStoreId === storeId && itemIds.includes(id),
  );
  if (rows.length === 0) return error;
  const questions = listNames(rows.map(({ item }) => item));
  return withAdvice(error, translate('mobile.checklists.refused.again', { questions }));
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
  yield* tellSaga('submission', record.name ?? held?.name, error);
}

/** Lets go of what somebody has replaced since. Shows and gives the questions as they are by now. */
function* yieldSaga(
  address: TPendingAddress,
  held: THistoryChecklist | undefined,
  replaced: readonly TReplaced[],
) {
  yield* put(settlePendingChecklist({ ...address, replaced, isRefused: true }));
  const shown = held ? yield* withLocalChangesSaga([held], address.storeId) : [];
  const isReplaced = ({ id }: TChecklistItem) => replaced.some((answer) => answer.id === id);
  const items = shown.flatMap(itemsOf).filter(isReplaced);
  yield* put(receiveItems(items, address));
  return items;
}

/**
 * Whether somebody has given other answers since the routine was submitted. Then it isn't its author's to
 * close: it stays open, with those answers, and they hear of it.
 */
export function* isWorkedOnSaga(address: TPendingAddress, record: TPendingChecklist) {
  const { submitted, items, name } = record;
  const held = submitted && (yield* call(findHeldSaga, address));
  if (!held || held.submitTimestamp) return false;
  const isOther = (item: TChecklistItem) => {
    const waiting = items.find(({ id }) => id === item.id);
    // An open question is no answer. Without it, the submission is refused.
    const known = [{}, submitted[item.id], ...(waiting?.before ?? [])];
    return submitted[item.id] && !known.some((one) => one && isAlike(item, one, ['answer']));
  };
  const others = itemsOf(held).filter(isOther);
  if (others.length === 0) return false;
  yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  yield* put(settlePendingChecklist({ ...address, isSubmission: true, isRefused: true }));
  const replaced = others.filter(({ id }) => items.some((answer) => answer.id === id));
  yield* call(
    yieldSaga,
    address,
    held,
    replaced.map(({ id }): TReplaced => ({ id, entered: ['answer'] })),
  );
  const reason = new ResponseError(
    translate('mobile.checklists.refused.workedOn', { questions: listNames(others) }),
  );
  yield* tellSaga('submission', name ?? held.name, reason);
  return true;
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
    questions.some((item) => item.id === answer.id && !isAlike(item, answer, answer.entered));
  return submittedBy === record.lead && !record.items.some(isOtherwise);
}

const isHeld = (item: TChecklistItem, answer: TWaitingAnswer) =>
  !answer.contentType.includes(EContentTypes.PHOTO) && isAlike(item, answer, answer.entered);

const idOf = ({ itemId }: TWaitingActions) => itemId;

const choiceOf = (actions: readonly TCorrectiveAction[] = []) =>
  actions.flatMap(({ actionId, selected }) => (selected ? [actionId] : [])).join();

const areHeld = ({ correctiveActions }: TChecklistItem, { comment, actions }: TWaitingActions) =>
  choiceOf(correctiveActions?.actions) === choiceOf(actions) &&
  textOf(correctiveActions?.comment) === textOf(comment);

/** The routine as the back end has it; nothing where it has none, and null while that can't be known. */
function* lookUpSaga(address: TPendingAddress) {
  try {
    return yield* call(findHeldSaga, address);
  } catch {
    return null;
  }
}

/**
 * Where nobody has looked since an answer was entered, it takes the place of what somebody else has given on
 * another device, before it or after. Its author hears of that, and can put it right.
 */
function* tellCoveredSaga(
  address: TPendingAddress,
  record: TPendingChecklist,
  held: THistoryChecklist,
) {
  // What was submitted yields instead.
  if (isSubmitted(record) || held.submitTimestamp) return;
  const { items, seen = {}, name = held.name } = record;
  const covered = itemsOf(held).filter((item) => {
    const own = items.find(({ id }) => id === item.id);
    if (!own?.before || seen[item.id]) return false;
    const isKnown = [{}, own, ...own.before].some((one) => isAlike(item, one, ['answer']));
    return !isKnown && (own.entered ?? everything).includes('answer');
  });
  if (covered.length === 0) return;
  const answers = Object.fromEntries(covered.map((item) => [item.id, pickAnswer(item)]));
  yield* put(noteSeenAnswers({ ...address, seen: answers }));
  const reason = translate('mobile.checklists.covered.reason', { questions: listNames(covered) });
  const title = translate('mobile.checklists.covered.title', { name });
  yield* call(handleError, new ResponseError(reason), { title });
}

/**
 * What waits may be out of date: questions that have been answered otherwise since keep the newer answer.
 * The back end doesn't say when it got one, but it wasn't there yet when the question was last looked at.
 */
export function* dropReplacedSaga(address: TPendingAddress) {
  const earlier = yield* select(selectPendingChecklist, address);
  if (!earlier) return;
  const isOutOfDate = earlier.actions || earlier.seen;
  if (!isOutOfDate && (isSubmitted(earlier) || earlier.items.length === 0)) return;
  const look = isOutOfDate ? findHeldSaga : lookUpSaga;
  const held = (yield* look(address)) ?? undefined;
  if (held) yield* call(tellCoveredSaga, address, earlier, held);
  const questions = held ? itemsOf(held) : [];
  const record = yield* select(selectPendingChecklist, address);
  const { items = [], actions = {}, seen = {}, name } = record ?? {};
  const replaced = items.flatMap((answer): TReplaced[] => {
    const { id, before = [], entered = everything } = answer;
    const item = questions.find((question) => question.id === id);
    const last = seen[id];
    // What has been entered since the question was asked for is newer.
    if (!item || !last || !earlier.items.includes(answer)) return [];
    const known = [...before, last, answer];
    const isReplaced = (entry: TEntry) => known.every((one) => !isAlike(item, one, [entry]));
    const left = entered.filter(isReplaced);
    return left.length > 0 ? [{ id, entered: left }] : [];
  });
  // Corrective actions say nothing of another answer than theirs.
  for (const one of Object.values(actions)) {
    const { itemId: id, value } = one;
    const item = questions.find((question) => question.id === id);
    const isAnswered = !items.some((answer) => answer.id === id) && earlier.actions?.[id] === one;
    if (item && isAnswered && textOf(item.value) !== textOf(value)) {
      replaced.push({ id, entered: ['actions'] });
    }
  }
  if (replaced.length === 0) return;
  const left = yield* call(yieldSaga, address, held, replaced);
  const reason = new ResponseError(
    translate('mobile.checklists.replaced.reason', { questions: listNames(left) }),
  );
  yield* tellSaga('answers', name ?? held?.name, reason);
}

/**
 * Tells of what was refused for good, and doesn't wait any more. What stands on the record was taken
 * before, and only the news of that got lost.
 */
export function* tellRefusedSaga(address: TPendingAddress, refusal: TRefusal) {
  const { answers, actions, error, isSubmission } = refusal;
  const held = yield* call(lookUpSaga, address);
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
  const isClosed = held === undefined || Boolean(held?.submitTimestamp);
  if (isClosed || !held) yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  if (lostIds.length === 0) return;
  const name = refusal.name ?? held?.name;
  const reason = isClosed ? error : yield* describeRefusedSaga(address, lostIds, error);
  yield* tellSaga(isSubmission ? 'submission' : 'answers', name, reason);
}
