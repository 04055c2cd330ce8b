/**
 * Holds the English texts of the shift selection under the keys that the code passes to translate,
 * so renaming a key means changing its callers too. Names in double braces are filled in from the
 * parameters given there; shiftType, for one, arrives already translated. Both questions about
 * leading a shift should keep their name placeholder, since getQuestion otherwise puts the name in
 * front of the text. Some wordings occur under two keys, such as the one about incorrect hours,
 * and have to be changed in both. The tags of the shift notes have their own texts: EVENING reads
 * NIGHT SHIFT there and Evening Shift elsewhere.
 */
export const shiftSelectionTexts = {
  'mobile.checklists.shiftNotes.tag.shiftType.DAY': 'DAY SHIFT',
  'mobile.checklists.shiftNotes.tag.shiftType.EVENING': 'NIGHT SHIFT',
  'mobile.checklists.shiftNotes.tag.shiftType.OVERNIGHT': 'OVERNIGHT SHIFT',
  'mobile.areaStoreSelection.title': 'Choose Another Restaurant',
  'mobile.profile.logOutButton': 'Log Out',
  'mobile.profile.logOutDescription': 'Do you want to log out?',
  'mobile.restaurantMap.chooseLocation': 'You will see a full list of restaurants',
  'mobile.restaurantMap.noPosition.subtitle':
    'You can choose your restaurant from the list, or try again in a moment.',
  'mobile.restaurantMap.noPosition.title': 'Your location wasn’t found',
  'mobile.restaurantMap.open': 'Map of restaurants',
  'mobile.restaurantMap.or': 'or',
  'mobile.restaurantMap.useMyLocation.description':
    "Allow your location to view nearest restaurants on the map. It's handy!",
  'mobile.shiftSelection.anotherUserIsLeader':
    '{{user}} is already leading the current shift. {{name}}, do you want to take over the current shift?',
  'mobile.shiftSelection.assignShiftErrorModal.title': 'Sorry, you can’t log in',
  'mobile.shiftSelection.clarification':
    '{{name}}, are you leading the current {{shiftType}} (today from {{start}} - {{end}})?',
  'mobile.shiftSelection.confirm': 'Yes',
  'mobile.shiftSelection.firstTime.bottomText': 'Please contact your Area Coach for support',
  'mobile.shiftSelection.firstTime.buttonText': 'Get Started',
  'mobile.shiftSelection.firstTime.subtitle':
    "To use DrovBot's features, first you need to create a profile for this Drov.\n\nThe hours, assets and equipment in the profile decide which routines you see.",
  'mobile.shiftSelection.firstTime.title':
    'Looks like it’s your first time logging into this Drov!',
  'mobile.shiftSelection.headerTitle': 'Shift Assignment',
  'mobile.shiftSelection.incorrectTime': 'Are the shift hours incorrect?',
  'mobile.shiftSelection.join': 'Join',
  'mobile.shiftSelection.lead': 'Yes (Lead the shift)',
  'mobile.shiftSelection.logOut': 'No (Log out)',
  'mobile.shiftSelection.lost.title': 'You don’t lead this shift any more',
  'mobile.shiftSelection.lost.toNobody':
    'You have left it on another device. To go on, choose your restaurant again.',
  'mobile.shiftSelection.lost.toOther':
    '{{name}} leads it now, and gets its reminders. You can go on working in it.',
  'mobile.shiftSelection.manageHours': "You can manage your hours in your store's profile.",
  'mobile.shiftSelection.noShiftErrorModal.bottomText': 'Are the shift hours incorrect?',
  'mobile.shiftSelection.noShiftErrorModal.contactRGM':
    'Talk to your RGM about updating your Drov hours.',
  'mobile.shiftSelection.noShiftErrorModal.subtitle':
    'You can only use DrovBot during active shifts. Based on the hours in your profile, there are no active shifts at this time.',
  'mobile.shiftSelection.noShiftErrorModal.title': 'Sorry, you can’t log in',
  'mobile.shiftSelection.noShiftErrorModal.updateHours': 'Update Hours',
  'mobile.shiftSelection.otherRole': 'Choose another app',
  'mobile.shiftSelection.unknownShift': 'Your current shift couldn’t be loaded',
  'mobile.shifts.day': 'Day Shift',
  'mobile.shifts.evening': 'Evening Shift',
  'mobile.shifts.overnight': 'Overnight Shift',
  'mobile.shifts.unknown': 'Unknown Shift',
  'mobile.storeSelection.chooseRestaurantTodayShift': "Choose your restaurant for today's shift",
  'mobile.storeSelection.greeting': 'Hi',
  'mobile.storeSelection.logOut': 'None (Log out)',
  'mobile.storeSelection.searchPlaceholder': 'Search by name or ID',
  'mobile.storeSelection.title': 'Restaurant Selection',
};
