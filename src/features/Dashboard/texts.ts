/**
 * Holds the English texts of the dashboard and the leaderboard by translation key. Code asks for a
 * text by its key, so a key renamed here has to be renamed there too. Names in double braces are
 * filled in by the caller: a position of 3 and a total of 120 read "3 of 120 drovs".
 */
export const dashboardTexts = {
  'mobile.checklists.status.onTime': 'On time',
  'mobile.coachDashboard.allRoutines.headerTitle': 'All My Routines',
  'mobile.coachDashboard.headerTitle': 'Dashboard',
  'mobile.dashboard.headerTitle': 'My Restaurant',
  'mobile.dashboard.scoreCard.drovScore': 'Drov Scorecard',
  'mobile.dashboard.tabs.team': 'Team',
  'mobile.leaderboard.description':
    "Each week you have the chance to earn points and badges for landing a space on the leaderboard! Check your profile page to see what you've earned so far.",
  'mobile.leaderboard.header': 'DrovBot Leaderboard',
  'mobile.leaderboard.lastWeekResults': "Last week's results",
  'mobile.leaderboard.position': 'POSITION',
  'mobile.leaderboard.score': 'SCORE',
  'mobile.leaderboard.store': 'DROV',
  'mobile.leaderboardCard.description1':
    'The leaderboard updates at close of business every Sunday.',
  'mobile.leaderboardCard.description2': 'Check back to see where your drov lands!',
  'mobile.leaderboardCard.positionHeader': "Last Week's Position",
  'mobile.leaderboardCard.positionStats': '{{position}} of {{total}} drovs',
  'mobile.widgets.restaurantRoutines.title': 'Routines',
};
