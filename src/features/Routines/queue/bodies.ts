import { call } from 'typed-redux-saga';
import type { TItemAnswerBody } from '../answers/types';
import { refreshItemsSaga } from '../lists/refresh';
import type { TPendingAddress, TWaitingAnswer } from './types';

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
    const { entered, before, ...body } = answer;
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
