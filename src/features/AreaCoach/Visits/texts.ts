/**
 * Holds the English wording of the visit screens under flat, dotted keys. They can't be turned
 * into nested objects as they stand: 'mobile.coach.smartVisit' is a text itself and also the
 * beginning of others. A name in double braces, such as numberOfActiveVisits, is filled in by the
 * caller and has to match the value passed; with 5 the notice begins "You already have 5 active
 * visits." The tests of these screens look for many of the texts literally, so even punctuation
 * counts: "No visits available." on the home screen ends with a full stop, its counterpart for all
 * visits doesn't.
 */
export const visitsTexts = {
  'mobile.coach.audit.visitInformation.fromCalendar.cannotFindVisitIdFromVisitName':
    'Visit Type {{visitTypeName}} is not existing, please try again.',
  'mobile.coach.home.allVisits': 'All Visits',
  'mobile.coach.home.errors.unableToFetchActiveVisits': 'Unable to fetch active visits.',
  'mobile.coach.home.errors.unableToFetchVisitTypes': 'Unable to fetch visit types.',
  'mobile.coach.home.myActiveVisits': 'My Active Visits',
  'mobile.coach.home.noVisitTypesAvailable': 'No visit types available.',
  'mobile.coach.home.noVisitsAvailable': 'No visits available.',
  'mobile.coach.smartVisit': 'Smart Visit',
  'mobile.coach.smartVisit.allVisits.description': 'Choose from a selection of available visits',
  'mobile.coach.smartVisit.allVisitsType': 'All Visit Types',
  'mobile.coach.smartVisit.calendar': 'Calendar',
  'mobile.coach.smartVisit.calendar.description':
    'Set a date for your next visit and plan team actions.',
  'mobile.coach.smartVisit.description':
    'Choose for a focused visit based on restaurant opportunities',
  'mobile.coach.smartVisit.visitTime': 'Customised Experience Just For You',
  'mobile.coach.visit.item.delete.backButton': 'Back',
  'mobile.coach.visit.item.delete.confirmButton': 'Remove Visit',
  'mobile.coach.visit.item.delete.offline': "You can't delete visit in offline mode.",
  'mobile.coach.visit.item.delete.subtitleVisit':
    'Are you sure that you want to delete this visit? This visit will be removed from the entire system.',
  'mobile.coach.visits.allVisits.errors.unableToDeleteVisit': 'Unable to delete visit.',
  'mobile.coach.visits.allVisits.errors.unableToFetchVisits': 'Unable to fetch visits.',
  'mobile.coach.visits.allVisits.noVisitsAvailable': 'No visits available',
  'mobile.coach.visits.allVisits.onlyFinished': 'Only finished visits could be opened from here!',
  'mobile.coach.visits.allVisits.title': 'All Visits',
  'mobile.coach.visits.filter.status.allStatus': 'All Status',
  'mobile.coach.visits.filter.status.finished': 'Finished',
  'mobile.coach.visits.filter.status.inProgress': 'In Progress',
  'mobile.coach.visits.filter.status.title': 'Status',
  'mobile.coach.visits.filter.visitLevel.countryLevel': 'Country Level',
  'mobile.coach.visits.filter.visitLevel.restaurantLevel': 'Restaurant Level',
  'mobile.coach.visits.filter.visitLevel.title': 'Visit level',
  'mobile.coach.visits.filter.visitRealType.all': 'All Type',
  'mobile.coach.visits.filter.visitRealType.realVisits': 'Real visits',
  'mobile.coach.visits.filter.visitRealType.testVisits': 'Test visits',
  'mobile.coach.visits.filter.visitRealType.title': 'Real or test',
  'mobile.coach.visits.filter.visitType.allVisits': 'All Visits',
  'mobile.coach.visits.filter.visitType.title': 'Visit type',
  'mobile.coach.visits.item.keptAttempt':
    'Your failed visit attempt isn’t submitted yet. Open the visit to submit it.',
  'mobile.coach.visits.item.lacksReport': 'Finished. Open it to upload its report.',
  'mobile.coach.visits.home.cannotCreateMoreVisits':
    'You already have {{numberOfActiveVisits}} active visits. Please complete them first, and then new visits creation will be available to you.',
  'mobile.coach.visits.home.cannotCreateNewVisitOffline':
    "Unfortunately you can't create new visit in offline mode. Visit creation available only if you are online.",
  'mobile.coach.visits.home.cannotViewAllVisitsOffline':
    "Unfortunately you can't view all visits list in offline mode. All visits list available only if you are online.",
  'mobile.coach.visits.home.title': 'Visits',
};
