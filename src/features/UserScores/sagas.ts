/*
 * Connects the score requests with their API calls, each of which gets the whole meta of its
 * action. Headers and period scores are handled by onLatestOfEach, so cards for different people
 * or periods can load side by side.
 */
import { loadTask } from '@/network/requestTask';
import { onLatest, onLatestOfEach } from '@/state/tasks';
import { userDateScoreFetch, userScoreFetch, userScoreHeaderFetch } from './actions';
import { getUserDateScore, getUserScore, getUserScoreHeader } from './api';

const loadHeader = loadTask(userScoreHeaderFetch, ({ meta }) => getUserScoreHeader(meta));
const loadScore = loadTask(userScoreFetch, ({ meta }) => getUserScore(meta));
const loadDateScore = loadTask(userDateScoreFetch, ({ meta }) => getUserDateScore(meta));

export function* userScoresSaga() {
  yield onLatestOfEach(userScoreHeaderFetch.request, loadHeader);
  yield onLatestOfEach(userScoreFetch.request, loadScore);
  // The day that was chosen last is meant.
  yield onLatest(userDateScoreFetch.request, loadDateScore);
}
