/** The texts of the common components, unless other code shows them too. */
export const componentTexts = {
  'mobile.common.calendar.nextMonth': 'Next month',
  'mobile.common.calendar.previousMonth': 'Previous month',
  'mobile.common.loadFailed.retry': 'Try again',
  'mobile.common.loadFailed.title': 'This couldn’t be loaded',
  'mobile.common.photo.next': 'Next photo',
  'mobile.common.photo.open': 'Open photo',
  'mobile.common.photo.previous': 'Previous photo',
  'mobile.common.pleaseChoose': 'Please choose',
  'mobile.common.photoLoadError': 'Failed to load photo',
  'mobile.common.refreshFailed': 'This may be out of date',
  'mobile.common.screenFailed.back': 'Back',
  'mobile.common.screenFailed.title': 'This page has a problem',
  'mobile.offline.screen.subtitle': 'Reconnect to use DrovBot’s features.',
  'mobile.offline.screen.title': 'You’re offline',
  'mobile.routine.back': 'Back to Routine',
  'mobile.common.details': 'Details',
};
