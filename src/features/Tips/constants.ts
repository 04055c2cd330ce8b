/** The titles of the wiki's categories: mostly those of the app's parts that they are about. */
export const tipCategoryTitles: Readonly<Record<string, string>> = {
  opportunities: 'mobile.opportunities.title',
  routines: 'mobile.routines.title',
  'my-restaurant': 'mobile.dashboard.headerTitle',
  'my-profile': 'mobile.profile.headerTitle',
  'push-notifications': 'mobile.push.notification.title',
  'activity-feed': 'mobile.feed.home.headerTitle',
};
