/**
 * Holds the wording of the tips feature by translation key.
 */
export const tipsTexts = {
  'mobile.push.notification.title': 'Push Notifications',
};
