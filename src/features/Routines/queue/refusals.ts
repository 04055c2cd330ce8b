import { call, put, select } from 'typed-redux-saga';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { translate } from '@/i18n/translate';
import { handleError } from '@/network/handleError';
import { ResponseError } from '@/network/responseError';
import { createUuid } from '@/utils/random';
import { EChecklistItemPropertyContentTypes as EContentTypes } from '../answers/constants';
import { receiveItems } from '../lists/actions';
import { findHeldSaga, itemsOf, withLocalChangesSaga } from '../lists/refresh';
import type { TAnswer, TChecklistItem, TCorrectiveAction } from '../questions/types';
import { doubtChecklist, settlePendingChecklist } from './actions';
import { everything } from './filing';
import { selectPendingChecklist } from './selectors';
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
};

/** What was told to be saved, and isn't, is told once. */
function* tellSaga(what: 'answers' | 'submission', name: string | undefined, error: unknown) {
  const title = translate(`mobile.checklists.refused.${what}`, { name });
  yield* call(handleError, error, { title });
}

/**
 * A submission was refused. The routine, which the user took for submitted, shows again, or goes when
 * somebody else has submitted it. Gives the answers that are still the user's work.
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
    return [];
  }
  yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  yield* put(settlePendingChecklist({ ...address, isSubmission: true }));
  const isClosed = Boolean(held?.submitTimestamp);
  if (held && isClosed) {
    yield* put(settlePendingChecklist({ ...address, items, actions, isRefused: true }));
    yield* put(receiveItems(itemsOf(held), address));
  }
  yield* tellSaga('submission', record.name ?? held?.name, error);
  return isClosed ? [] : items;
}

/** The back end may write a number in its own way. */
const textOf = (value: unknown) => {
  const text = String(value ?? '').trim();
  return text === '' || Number.isNaN(Number(text)) ? text : String(Number(text));
};

/** Whether two answers say the same, as far as the user has entered it. */
const isAlike = (one: TAnswer, other: TAnswer, entered: readonly TEntry[] = everything) =>
  (!entered.includes('answer') ||
    (textOf(one.value) === textOf(other.value) &&
      Boolean(one.notAvailable) === Boolean(other.notAvailable))) &&
  (!entered.includes('comment') || textOf(one.comment) === textOf(other.comment));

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

const choiceOf = (actions: readonly TCorrectiveAction[] = []) =>
  actions.flatMap(({ actionId, selected }) => (selected ? [actionId] : [])).join();

const areHeld = ({ correctiveActions }: TChecklistItem, { comment, actions }: TWaitingActions) =>
  choiceOf(correctiveActions?.actions) === choiceOf(actions) &&
  textOf(correctiveActions?.comment) === textOf(comment);

/**
 * What waits may be out of date: questions that have been answered otherwise since keep the newer answer.
 * The back end doesn't say when it got one, but it wasn't there yet when the question was last looked at.
 */
export function* dropReplacedSaga(address: TPendingAddress) {
  const earlier = yield* select(selectPendingChecklist, address);
  if (!earlier?.actions && !earlier?.seen) return;
  const held = yield* call(findHeldSaga, address);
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
  yield* put(settlePendingChecklist({ ...address, replaced, isRefused: true }));
  const shown = held ? yield* withLocalChangesSaga([held], address.storeId) : [];
  const isReplaced = ({ id }: TChecklistItem) => replaced.some((answer) => answer.id === id);
  yield* put(receiveItems(shown.flatMap(itemsOf).filter(isReplaced), address));
  const reason = new ResponseError(translate('mobile.checklists.replaced.reason'));
  yield* tellSaga('answers', name ?? held?.name, reason);
}

/**
 * Lets go of answers that were refused for good. Those that stand on the record were taken before, and
 * only the news of that got lost.
 */
export function* dropRefusedSaga(address: TPendingAddress, refusal: TRefusal) {
  const { answers, error } = refusal;
  const { name, actions: waiting = {} } = (yield* select(selectPendingChecklist, address)) ?? {};
  const held = yield* call(findHeldSaga, address);
  const items = held ? itemsOf(held) : [];
  const isLost = (answer: TWaitingAnswer) =>
    !items.some((item) => item.id === answer.id && isHeld(item, answer));
  const lost = answers.filter(isLost);
  const taken = answers.filter((answer) => !isLost(answer));
  // What was done about a refused answer goes with it.
  const isOfLost = ({ itemId }: TWaitingActions) => lost.some(({ id }) => id === itemId);
  const actions = new Set([...refusal.actions, ...Object.values(waiting).filter(isOfLost)]);
  const areLost = (one: TWaitingActions) =>
    !items.some((item) => item.id === one.itemId && areHeld(item, one));
  const lostActions = [...actions].filter(areLost);
  const takenActions = [...actions].filter((one) => !areLost(one));
  // Somebody else has submitted the routine: it has to go from the list.
  if (!held || held.submitTimestamp) {
    yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  }
  yield* put(settlePendingChecklist({ ...address, items: taken, actions: takenActions }));
  yield* put(
    settlePendingChecklist({ ...address, items: lost, actions: lostActions, isRefused: true }),
  );
  if (lost.length + lostActions.length > 0) yield* tellSaga('answers', name ?? held?.name, error);
}
