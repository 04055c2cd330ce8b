/**
 * Holds the English texts of the update prompt by translation key. A changed wording must keep
 * {{url}} and {{version}} as they are, since the values are put in by these names.
 */
export const appUpdateTexts = {
  'mobile.common.cannot.open.link': "Can't open this URL: {{url}}",
  'mobile.common.error.while.opening.link': 'An error occurred while trying to open the URL',
  'mobile.common.newVersionAvailable': 'New version available!',
  'mobile.common.remindMeLater': 'Remind me later',
  'mobile.common.updateNow': 'Update Now',
  'mobile.common.version': 'Version {{version}}',
  'mobile.update.modal.subtitle':
    "We've made exciting updates. This update is crucial for ensuring the best experience. Please update to the latest version now",
  'mobile.update.modal.title': 'New version available!',
};
