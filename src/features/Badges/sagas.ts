/*
 * Ties the three badge requests to the API calls that answer them. Ids and offset come from the
 * request's meta; only the list also looks into the state, to see how much to ask for.
 */
import { call, select } from 'typed-redux-saga';
import { loadTask } from '@/network/requestTask';
import { onLatestOfEach } from '@/state/tasks';
import { achievedBadgesFetch, badgeDetailsFetch, badgesFetch } from './actions';
import { getAchievedBadgeRecords, getBadgeRecordDetails, getCurrentBadgeRecords } from './api';
import { CURRENT_BADGES_PAGE_SIZE } from './constants';
import { selectBadges } from './selectors';

const loadBadges = loadTask(badgesFetch, function* ask({ meta: { offset, userId } }) {
  // Who has scrolled down stays there when the list comes anew.
  const known = offset > 0 ? 0 : ((yield* select(selectBadges, userId))?.nextOffset ?? 0);
  // With a page size of 20 and a nextOffset of 60, a request from offset 0 asks for 60 at once.
  // From offset 20 known is 0, so one plain page is asked for.
  const pageSize = Math.max(known, CURRENT_BADGES_PAGE_SIZE);
  return yield* call(getCurrentBadgeRecords, { userId, pageSize, offset });
});

const loadAchieved = loadTask(achievedBadgesFetch, ({ meta }) =>
  getAchievedBadgeRecords(meta.userId),
);

const loadDetails = loadTask(badgeDetailsFetch, ({ meta }) =>
  getBadgeRecordDetails(meta.badgeId, meta.userId),
);

export function* badgesSaga() {
  yield onLatestOfEach(badgesFetch.request, loadBadges);
  yield onLatestOfEach(achievedBadgesFetch.request, loadAchieved);
  yield onLatestOfEach(badgeDetailsFetch.request, loadDetails);
}
