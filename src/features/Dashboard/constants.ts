import type { EScoreCardPeriod } from '@/auth/profile/constants';

/** What a restaurant's dashboard is put together from. */
export const EWidget = {
  STORE_PROFILE: 'STORE_PROFILE',
  SCORECARD: 'SCORECARD',
  LEADER_BOARD: 'LEADER_BOARD',
  METRICS: 'METRICS',
  GUEST_COMMENTS: 'GUEST_COMMENTS',
} as const;

/** So many guest comments stand on the dashboard. */
export const MAX_GUEST_COMMENT_WIDGET_ITEMS = 5;

/** The stack in the tab "My Restaurant". */
export const EDashboardNavigatorRoutes = {
  DASHBOARD: 'DROV_DASHBOARD',
  LEADERBOARD: 'DROV_LEADER_BOARD',
  SCORE_CARD: 'DROV_SCORE_CARD',
  RESTAURANT_FORECAST: 'RESTAURANT_FORECAST',
  TEAM_MEMBER_TRAINING_DETAIL: 'TEAM_MEMBER_TRAINING_DETAIL',
  FEEDBACK_LIST: 'FEEDBACK_LIST',
  FEEDBACK_DETAILS: 'FEEDBACK_DETAILS',
  FEEDBACK_FILTERS: 'FEEDBACK_FILTERS',
  FEEDBACK_FILTERS_DATEPICKER: 'FEEDBACK_FILTERS_DATEPICKER',
} as const;

/** The tabs on the dashboard itself. */
export const EMetricsTabNavigatorRoutes = { SCORE_CARD: 'SCORE_CARD_TAB', TEAM: 'TEAM' } as const;

/** What stands behind the figures about routines. Opened as WIDGETS_INFO of the app's stack. */
export const EWidgetsRoutes = {
  RESTAURANT_ROUTINES: 'RESTAURANT_ROUTINES',
  RESTAURANT_ROUTINES_DETAIL: 'RESTAURANT_ROUTINES_DETAIL',
} as const;

export const LOAD_LEADERBOARD_SIZE = 20;

/** Under which a restaurant's score is kept: that of a period, or that of one point of its chart. */
export const getScoreCardKey = (period: EScoreCardPeriod, date?: string) =>
  date ? `${period} ${date}` : period;
