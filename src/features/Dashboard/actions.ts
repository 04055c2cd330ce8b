import type { TScoreRecord } from '@/components/dashboard/scores';
import type { TStoreMeta } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';
import type { TDashboard, TLeaderboardPage, TScoreCardMeta } from './types';

/** What is asked for stands in the meta, and the answer is filed under it. */

/** The period is the one under which the dashboard's score is filed. */
export const dashboardFetch = makeApiActions<undefined, TDashboard, unknown, TScoreCardMeta>(
  'FETCH_DASHBOARD',
  'Dashboard',
);
export const fetchDashboard = dashboardFetch.request;
export const fetchDashboardSuccess = dashboardFetch.success;

export const scoreCardFetch = makeApiActions<undefined, TScoreRecord, unknown, TScoreCardMeta>(
  'FETCH_SCORE_CARD',
  'ScoreCard',
);
export const fetchScoreCard = scoreCardFetch.request;

/** What stands behind one point of the chart. */
export const scoreCardMetricsFetch = makeApiActions<
  undefined,
  TScoreRecord,
  unknown,
  TScoreCardMeta & { date: string }
>('FETCH_SCORE_CARD_METRICS', 'ScoreCard');
export const fetchScoreCardMetrics = scoreCardMetricsFetch.request;

export const leaderboardFetch = makeApiActions<
  undefined,
  TLeaderboardPage,
  unknown,
  TStoreMeta & { offset: number }
>('FETCH_LEADERBOARD', 'Leaderboard');
export const fetchLeaderboard = leaderboardFetch.request;
