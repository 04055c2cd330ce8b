/**
 * English texts for the errors and dialogs of the micro-apps, by translation key; a key changed
 * here must also change wherever it is asked for.
 */
export const microAppsTexts = {
  'mobile.mapp.errors.unableToAuthorizeMapp': 'Unable to authorize Micro App',
  'mobile.mapp.errors.unableToConfirmAuthorizeMapp': 'Unable to confirm MApp',
  'mobile.mapp.errors.unableToFetchMapps': 'Unable to fetch Micro Apps',
  'mobile.mapp.modal.authorize': 'Authorize',
  'mobile.mapp.modal.deny': 'Deny',
  'mobile.mapp.modal.notification.sub_title': 'Let us notify you of changes in the app',
  'mobile.mapp.modal.notification.title': 'Notifications',
  'mobile.mapp.modal.personal.sub_title': 'Let us know your name, your store, your role',
  'mobile.mapp.modal.personal.title': 'Personal Information',
};
