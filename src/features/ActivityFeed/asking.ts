import { call, put, select } from 'typed-redux-saga';
import { selectStoreIdForOnlyMgrApp } from '@/auth/profile/selectors';
import { sinceSaved } from '@/network/requestTask';
import {
  commentRemoval,
  commentSubmission,
  likeRemoval,
  likeSubmission,
  postRemoval,
  voteSubmission,
  whitelistedDomainsFetch,
} from './actions';
import { getWhitelistedDomain } from './api';
import { selectWhitelistedDomains } from './selectors';
import { linksOf } from './text/links';
import type { TMarkedText } from './text/types';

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

/** Where the links of a text may lead. A text without any doesn't wait for that. */
export function* getDomains(written: TMarkedText) {
  const known = yield* select(selectWhitelistedDomains);
  if (known || linksOf(written, []).blocked.length === 0) return known ?? [];
  const domains = yield* call(getWhitelistedDomain);
  // From now on the composer names such a link by itself.
  yield* put(whitelistedDomainsFetch.success(domains));
  return domains;
}
