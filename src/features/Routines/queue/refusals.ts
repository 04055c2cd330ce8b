import { call, put, select } from 'typed-redux-saga';
import type { THistoryChecklist } from '@/features/RoutineHistory/types';
import { translate } from '@/i18n/translate';
import { handleError } from '@/network/handleError';
import { createUuid } from '@/utils/random';
import { EChecklistItemPropertyContentTypes as EContentTypes } from '../answers/constants';
import { findHeldSaga } from '../lists/refresh';
import { getAllItemsFromSection } from '../questions/rules';
import type { TChecklistItem } from '../questions/types';
import { doubtChecklist, settlePendingChecklist } from './actions';
import { selectPendingChecklist } from './selectors';
import type { TPendingAddress, TPendingChecklist, TWaitingAnswer } from './types';

/** Answers that the back end won't have, now or later, and why. */
export type TRefusal = { answers: TWaitingAnswer[]; error?: unknown };

/** What was told to be saved, and isn't, is told once. */
const tellSaga = (what: 'answers' | 'submission', name: string | undefined, error: unknown) =>
  call(handleError, error, {
    title: translate(`mobile.checklists.refused.${what}`, { name }),
  });

/** Whether it was taken before, and only the news of that got lost. */
const isSameSubmission = (
  { submitTimestamp, submittedBy }: Partial<THistoryChecklist>,
  record: TPendingChecklist,
) =>
  Boolean(submitTimestamp) &&
  (submittedBy === record.lead ||
    Date.parse(submitTimestamp ?? '') === Date.parse(record.submitTimestamp ?? ''));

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
  const held = yield* call(findHeldSaga, record.id);
  if (held && isSameSubmission(held, record)) {
    yield* put(settlePendingChecklist({ ...address, items, isSubmission: true }));
    return [];
  }
  const isClosed = Boolean(held?.submitTimestamp);
  yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  yield* put(
    settlePendingChecklist({ ...address, items: isClosed ? items : [], isSubmission: true }),
  );
  yield* tellSaga('submission', record.name ?? held?.name, error);
  return isClosed ? [] : items;
}

const textOf = (value: unknown) => String(value ?? '');

const isHeld = (
  { value, notAvailable, comment }: TChecklistItem,
  { contentType, ...answer }: TWaitingAnswer,
) =>
  !contentType.includes(EContentTypes.PHOTO) &&
  textOf(value) === textOf(answer.value) &&
  textOf(comment) === textOf(answer.comment) &&
  Boolean(notAvailable) === Boolean(answer.notAvailable);

/**
 * Lets go of answers that were refused for good. Those that stand on the record were taken before, and
 * only the news of that got lost.
 */
export function* dropRefusedSaga(address: TPendingAddress, { answers, error }: TRefusal) {
  const { name } = (yield* select(selectPendingChecklist, address)) ?? {};
  const held = yield* call(findHeldSaga, address.checklistId);
  const items = held?.sections?.flatMap((section) => getAllItemsFromSection(section)) ?? [];
  const isLost = (answer: TWaitingAnswer) =>
    !items.some((item) => item.id === answer.id && isHeld(item, answer));
  const lost = answers.filter(isLost);
  const taken = answers.filter((answer) => !isLost(answer));
  // Somebody else has submitted the routine: it has to go from the list.
  if (!held || held.submitTimestamp) {
    yield* put(doubtChecklist({ ...address, doubt: createUuid() }));
  }
  yield* put(settlePendingChecklist({ ...address, items: taken }));
  yield* put(settlePendingChecklist({ ...address, items: lost, isRefused: true }));
  if (lost.length > 0) yield* tellSaga('answers', name ?? held?.name, error);
}
