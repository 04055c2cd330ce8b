import { call } from 'typed-redux-saga';
import { now } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import type { TItemAnswerBody } from '../answers/types';
import { refreshItemsSaga } from '../lists/refresh';
import { CHECKLIST_STATUS_COMPLETED } from '../questions/constants';
import type { TSubmissionBody } from '../submissions/types';
import type { TPendingAddress, TPendingChecklist, TWaitingAnswer } from './types';

const carriesAnswer = ({ entered }: TWaitingAnswer) => entered && !entered.includes('answer');
const carriesComment = ({ entered }: TWaitingAnswer) => entered && !entered.includes('comment');

/**
 * The bodies to send. What they carry beside the user's own entries is asked for anew: another device
 * may have corrected it since this one had its list.
 */
export function* toBodiesSaga(place: TPendingAddress, answers: readonly TWaitingAnswer[]) {
  const stale = answers.filter(
    (answer) => carriesAnswer(answer) || (carriesComment(answer) && answer.comment),
  );
  const isStale = (itemId: number) => stale.some(({ id }) => id === itemId);
  const known = stale.length > 0 ? yield* call(refreshItemsSaga, place, isStale) : [];
  return answers.map((answer): TItemAnswerBody => {
    const { entered, before, isUnasked, ...body } = answer;
    const { value, notAvailable, inputSource, comment } =
      known.find(({ id }) => id === answer.id) ?? answer;
    return {
      ...body,
      ...(carriesAnswer(answer) && { value, notAvailable, inputSource: inputSource ?? undefined }),
      // None is left out: one that was added a moment ago stays.
      ...(carriesComment(answer) && { comment: comment || undefined }),
    };
  });
}

/** Whether the routine was submitted just now: a device may have slept since, or found its place late. */
export const isOfThisMoment = ({ submitTimestamp }: Pick<TPendingChecklist, 'submitTimestamp'>) =>
  now() - Date.parse(submitTimestamp ?? '') < MIN_IN_MS;

/**
 * A submission as it goes out. The back end's own clock tells best when the button was pressed, as long as that is
 * this very moment. What has waited says so itself.
 */
export function toSubmissionBody(
  record: TPendingChecklist,
  items: readonly TItemAnswerBody[],
  isPressed: boolean,
): TSubmissionBody {
  const status = CHECKLIST_STATUS_COMPLETED;
  const { submitTimestamp, location } = record;
  return isPressed && isOfThisMoment(record)
    ? { status, location, ...(items.length > 0 && { items }) }
    : { items, status, submitTimestamp, ...(location && { location }) };
}
