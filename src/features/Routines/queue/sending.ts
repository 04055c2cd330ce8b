import { call, delay, put, select } from 'typed-redux-saga';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isAnswered, isAtFault, isGivenUp, isServerFault } from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { EProblem, isOfEndedSession, ResponseError } from '@/network/responseError';
import { begin, inTurn, isGoingOn, whenOver } from '@/network/turns';
import { crashReporter } from '@/platform/crashReporter';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { now } from '@/utils/clock';
import { createUuid } from '@/utils/random';
import { SEC_IN_MS } from '@/utils/time';
import {
  clearCorrectiveAction,
  putChecklistItem,
  putChecklistItemsOffline,
  putCorrectiveAction,
} from '../answers/api';
import { findHeldSaga, itemsOf, LATE, reviewSnoozesSaga } from '../lists/refresh';
import { readPhoto } from '../photos/photoFile';
import type { TChecklist } from '../questions/types';
import { patchSubmitChecklistV1 } from '../submissions/api';
import { doubtChecklist, settlePendingChecklist } from './actions';
import { isOfThisMoment, toBodiesSaga, toSubmissionBody } from './bodies';
import { goOnSaga, isHopelessSaga, notingFaults } from './faults';
import { isSubmitted } from './filing';
import {
  areFollowUpsAskedSaga,
  beginIncidentsSaga,
  findWaitingParentsSaga,
  keepAskedSaga,
} from './incidents';
import { sendPhotosSaga, tellUnreadableSaga } from './photos';
import {
  dropReplacedSaga,
  isToCloseSaga,
  lookUpSaga,
  reviewSubmissionSaga,
  type THeld,
  type TRefusal,
  tellRefusedSaga,
} from './refusals';
import { selectPendingChecklist } from './selectors';
import type { TPendingAddress, TPendingChecklist, TWaitingActions, TWaitingAnswer } from './types';

type TPlace = Pick<TPendingAddress, 'storeId' | 'checklistId'>;

/** Names the turn in which a routine, or one of its questions, is changed. Its photos have one of their own. */
export const turnOf = ({ storeId, checklistId }: TPlace, part?: number | 'photos') => ({
  key: `routine/${storeId}/${checklistId}`,
  part,
});

const noRefusal = (): TRefusal => ({ answers: [], actions: [] });

/** What has come of sending a routine so far. */
type TSending = TRefusal & {
  /** At what the back end has failed, see `goOnSaga`. */
  faults: unknown[];
};

/** What waits of one question. */
const partsOf = ({ items, actions }: Partial<TPendingChecklist> = {}, itemId: number) => ({
  answers: items?.filter(({ id }) => id === itemId) ?? [],
  actions: Object.values(actions ?? {}).filter((one) => one.itemId === itemId),
});

/**
 * Clears the corrective actions that later answers have withdrawn, of one question or of all, as far as the
 * back end is able to. Tells whether none are left. Others may have been found by then.
 */
function* clearWithdrawnActionsSaga(
  address: TPendingAddress,
  faults: unknown[],
  ofItemId?: number,
  found: Record<string, number> = {},
) {
  const { checklistId } = address;
  let areCleared = true;
  const { withdrawnActions } = (yield* select(selectPendingChecklist, address)) ?? {};
  for (const [key, correctiveActionId] of Object.entries({ ...found, ...withdrawnActions })) {
    const checklistItemId = Number(key);
    if (checklistItemId !== (ofItemId ?? checklistItemId)) continue;
    try {
      yield* inNameOf(address.userId, () =>
        clearCorrectiveAction({ checklistId, checklistItemId, correctiveActionId }),
      );
    } catch (error) {
      crashReporter.addBreadcrumb({
        category: 'API',
        message: 'Unable to clear corrective action',
        data: { ...address, checklistItemId, responseError: error },
        level: 'debug',
      });
      if (!isAnswered(error)) throw error;
      // What can't be cleared later either must not hold up the answers.
      if (!isAtFault(error) && !(yield* call(isHopelessSaga, address, error))) {
        areCleared = false;
        if (isServerFault(error)) faults.push(error);
        continue;
      }
    }
    yield* put(settlePendingChecklist({ ...address, clearedActions: [checklistItemId] }));
  }
  return areCleared;
}

/** Whoever has waited longer for their turn, such as on a device that slept, may have missed a colleague's answer. */
const LONG_WAIT = 30 * SEC_IN_MS;

/**
 * Sends what waits of one question, in its turn: the answer, then what was done about it. Gives what is
 * refused for good.
 */
function* sendQuestionSaga(
  address: TPendingAddress,
  itemId: number,
  filedAt = now(),
): Generator<unknown, TRefusal> {
  const { checklistId, userId } = address;
  try {
    yield* call(clearWithdrawnActionsSaga, address, [], itemId);
  } catch {
    // They stay withdrawn, and are cleared with the next sending. The answer doesn't wait for that.
  }
  const record = yield* select(selectPendingChecklist, address);
  let { answers, actions } = partsOf(record, itemId);
  // A colleague may have written something since the routine was opened.
  const hasWaited = Math.abs(now() - filedAt) > LONG_WAIT;
  const isToYield = answers.some(
    ({ entered, isUnasked }) => hasWaited || isUnasked || entered?.includes('comment'),
  );
  if (record && (isToYield || (yield* call(areFollowUpsAskedSaga, address, answers)))) {
    const looked = yield* call(lookUpSaga, address, true);
    const held = yield* call(beginIncidentsSaga, address, looked, itemId);
    if (isToYield) yield* call(dropReplacedSaga, address, record, held, itemId);
    yield* call(keepAskedSaga, address, held);
    answers = partsOf(yield* select(selectPendingChecklist, address), itemId).answers;
  }
  try {
    for (const body of yield* call(toBodiesSaga, address, answers)) {
      yield* inNameOf(userId, () => putChecklistItem(checklistId, body));
    }
    if (answers.length > 0) yield* put(settlePendingChecklist({ ...address, items: answers }));
    answers = [];
    // A later answer may have withdrawn them meanwhile.
    actions = partsOf(yield* select(selectPendingChecklist, address), itemId).actions;
    for (const { recordId, comment, imageUrl, actions: chosen } of actions) {
      const place = { checklistId, checklistItemId: itemId, correctiveActionId: recordId };
      const photo = yield* call(readPhoto, imageUrl);
      const body = { comment, actions: chosen, base64image: photo ?? '' };
      yield* inNameOf(userId, () => putCorrectiveAction(place, body));
      yield* put(settlePendingChecklist({ ...address, actions }));
      if (imageUrl && !photo) yield* tellUnreadableSaga(address, record?.name);
    }
    return noRefusal();
  } catch (error) {
    // It may still arrive, and must not come after what is entered next.
    if (isGivenUp(error)) yield* delay(LATE);
    // Who has left hears of it once they are back.
    if (!isAtFault(error) || isOfEndedSession(error)) throw error;
    return { answers, actions, error };
  }
}

/** The refused corrective actions, and those that wait for a refused answer: without it they say nothing. */
function* findRefusedActionsSaga(address: TPendingAddress, { answers, actions }: TRefusal) {
  const { items = [], actions: waiting = {} } =
    (yield* select(selectPendingChecklist, address)) ?? {};
  // Those of a later answer wait for that.
  const refused = answers.filter((answer) => items.includes(answer));
  const isOfRefused = ({ itemId }: TWaitingActions) => refused.some(({ id }) => id === itemId);
  return [...new Set([...actions, ...Object.values(waiting).filter(isOfRefused)])];
}

/**
 * Sends what was just filed of a question, as it stands when its turn comes. Gives why it isn't saved, if it
 * isn't: for somebody who waits for it, a refusal is a failure like others.
 */
export function* sendAnswerSaga(address: TPendingAddress, itemId: number) {
  const filedAt = now();
  const parents = yield* call(findWaitingParentsSaga, address, itemId);
  const areParentsOver = Promise.all(parents.map((id) => whenOver(turnOf(address, id))));
  let isTooEarly = false;
  try {
    const error = yield* inTurn(turnOf(address, itemId), function* () {
      yield* call(() => areParentsOver);
      isTooEarly = (yield* call(findWaitingParentsSaga, address, itemId)).length > 0;
      if (isTooEarly) return undefined;
      const refusal = yield* sendQuestionSaga(address, itemId, filedAt);
      const { answers: items, error } = refusal;
      if (error) {
        const actions = yield* call(findRefusedActionsSaga, address, refusal);
        yield* put(settlePendingChecklist({ ...address, items, actions, isRefused: true }));
      }
      return error;
    });
    return isTooEarly ? yield* syncPendingItem(address) : error;
  } catch (error) {
    return error;
  }
}

/**
 * Lets go of what was refused, and of what was done about it, which is told once all has been tried. A
 * routine that lacks one of its answers isn't submitted.
 */
function* refuseSaga(address: TPendingAddress, all: TRefusal, refusal: TRefusal) {
  const { answers: items, error } = refusal;
  const record = yield* select(selectPendingChecklist, address);
  const actions = yield* call(findRefusedActionsSaga, address, refusal);
  all.name ??= record?.name;
  all.answers.push(...items);
  all.actions.push(...actions);
  all.error ??= error;
  yield* put(settlePendingChecklist({ ...address, items, actions, isRefused: true }));
  if (items.length === 0 || !isSubmitted(record)) return;
  all.isSubmission = true;
  yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  yield* put(settlePendingChecklist({ ...address, isSubmission: true, isRefused: true }));
}

/**
 * Sends what waits of a question. Corrective actions don't keep a routine from being submitted for ever. An answer is
 * never given up.
 */
function* sendOrGiveUpSaga(address: TPendingAddress, itemId: number) {
  try {
    return yield* sendQuestionSaga(address, itemId);
  } catch (error) {
    const { answers, actions } = partsOf(yield* select(selectPendingChecklist, address), itemId);
    const isHopeless = yield* call(isHopelessSaga, address, error, actions[0]?.at);
    if (answers.length > 0 || !isHopeless) throw error;
    return { answers, actions, error };
  }
}

/** Sends the corrective actions that wait, each after its answer. */
function* sendActionsSaga(address: TPendingAddress, all: TSending, held: THeld) {
  const { actions = {} } = (yield* select(selectPendingChecklist, address)) ?? {};
  for (const { itemId } of Object.values(actions)) {
    const parents = yield* call(findWaitingParentsSaga, address, itemId, held);
    try {
      for (const id of [...parents, itemId]) {
        const refusal = yield* sendOrGiveUpSaga(address, id);
        if (refusal.error) yield* refuseSaga(address, all, refusal);
      }
    } catch (error) {
      yield* call(goOnSaga, address, all.faults, error);
    }
  }
}

/** Sends answers in one request. Gives why the back end won't have them, if it won't. */
function* trySaga(address: TPendingAddress, answers: readonly TWaitingAnswer[]) {
  try {
    const bodies = yield* call(toBodiesSaga, address, answers);
    yield* inNameOf(address.userId, () => putChecklistItemsOffline(address.checklistId, bodies));
    yield* put(settlePendingChecklist({ ...address, items: answers }));
    return undefined;
  } catch (error) {
    if (!isAtFault(error) || isOfEndedSession(error)) throw error;
    return error;
  }
}

/** Sends each of the answers by itself that failed together with others, and before it what has led to it. */
function* sendSuspectsSaga(address: TPendingAddress, all: TSending, looked: THeld) {
  const { items = [], suspects = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
  const order = new Set<number>();
  for (const id of suspects.filter((itemId) => items.some((item) => item.id === itemId))) {
    const parents = yield* call(findWaitingParentsSaga, address, id, looked);
    for (const one of [...parents, id]) order.add(one);
  }
  for (const itemId of order) {
    const [answer] = partsOf(yield* select(selectPendingChecklist, address), itemId).answers;
    if (!answer || (yield* call(findWaitingParentsSaga, address, itemId, looked)).length > 0)
      continue;
    try {
      const error = yield* trySaga(address, [answer]);
      if (!error) continue;
      yield* refuseSaga(address, all, { answers: [answer], actions: [], error });
      if (!items.some(({ isUnasked }) => isUnasked)) continue;
      // What was said of an incident stands as long as that does, and its end may just have been refused.
      yield* call(keepAskedSaga, address, yield* call(lookUpSaga, address, true));
    } catch (error) {
      yield* call(goOnSaga, address, all.faults, error);
      // The next time begins with the others: several such answers would keep them back for ever.
      yield* put(settlePendingChecklist({ ...address, suspects: [answer] }));
    }
  }
}

/**
 * Sends answers together or, when there is something wrong with them, one by one: a bad one must not
 * keep the others from the back end.
 */
function* sendAnswersSaga(address: TPendingAddress, all: TSending, looked: THeld) {
  // What they have led to comes after them.
  yield* sendSuspectsSaga(address, all, looked);
  const { items = [], suspects = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
  const answers: TWaitingAnswer[] = [];
  for (const answer of items.filter(({ id }) => !suspects.includes(id))) {
    const isTooEarly =
      suspects.length > 0 &&
      (yield* call(findWaitingParentsSaga, address, answer.id, looked)).some((id) =>
        suspects.includes(id),
      );
    if (!isTooEarly) answers.push(answer);
  }
  if (answers.length === 0) return;
  let error: unknown;
  try {
    error = yield* trySaga(address, answers);
    if (!error) return;
  } catch (fault) {
    yield* call(goOnSaga, address, all.faults, fault);
  }
  yield* put(settlePendingChecklist({ ...address, suspects: answers }));
  if (error) {
    const held = answers.length > 1 && (yield* call(findHeldSaga, address));
    // Where the routine itself is gone or closed, none of them fares better alone.
    const isHopeless = !held || held.submitTimestamp;
    if (isHopeless) yield* refuseSaga(address, all, { answers, actions: [], error });
  }
  yield* sendSuspectsSaga(address, all, looked);
}

/** Sends a submission with the answers that still wait. */
function* sendSubmissionSaga(address: TPendingAddress, isPressed: boolean) {
  const record = yield* select(selectPendingChecklist, address);
  if (!isSubmitted(record) || !record) return;
  const { items } = record;
  try {
    const bodies = yield* call(toBodiesSaga, address, items);
    const body = toSubmissionBody(record, bodies, isPressed);
    yield* inNameOf(address.userId, () => patchSubmitChecklistV1(address.checklistId, body));
  } catch (error) {
    if (!isAtFault(error) || isOfEndedSession(error)) throw error;
    yield* call(reviewSubmissionSaga, address, record, error);
    return;
  }
  // A form for which there is need again is back in the lists by now. Who waits for this is led to them.
  if (!isPressed && (yield* select(selectAssignedStoreId)) === address.storeId) {
    yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  }
  yield* put(settlePendingChecklist({ ...address, items, isSubmission: true }));
}

/**
 * Corrective actions that stand beside an answer in range, by question: whoever has corrected it didn't know
 * of them, and couldn't withdraw them.
 */
const findNeedlessActions = (held: TChecklist): Record<string, number> =>
  Object.fromEntries(
    itemsOf(held).flatMap(({ id, outOfRange, correctiveActions }) =>
      outOfRange === false && correctiveActions?.actions?.some(({ selected }) => selected)
        ? [[id, correctiveActions.id]]
        : [],
    ),
  );

/** Sends all but the submission. */
const sendPartsSaga = (address: TPendingAddress, all: TSending, held: THeld) =>
  notingFaults(address, function* () {
    yield* call(sendAnswersSaga, address, all, held);
    yield* call(sendActionsSaga, address, all, held);
    yield* call(sendPhotosSaga, address, all.faults);
    if (all.faults.length > 0) throw all.faults[0];
  });

function* sendRoutineSaga(address: TPendingAddress, all: TSending, isPressed: boolean) {
  const earlier = yield* select(selectPendingChecklist, address);
  if (!earlier) return;
  const isWaiting = earlier.items.length > 0 || earlier.actions !== undefined;
  let held: THeld;
  if (isWaiting || isSubmitted(earlier)) {
    // Who submits right now has just seen the answers.
    const isSeen = isPressed && isOfThisMoment(earlier);
    const looked = yield* call(lookUpSaga, address, isWaiting || !isSeen);
    yield* notingFaults(address, function* () {
      held = yield* call(beginIncidentsSaga, address, looked);
    });
    const isToClose = yield* call(isToCloseSaga, address, held);
    yield* call(dropReplacedSaga, address, earlier, held);
    yield* call(keepAskedSaga, address, held);
    const needless = isToClose && held ? findNeedlessActions(held) : {};
    const areCleared = yield* call(
      clearWithdrawnActionsSaga,
      address,
      all.faults,
      undefined,
      needless,
    );
    if (isToClose && areCleared) {
      if (held) yield* reviewSnoozesSaga([held], address.storeId, address.userId);
      // The submission closes the routine: actions and photos have to be there before. Readings don't wait for those.
      const record = yield* select(selectPendingChecklist, address);
      const isFailing = record?.failingSince && !held?.submitTimestamp;
      const isHeldUp = record?.actions || record?.photos?.length || record?.suspects?.length;
      if (isHeldUp || isFailing) yield* call(sendPartsSaga, address, all, held);
      const { photos = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
      if (photos.length === 0) {
        yield* notingFaults(address, () => sendSubmissionSaga(address, isPressed));
      }
    }
  } else yield* call(clearWithdrawnActionsSaga, address, all.faults);
  yield* call(sendPartsSaga, address, all, held);
  const { failingSince } = (yield* select(selectPendingChecklist, address)) ?? {};
  if (failingSince) yield* put(settlePendingChecklist({ ...address, failingSince: null }));
}

/**
 * Sends all that waits of one routine. What the back end won't have is told and let go of; what fails for
 * another reason stays. Gives that reason, for somebody who has just pressed "Submit" and waits for this.
 */
export function* syncPendingItem(address: TPendingAddress, isPressed = false) {
  try {
    yield* inTurn(turnOf(address), function* () {
      const all: TSending = { ...noRefusal(), faults: [] };
      try {
        yield* call(sendRoutineSaga, address, all, isPressed);
      } finally {
        if (all.error) yield* call(tellRefusedSaga, address, all);
      }
    });
    return undefined;
  } catch (error) {
    // It all stays for the next time.
    if (!(error instanceof ResponseError)) crashReporter.captureException(error, { ...address });
    return error;
  }
}

const changeOf = (doubt: string) => ({ key: 'routines/now', part: doubt });
/** Whether the change is on its way right now. */
export const isUnderWay = (doubt: string) => isGoingOn(changeOf(doubt));

/**
 * Sends a change that doesn't wait in the queue: it is saved now or not at all. Until the answer is
 * there, the routine is marked, so that its record is asked for again should the answer never come.
 */
export function* sendNowSaga<Answer>(address: TPendingAddress, request: () => Promise<Answer>) {
  if (!(yield* select(selectIsNetworkConnected))) {
    throw new ResponseError(undefined, 0, EProblem.NETWORK_ERROR);
  }
  const doubt = createUuid();
  const end = begin(changeOf(doubt));
  try {
    yield* put(doubtChecklist({ ...address, doubt }));
    yield* call(storeNow, EReducerBasename.Checklists);
    const answer = yield* inNameOf(address.userId, request);
    yield* put(settlePendingChecklist({ ...address, doubts: [doubt] }));
    return answer;
  } catch (error) {
    if (isAtFault(error)) yield* put(settlePendingChecklist({ ...address, doubts: [doubt] }));
    throw error;
  } finally {
    end();
  }
}
