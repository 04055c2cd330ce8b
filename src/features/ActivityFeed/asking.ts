import { select } from 'typed-redux-saga';
import { selectStoreIdForOnlyMgrApp } from '@/auth/profile/selectors';
import { sinceSaved } from '@/network/requestTask';
import {
  commentRemoval,
  commentSubmission,
  likeRemoval,
  likeSubmission,
  postRemoval,
  voteSubmission,
} from './actions';

const OWN_CHANGES = [
  likeSubmission,
  likeRemoval,
  voteSubmission,
  commentSubmission,
  commentRemoval,
  postRemoval,
];

/** An answer from before the user's own change would take that back on the screen. */
export const asChanged = <Answer>(ask: () => Promise<Answer>) => sinceSaved(OWN_CHANGES, ask);

/**
 * Asks for what concerns the restaurant that a manager is in; others are asked for everywhere. Who has
 * gone to another one meanwhile gets that one's.
 */
export function* inStore<Answer>(ask: (storeId?: number) => Promise<Answer>) {
  for (;;) {
    const storeId = yield* select(selectStoreIdForOnlyMgrApp);
    const answer = yield* asChanged(() => ask(storeId ?? undefined));
    if ((yield* select(selectStoreIdForOnlyMgrApp)) === storeId) return answer;
  }
}
