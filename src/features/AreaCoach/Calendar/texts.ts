/**
 * Holds the English texts of the calendar, its filter, its dialogs and its error notices by their
 * translation keys. Names in double braces are filled in by the caller and must match what it
 * passes: with number 3, the count of visits reads "(3 scheduled)". The calendar screen builds two
 * keys by adding Weekly or Monthly to "mobile.calendar.show", so a search for the full key doesn't
 * lead there. It also joins the two noScheduledVisit texts into one sentence over two lines, which
 * is why the second begins in lower case. The screen's tests look for several of these wordings
 * literally.
 */
export const calendarTexts = {
  'mobile.calendar.filter.allRestaurant': 'All Restaurants',
  'mobile.calendar.filter.clear': 'Clear',
  'mobile.calendar.filter.numberRestaurants': '{{value}} restaurants',
  'mobile.calendar.filter.restaurants': 'Restaurants',
  'mobile.calendar.headerTitle': 'Visits Calendar',
  'mobile.calendar.noEventForToday': 'No events for today',
  'mobile.calendar.showMonthly': 'Show monthly',
  'mobile.calendar.showWeekly': 'Show weekly',
  'mobile.coach.calendar.errors.hasBegun':
    'This visit has begun on another device. Its answers would be lost with it.',
  'mobile.coach.calendar.errors.isGone':
    'This visit isn’t planned any more as it was shown. It has been changed or removed since, here or on another device.',
  'mobile.coach.calendar.errors.notHaveEmail':
    'User profile is not configured, no email address found!',
  'mobile.coach.calendar.errors.unableToDeleteVisit': 'Unable to remove schedule visit',
  'mobile.coach.calendar.errors.unableToDeleteVisitSeries':
    'Unable to remove series schedule visit',
  'mobile.coach.calendar.errors.unableToEditVisit': 'Unable to edit schedule visits',
  'mobile.coach.calendar.errors.unableToScheduleVisit': 'Unable to schedule visit',
  'mobile.coach.calendar.visit.edit.modal.title': 'This is a recurring visit.',
  'mobile.coach.calendar.visit.item.edit': 'Edit Visit',
  'mobile.coach.calendar.visit.item.editAll': 'Edit All Visits in Series',
  'mobile.coach.calendar.visit.item.remove': 'Remove Visit',
  'mobile.coach.calendar.visit.item.removeAll': 'Remove All Visits in Series',
  'mobile.coach.calendar.visit.remove.modal.title': 'Are you sure you want to Remove visit {{id}}?',
  'mobile.coach.calendar.visit.removeAll.modal.title':
    'This is a recurring visit. Are you sure you want to Remove visit {{id}}?.',
  'mobile.coach.restaurant.numberVisits': '({{number}} scheduled)',
  'mobile.coach.visit.item.rightSwipe.editButton': 'Edit',
  'mobile.common.calendar.create.noScheduledVisit': 'There are no scheduled visits',
  'mobile.common.calendar.create.noScheduledVisitFromTo': 'from {{fromDate}} to {{toDate}}',
  'mobile.common.calendar.create.visit.button': 'Create a visit',
  'mobile.common.calendar.join': 'Join',
};
