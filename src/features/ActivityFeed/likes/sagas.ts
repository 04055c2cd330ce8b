/*
 * Turns presses of a heart into as few requests as it can. The first choice for a post starts a
 * follower, which waits until a second has passed without another press or the app's state
 * changes, and then sends what the post doesn't say yet. After a success it looks for a newer
 * choice; however it ends, the choice is dropped from the state.
 */
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { appStateChanged } from '@/state/actions';
import { onEvery } from '@/state/tasks';
import { likeRemoval, likeSubmission } from '../actions';
import { chooseLike, likeSettled } from './actions';
import { selectUnsentLike } from './selectors';

const TIME_TO_THINK = 1000;

export function* feedLikesSaga() {
  /** Posts whose hearts are being followed: one press after the other, and one request at a time. */
  const followed = new Set<string>();

  function* followHeart({ meta }: ReturnType<typeof chooseLike>) {
    const { postId } = meta;
    // The follower that is already running takes this press itself.
    if (followed.has(postId)) return;
    followed.add(postId);

    const isAbout = (type: string) => (action: { type: string; meta?: { postId?: string } }) =>
      action.type === type && action.meta?.postId === postId;

    function* send() {
      for (;;) {
        const { again } = yield* race({
          again: take(isAbout(chooseLike.type)),
          thought: delay(TIME_TO_THINK),
          // Nothing may run any more in a moment.
          away: take(appStateChanged),
        });
        if (again) continue;

        // Read only now: a like taken back within the second leaves nothing to send.
        const isLiked = yield* select(selectUnsentLike, postId);
        if (isLiked === undefined) return;
        const { request, success, fail } = isLiked ? likeSubmission : likeRemoval;
        yield* put(request(undefined, meta));
        const { failed } = yield* race({
          arrived: take(isAbout(success.type)),
          failed: take(isAbout(fail.type)),
        });
        if (failed || (yield* select(selectUnsentLike, postId)) === undefined) return;
      }
    }

    yield* race({ sent: call(send), isOver: take(cleanUserSessionData) });
    followed.delete(postId);
    yield* put(likeSettled(postId));
  }

  yield onEvery(chooseLike, followHeart);
}
