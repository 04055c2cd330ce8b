/** Brand A in the United States: periods of 28 days, and shifts named after meals. */
export const dvUsTexts = {
  'mobile.assets.channels.ownDrivers': 'Have Own Drivers',
  'mobile.assets.channels.title': 'Occasions',
  'mobile.coachDashboard.restaurantDetail.keyMetricsYear': 'Period Key Metrics',
  'mobile.coachDashboard.restaurantDetail.routinesYear': 'Period Routines',
  'mobile.dashboard.scoreCard.description':
    'Scores are based on a 0-5 point scale and are updated once every 28 days. They indicate how your Drov is doing in the current period to date',
  'mobile.dashboard.scoreCard.drovScore': '5 Star Scorecard',
  'mobile.dashboard.scoreCard.overallScore.month': 'Period Overall Score',
  'mobile.dashboard.scoreCard.overallScore.period': 'Period Overall score',
  'mobile.keyMetric.available_del_hours': 'Del Hours',
  'mobile.keyMetric.avg_del_time': 'AVG Del Time',
  'mobile.keyMetric.gt_45': 'Del Over 45',
  'mobile.keyMetric.osat_b2b_rate': 'B2B Rate',
  'mobile.keyMetric.store_rgm_satus': 'RGM Status',
  'mobile.offline.screen.subtitle': 'Reconnect to use the application',
  'mobile.opportunities.shift.short.overnight': 'LN',
  'mobile.profile.score.headerTitle': 'My Performance',
  'mobile.shifts.day': 'Lunch Shift',
  'mobile.shifts.evening': 'Dinner Shift',
  'mobile.shifts.overnight': 'Late Night Shift',
  'mobile.storeProfile.hoursTab.description':
    'The hours you select indicate the start and end times of each shift. You can have up to three shifts per day (Lunch, Dinner, and Late Night). The hours you indicate for each shift impact when routine questions display, and when leaders can log in to start a shift. Make sure your shift hours are accurate for each day of the week.',
};
