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
  // While the one that is chosen now is on its way, an earlier one's end would read as its own.
  yield onLatest(scoreCardFetch.request, loadScoreCard);
  yield onLatest(scoreCardMetricsFetch.request, loadScoreCardMetrics);
  // A list that is refreshed and prolonged at once would get a hole. The next restaurant's can't wait.
  yield onLatest(leaderboardFetch.request, loadLeaderboard);
}
