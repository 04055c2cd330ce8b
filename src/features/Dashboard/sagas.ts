import { loadTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { dashboardFetch, leaderboardFetch, scoreCardFetch, scoreCardMetricsFetch } from './actions';
import { getDashboard, getLeaderboard, getScoreCard, getScoreCardMetrics } from './api';

const loadDashboard = loadTask(dashboardFetch, ({ meta }) => getDashboard(meta.storeId));

const loadScoreCard = loadTask(scoreCardFetch, ({ meta }) =>
  getScoreCard(meta.storeId, meta.period),
);

const loadScoreCardMetrics = loadTask(scoreCardMetricsFetch, ({ meta }) =>
  getScoreCardMetrics(meta.storeId, meta.date, meta.period),
);

const loadLeaderboard = loadTask(leaderboardFetch, ({ meta }) =>
  getLeaderboard(meta.storeId, meta.offset),
);

export function* dashboardSaga() {
  yield onEvery(dashboardFetch.request, loadDashboard);
  yield onEvery(scoreCardFetch.request, loadScoreCard);
  yield onEvery(scoreCardMetricsFetch.request, loadScoreCardMetrics);
  // A list that is refreshed and prolonged at once would get a hole. The next restaurant's can't wait.
  yield onLatest(leaderboardFetch.request, loadLeaderboard);
}
