import { call, delay, put, select } from 'typed-redux-saga';
import { isAtFault, isGivenUp } from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { isOfEndedSession } from '@/network/responseError';
import { clearCorrectiveAction, putChecklistItem } from '../answers/api';
import { withoutChoice } from '../answers/changes';
import { EChecklistItemPropertyContentTypes as EContentTypes } from '../answers/constants';
import { findItems } from '../lists/findItems';
import { itemsOf, LATE } from '../lists/refresh';
import { selectChecklistsState } from '../lists/selectors';
import { EStatusDependency } from '../questions/constants';
import { changeItems } from '../questions/received';
import { hasAnswer, isActive, updateStatusDependency } from '../questions/rules';
import type { TAnswer, TChecklistItem } from '../questions/types';
import { settlePendingChecklist } from './actions';
import { isHopelessSaga } from './faults';
import { everything, isAlike } from './filing';
import { showSaga, type THeld, titleOf } from './refusals';
import { selectPendingChecklist } from './selectors';
import { tellReplacedSaga } from './telling';
import type { TPendingAddress, TReplaced, TWaitingAnswer } from './types';

const leadsTo = (
  { dependency }: TChecklistItem,
  type: string | undefined,
  { value }: Pick<TAnswer, 'value'>,
) => updateStatusDependency(type, value, dependency?.expectedValue) === EStatusDependency.FULFILLED;

const isAnswer = ({ entered = [...everything] }: TWaitingAnswer) => entered.includes('answer');

/** The follow-ups of a routine. Older ones ask all their questions at any time: there, no answer begins an incident. */
function* findFollowUpsSaga({ storeId, checklistId }: TPendingAddress) {
  return findItems(
    yield* select(selectChecklistsState),
    (item, id, ownStoreId) => id === checklistId && ownStoreId === storeId && item.dependency,
  );
}

/** Whether one of the answers asks for follow-ups. */
export function* areFollowUpsAskedSaga(
  address: TPendingAddress,
  answers: readonly TWaitingAnswer[],
) {
  const isAsked = (item: TChecklistItem) =>
    answers.some(
      (own) =>
        own.id === item.dependency?.parentItemId && isAnswer(own) && leadsTo(item, own.type, own),
    );
  const followUps = yield* call(findFollowUpsSaga, address);
  return followUps.some(({ item, address: { stateKey } }) => stateKey && isAsked(item));
}

/**
 * The questions whose answers have led to this one and still wait, the first one first. They go out before it: what
 * is said of an incident would be taken for a word on an earlier one. A routine that isn't listed any more is known
 * from the back end alone.
 */
export function* findWaitingParentsSaga(address: TPendingAddress, itemId: number, held?: THeld) {
  const listed = (yield* call(findFollowUpsSaga, address)).map(({ item }) => item);
  const questions = listed.length === 0 && held ? itemsOf(held) : listed;
  const { items = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
  const parentOf = (id: number) =>
    questions.find((item) => item.id === id)?.dependency?.parentItemId;
  const parents: number[] = [];
  for (let id = parentOf(itemId); id !== undefined && !parents.includes(id); id = parentOf(id)) {
    parents.unshift(id);
  }
  return parents.filter((id) => items.some((own) => own.id === id && isAnswer(own)));
}

const isAmong = (answers: readonly TAnswer[] | undefined, item: TChecklistItem) =>
  answers?.some((one) => isAlike(one, item, ['answer'])) ?? false;

/**
 * The follow-ups that an answer asks anew, and that hold what was said of an earlier incident. That one is over on
 * record, or its end was entered here by somebody who saw what was said. Anything else may be newer, and stays.
 */
function findOutdated(
  questions: readonly TChecklistItem[],
  own: TWaitingAnswer,
  waiting: readonly TWaitingAnswer[],
) {
  const parent = questions.find(({ id }) => id === own.id);
  if (!parent || !isAnswer(own)) return [];
  const isEmptied = (item: TChecklistItem) =>
    waiting.some(
      ({ id, isUnasked, before }) => isUnasked && id === item.id && isAmong(before, item),
    );
  return questions.filter(
    (item) =>
      item.dependency?.parentItemId === own.id &&
      hasAnswer(item) &&
      leadsTo(item, own.type, own) &&
      ((!isActive(item) && !leadsTo(item, own.type, parent)) ||
        (isAmong(own.before, parent) && isEmptied(item))),
  );
}

const none = { value: null, notAvailable: false, inputSource: undefined };

function* emptySaga({ userId, checklistId }: TPendingAddress, item: TChecklistItem) {
  const { id, type, imageId, correctiveActions: record } = item;
  if (record?.actions?.some(({ selected }) => selected)) {
    const place = { checklistId, checklistItemId: id, correctiveActionId: record.id };
    yield* inNameOf(userId, () => clearCorrectiveAction(place));
  }
  const kind = { contentType: [EContentTypes.VALUE], id, type: type.name };
  const body = { ...kind, ...none, imageId, imageBase64: null };
  yield* inNameOf(userId, () => putChecklistItem(checklistId, body));
}

/**
 * Before an answer asks its follow-ups anew, takes away what was said of an earlier incident: of that, only a
 * colleague's device may know. Once the answer is there, whatever is said is of this one. Gives the routine as it is
 * then. It goes by what waits by now: more may have been entered while the back end was asked for the routine.
 */
export function* beginIncidentsSaga<Held extends THeld>(
  address: TPendingAddress,
  held: Held,
  ofItemId?: number,
) {
  if (!held || held.submitTimestamp) return held;
  const followUps = yield* call(findFollowUpsSaga, address);
  const isListed = followUps.some((one) => one.address.stateKey);
  const { isDynamic = isListed, items = [] } =
    (yield* select(selectPendingChecklist, address)) ?? {};
  if (!isDynamic) return held;
  const questions = itemsOf(held);
  const emptied: number[] = [];
  const answers = items.filter(({ id }) => id === (ofItemId ?? id));
  for (const item of answers.flatMap((own) => findOutdated(questions, own, items))) {
    try {
      yield* call(emptySaga, address, item);
      emptied.push(item.id);
    } catch (error) {
      // It may still arrive, and must not come after what is entered next.
      if (isGivenUp(error)) yield* delay(LATE);
      const isHopeless = yield* call(isHopelessSaga, address, error);
      if ((!isAtFault(error) && !isHopeless) || isOfEndedSession(error)) throw error;
    }
  }
  if (emptied.length === 0) return held;
  const sections = changeItems(held.sections, (items = []) =>
    items.map((item) =>
      emptied.includes(item.id)
        ? {
            ...item,
            ...none,
            outOfRange: false,
            correctiveActions: item.correctiveActions && withoutChoice(item.correctiveActions),
          }
        : item,
    ),
  );
  const current = { ...held, sections };
  yield* call(showSaga, address, current, emptied);
  return current;
}

/**
 * Keeps what stands at follow-ups that were emptied here because nothing asked for them any more, and that are asked
 * after all: by a colleague's answer, or by a later one of this device. Where an incident goes on whose end was
 * entered here, its author is told what of it never got there.
 */
export function* keepAskedSaga(address: TPendingAddress, held: THeld) {
  if (!held || held.submitTimestamp) return;
  const kept: number[] = [];
  const lost: { item: TChecklistItem; own: TAnswer }[] = [];
  for (const item of itemsOf(held)) {
    const { items = [] } = (yield* select(selectPendingChecklist, address)) ?? {};
    const emptied = items.find((own) => own.id === item.id && own.isUnasked && isAnswer(own));
    if (!emptied) continue;
    const parent = items.find((own) => own.id === item.dependency?.parentItemId && isAnswer(own));
    // What still stands there of an earlier incident goes before the next one is on record.
    const isOutdated = hasAnswer(item) && isAmong(emptied.before, item);
    const isAsked = parent ? leadsTo(item, parent.type, parent) && !isOutdated : isActive(item);
    if (!isAsked) continue;
    const replaced: TReplaced[] = [{ id: item.id, entered: ['answer'] }];
    yield* put(settlePendingChecklist({ ...address, replaced }));
    kept.push(item.id);
    // The first one was on record.
    const own = emptied.before?.slice(1).at(-1);
    if (!parent && own && hasAnswer(own) && !isAmong([own], item)) lost.push({ item, own });
  }
  if (kept.length > 0) yield* call(showSaga, address, held, kept);
  if (lost.length > 0) {
    yield* call(tellReplacedSaga, address, titleOf('answers', held.name), lost);
  }
}
