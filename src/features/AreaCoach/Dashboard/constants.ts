/** The stack behind the coach's tab "Dashboard", and the tabs on its screens. */
export const EARLDashboardRoutes = {
  AC_DASHBOARD: 'AREACOACH_DASHBOARD',
  ALL_OPPORTUNITIES: 'ALL_OPPORTUNITIES',
  STORES_LEADER_BOARD: 'STORES_LEADER_BOARD',
  TEAM_LEADER_BOARD: 'TEAM_LEADER_BOARD',
  STORE_DETAILS: 'STORE_DETAILS',
  STORE_DETAILS_SCORECARD: 'STORE_DETAILS_SCORECARD',
  STORE_DETAILS_USERS: 'STORE_DETAILS_USERS',
  STORE_DETAILS_ROUTINES: 'STORE_DETAILS_ROUTINES',
  STORE_DETAILS_OPPORTUNITIES: 'STORE_DETAILS_OPPORTUNITIES',
  USER_DETAIL: 'USER_DETAIL',
  USER_DETAIL_SCORECARD: 'USER_DETAIL_SCORECARD',
} as const;

/** The levels of the filter, from the widest. */
export const EARLBoardFilterTypes = {
  Country: 'Country',
  Franchisee: 'Franchisee',
  Region: 'Region',
  Area: 'Area',
} as const;
export type EARLBoardFilterTypes = (typeof EARLBoardFilterTypes)[keyof typeof EARLBoardFilterTypes];

/** Of the chart of the restaurants' scores. */
export const EARLChartHeight = 272;

/** The ways in which opportunities end, as a widget lists them. */
export const PERCENTAGE_LIST_OPPORTUNITY = ['COMPLETED', 'PARTIAL', 'MISSED'] as const;

/** Pages of the chart, of a leaderboard's widget, and of the long lists. */
export const STORE_SCORES_PAGE_SIZE = 6;
export const LEADERBOARD_WIDGET_SIZE = 3;
export const LIST_PAGE_SIZE = 10;
