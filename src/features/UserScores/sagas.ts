import { loadTask } from '@/network/requestTask';
import { onLatest } from '@/state/tasks';
import { userDateScoreFetch, userScoreFetch, userScoreHeaderFetch } from './actions';
import { getUserDateScore, getUserScore, getUserScoreHeader } from './api';

const loadHeader = loadTask(userScoreHeaderFetch, ({ meta }) => getUserScoreHeader(meta));
const loadScore = loadTask(userScoreFetch, ({ meta }) => getUserScore(meta));
const loadDateScore = loadTask(userDateScoreFetch, ({ meta }) => getUserDateScore(meta));

export function* userScoresSaga() {
  yield onLatest(userScoreHeaderFetch.request, loadHeader);
  yield onLatest(userScoreFetch.request, loadScore);
  yield onLatest(userDateScoreFetch.request, loadDateScore);
}
