import { call, put, select } from 'typed-redux-saga';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isAtFault, isRefusal, isUnanswered } from '@/network/failures';
import { EProblem, ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { crashReporter } from '@/platform/crashReporter';
import { storeNow } from '@/state/storedState';
import { createUuid } from '@/utils/random';
import { clearCorrectiveAction, putChecklistItem, putChecklistItemsOffline } from '../answers/api';
import type { TItemAnswerBody } from '../answers/types';
import { CHECKLIST_STATUS_COMPLETED } from '../questions/constants';
import { patchSubmitChecklistV1 } from '../submissions/api';
import { doubtChecklist, settlePendingChecklist } from './actions';
import { isSubmitted } from './filing';
import { selectPendingChecklist } from './selectors';
import type { TPendingAddress } from './types';

type TPlace = Pick<TPendingAddress, 'storeId' | 'checklistId'>;

/** What changes of a routine, or of one of its questions, are ordered by. */
export const turnOf = ({ storeId, checklistId }: TPlace, itemId?: number) => ({
  key: `routine/${storeId}/${checklistId}`,
  part: itemId,
});

/** Clears the corrective actions that later answers have withdrawn: of one question, or of all. */
export function* clearWithdrawnActionsSaga(address: TPendingAddress, ofItemId?: number) {
  const { checklistId } = address;
  const { withdrawnActions = {} } = (yield* select(selectPendingChecklist, address)) ?? {};
  for (const [key, correctiveActionId] of Object.entries(withdrawnActions)) {
    const checklistItemId = Number(key);
    if (checklistItemId !== (ofItemId ?? checklistItemId)) continue;
    try {
      yield* call(clearCorrectiveAction, { checklistId, checklistItemId, correctiveActionId });
    } catch (error) {
      crashReporter.addBreadcrumb({
        category: 'API',
        message: 'Unable to clear corrective action',
        data: { ...address, checklistItemId, responseError: error },
        level: 'debug',
      });
      // What can't be cleared later either must not hold up the answers.
      if (!isAtFault(error)) throw error;
    }
    yield* put(settlePendingChecklist({ ...address, clearedActions: [checklistItemId] }));
  }
}

/** Sends what waits of one question; to be called in its turn. Fails as the request does. */
export function* sendWaitingAnswerSaga(address: TPendingAddress, itemId: number) {
  try {
    yield* call(clearWithdrawnActionsSaga, address, itemId);
  } catch {
    // They stay withdrawn, and are cleared with the next sending. The answer doesn't wait for that.
  }
  const record = yield* select(selectPendingChecklist, address);
  const answer = record?.items.find(({ id }) => id === itemId);
  if (!answer) return;
  try {
    yield* call(putChecklistItem, address.checklistId, answer);
  } catch (error) {
    if (isRefusal(error)) {
      yield* put(settlePendingChecklist({ ...address, items: [answer], isRefused: true }));
    }
    throw error;
  }
  yield* put(settlePendingChecklist({ ...address, items: [answer] }));
}

/** Sends an answer that was just filed, as it stands when its turn comes. Never fails. */
export function* sendAnswerSaga(address: TPendingAddress, itemId: number) {
  try {
    yield* inTurn(turnOf(address, itemId), () => sendWaitingAnswerSaga(address, itemId));
    return {};
  } catch (error) {
    return { error };
  }
}

/** One bad answer must not keep the others from the back end, nor be dropped with them. */
function* sendOneByOneSaga(address: TPendingAddress, items: readonly TItemAnswerBody[]) {
  for (const item of items) {
    try {
      yield* call(putChecklistItemsOffline, address.checklistId, [item]);
      yield* put(settlePendingChecklist({ ...address, items: [item] }));
    } catch (error) {
      if (!isAtFault(error)) return;
      if (isRefusal(error)) {
        yield* put(settlePendingChecklist({ ...address, items: [item], isRefused: true }));
      }
    }
  }
}

function* sendAnswersSaga(address: TPendingAddress, items: readonly TItemAnswerBody[]) {
  if (items.length === 0) return;
  try {
    yield* call(putChecklistItemsOffline, address.checklistId, items);
    yield* put(settlePendingChecklist({ ...address, items }));
  } catch (error) {
    if (!isAtFault(error)) return;
    if (items.length > 1) yield* call(sendOneByOneSaga, address, items);
    else if (isRefusal(error)) {
      yield* put(settlePendingChecklist({ ...address, items, isRefused: true }));
    }
  }
}

function* sendRoutineSaga(address: TPendingAddress) {
  yield* call(clearWithdrawnActionsSaga, address);
  const record = yield* select(selectPendingChecklist, address);
  if (!record) return;
  const { items, submitTimestamp } = record;
  if (!isSubmitted(record)) {
    yield* call(sendAnswersSaga, address, items);
    return;
  }
  try {
    const body = { items, status: CHECKLIST_STATUS_COMPLETED, submitTimestamp };
    yield* call(patchSubmitChecklistV1, address.checklistId, body);
    yield* put(settlePendingChecklist({ ...address, items, isSubmission: true }));
  } catch (error) {
    if (!isRefusal(error)) return;
    // Only the submission is refused so far: the answers are still the user's work. And the
    // routine, which the user took for submitted, has to show again.
    yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
    yield* put(settlePendingChecklist({ ...address, isSubmission: true }));
    yield* call(sendAnswersSaga, address, items);
  }
}

/** Sends all that waits of one routine. What fails for another reason than a refusal stays. */
export function* syncPendingItem(address: TPendingAddress) {
  try {
    yield* inTurn(turnOf(address), () => sendRoutineSaga(address));
  } catch {
    // It all stays for the next time.
  }
}

/** The changes that are on their way right now. */
const underWay = new Set<string>();
export const isUnderWay = (doubt: string) => underWay.has(doubt);

/**
 * Sends a change that doesn't wait in the queue: it is saved now or not at all. Until the answer is
 * there, the routine is marked, so that its record is asked for again should the answer never come.
 */
export function* sendNowSaga<Answer>(address: TPendingAddress, request: () => Promise<Answer>) {
  if (!(yield* select(selectIsNetworkConnected))) {
    throw new ResponseError(undefined, 0, EProblem.NETWORK_ERROR);
  }
  const doubt = createUuid();
  underWay.add(doubt);
  try {
    yield* put(doubtChecklist({ ...address, doubt }));
    yield* call(storeNow);
    const answer = yield* call(request);
    yield* put(settlePendingChecklist({ ...address, doubts: [doubt] }));
    return answer;
  } catch (error) {
    if (!isUnanswered(error)) yield* put(settlePendingChecklist({ ...address, doubts: [doubt] }));
    throw error;
  } finally {
    underWay.delete(doubt);
  }
}
