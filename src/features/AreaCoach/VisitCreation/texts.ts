export const visitCreationTexts = {
  'mobile.calendar.filter.selectAll': 'Select All',
  'mobile.coach.audit.visitInformation.leaveConfirm':
    'If you click the "Back" button without clicking "Save" button, you will lose changes you made.',
  'mobile.coach.audit.visitInformation.updatedForm': 'Visit information changes has been saved.',
  'mobile.coach.audit.visitInformation.updatedFormFail': 'Visit information changes failure',
  'mobile.coach.calendar.errors.cannotFindMod':
    "Current MOD doesn't exist, please choose one that does",
  'mobile.coach.country.search.placeholder': 'Search',
  'mobile.coach.franchisee.search.placeholder': 'Search',
  'mobile.coach.home.errors.unableToFetchCountries':
    'Unable to get all countries. Please check your network connection then try again.',
  'mobile.coach.home.errors.unableToFetchFranchisees':
    'Unable to get all franchisees. Please check your network connection then try again.',
  'mobile.coach.home.errors.unableToFetchRestaurants':
    'Unable to get all restaurants. Please check your network connection then try again.',
  'mobile.coach.restaurant.modal.cancel': 'Back',
  'mobile.coach.restaurant.modal.confirm': 'Yes, I am certain',
  'mobile.coach.restaurant.modal.title.warning': '{{visitType}} warning',
  'mobile.coach.restaurant.modal.warning.confirmRestaurantNumber':
    'You chose {{restaurantId}} at {{restaurantAddress}} - please confirm you are certain this number is correct.',
  'mobile.coach.restaurant.modal.warning.selectingTheCorrectRestaurant':
    'Selecting the correct restaurant number is Critical. The store number drives the confidential communication and action planning process.',
  'mobile.coach.restaurant.search.placeholder': 'Search',
  'mobile.coach.visit.creation.arrived': 'Your visit has been created',
  'mobile.coach.visit.creation.begunBefore.subtitle':
    'It is on record as it began: {{held}}. What you have entered here isn’t saved: {{own}}.',
  'mobile.coach.visit.creation.begunBefore.title': 'This visit had begun before',
  'mobile.coach.visit.creation.copied':
    'That was before you chose not to copy N/A answers: those of the previous visit were copied. Look at them, or remove the visit and create it anew.',
  'mobile.coach.visit.creation.errors.unableToCreateVisit': 'Unable to create visit.',
  'mobile.coach.visit.creation.form.concept': 'Concept',
  'mobile.coach.visit.creation.form.copyNA': 'Copy N/A from Previous Visit',
  'mobile.coach.visit.creation.form.country': 'Country',
  'mobile.coach.visit.creation.form.country.select': 'Country Visit',
  'mobile.coach.visit.creation.form.country.select.confirm':
    'You need to choose a franchisee again when a new country has been chosen',
  'mobile.coach.visit.creation.form.daypart': 'Daypart',
  'mobile.coach.visit.creation.form.franchisee': 'Franchisee',
  'mobile.coach.visit.creation.form.franchisee.select': 'Franchisee Visit',
  'mobile.coach.visit.creation.form.arrived':
    'This visit has been created. What you have changed since isn’t saved yet.',
  'mobile.coach.visit.creation.form.leaveConfirm':
    'Are you sure you want to cancel creating a new visit? This visit will not be saved in the system.',
  'mobile.coach.visit.creation.form.mod': 'MOD',
  'mobile.coach.visit.creation.form.modTitle': 'Manager on Duty',
  'mobile.coach.visit.creation.form.opening': 'Opening visit',
  'mobile.coach.visit.creation.form.restaurant': 'Restaurant No',
  'mobile.coach.visit.creation.form.restaurantName': 'Restaurant Name',
  'mobile.coach.visit.creation.form.skip.franchisee.description':
    'You don’t need to select a Franchisee if your visit is country level',
  'mobile.coach.visit.creation.form.submit': 'Create Visit',
  'mobile.coach.visit.creation.form.testVisit': 'Mark as Test',
  'mobile.coach.visit.creation.form.testVisit.description':
    'The outcome of this visit will not feature in dashboard reporting or impact overall results.',
  'mobile.coach.visit.creation.form.title': 'Create New Visit',
  'mobile.coach.visit.creation.form.visitSubType': 'Visit Nature',
  'mobile.coach.visit.creation.form.visitSubType.description':
    'Test. This visit will not be counted in any reporting metrics',
  'mobile.coach.visit.creation.mod.noManagerOnShift': 'No manager on shift',
  'mobile.coach.visit.creation.mod.other': 'Other',
  'mobile.coach.visit.creation.notCopied':
    'That was before you chose to copy N/A answers: none were copied.',
  'mobile.coach.visit.creation.smartVisit.explain': 'What is behind it',
  'mobile.coach.visit.creation.smartVisit.list.deviations.L3': '{{level}} Deviations',
  'mobile.coach.visit.creation.smartVisit.list.deviations.top.5': 'Top 5 of deviation',
  'mobile.coach.visit.creation.smartVisit.selected':
    'Areas are sorted from highest to lowest priority. Select areas you want to check on',
  'mobile.coach.visit.creation.smartVisit.title': 'Smart Visit',
  'mobile.coach.visit.creation.smartVisit.unselect.all': 'Unselect all',
  'mobile.coach.visit.creation.title': 'Restaurants',
  'mobile.coach.visit.form.errors.unableToCheckVisitConducted': 'Unable to check visit conducted',
  'mobile.coach.visit.form.errors.unableToFetchFranchiseeList':
    'Unable to fetch form franchisee list',
  'mobile.coach.visit.nature.type.announced': 'Announced',
  'mobile.coach.visit.nature.type.reassessment': 'Re-assessment',
  'mobile.coach.visit.nature.type.remote': 'Remote',
  'mobile.coach.visit.nature.type.training': 'Training',
  'mobile.coach.visit.nature.type.unannounced': 'Unannounced',
  'mobile.coach.visits.SmartVisit.empty':
    'This restaurant does not have enough information for Smart Visit, please use other visit types and retry Smart Visit in the future.',
  'mobile.coach.visits.home.cannotCreateMoreVisits.smFile':
    'Visit information has been changed, please re-create this Visit',
  'mobile.common.creating.cancel': 'Cancel creating',
  'mobile.daypart.evening': 'Evening',
  'mobile.daypart.midday': 'Midday',
  'mobile.daypart.morning': 'Morning',
  'mobile.visit.creation.smartVisit.generate.error': 'Unable to generate questions',
  'mobile.visit.creation.smartVisit.generate.questions': 'Generate Questions',
};
