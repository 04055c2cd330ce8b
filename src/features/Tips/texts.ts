export const tipsTexts = {
  'mobile.opportunities.title': 'Opportunities',
  'mobile.push.notification.title': 'Push Notifications',
  'mobile.routines.title': 'Routines',
};
