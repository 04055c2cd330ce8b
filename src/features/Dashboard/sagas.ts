/*
 * Ties the feature's request actions to its API calls. Each task reads what it needs from the meta
 * of the request, and dashboardSaga decides how tasks of the same kind may overlap.
 */
import { loadTask } from '@/network/requestTask';
import { onEvery, onLatest, onLatestOfEach } from '@/state/tasks';
import { dashboardFetch, leaderboardFetch, scoreCardFetch, scoreCardMetricsFetch } from './actions';
import { getDashboard, getLeaderboard, getScoreCard, getScoreCardMetrics } from './api';

/**
 * The period in the meta isn't sent: the reducer uses it to file the score.
 */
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
  yield onLatestOfEach(scoreCardFetch.request, loadScoreCard);
  // The day that was chosen last is meant.
  yield onLatest(scoreCardMetricsFetch.request, loadScoreCardMetrics);
  // Restaurants are kept apart: a slow ranking of 1101 doesn't hold up that of 1102.
  yield onLatestOfEach(leaderboardFetch.request, loadLeaderboard);
}
