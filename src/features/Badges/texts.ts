/**
 * Holds the English wording for badges under the keys that translate is called with. Each key is
 * one flat string with dots in it, not a path through nested objects, so a renamed key has to be
 * changed in its callers, too. The codes that end the unit keys, such as CLPT, look like the first
 * part of a badge code such as CLPT-2024. Double braces mark where a value goes in: with a count
 * of 3, the text for earned badges reads "earned 3 times".
 */
export const badgesTexts = {
  'mobile.badges.awardDescription': 'Earn your first badge. Tap the red arrow above to learn more.',
  'mobile.badges.badge.givenBy': 'Given by ',
  'mobile.badges.badgeDetails': 'Badge Details',
  'mobile.badges.badges': 'Badges',
  'mobile.badges.conditionUnit.CMBE': 'Less than',
  'mobile.badges.earned': 'earned {{count}} times',
  'mobile.badges.emptyHistoryDescription':
    'Complete the task to achieve this badge. Progress can be tracked at the bottom of the card. If you successfully complete the objective, you will receive a colored badge. Multiple badges can be earned and history will be available on this screen.',
  'mobile.badges.errors.unableToFetchAwardedBadges':
    'Unable to get your awarded badges. Please check your network connection then try again.',
  'mobile.badges.errors.unableToFetchBadgeDetails':
    'Unable to get your badge information. Please check your network connection then try again.',
  'mobile.badges.errors.unableToFetchBadges':
    'Unable to get all your badges. Please check your network connection then try again.',
  'mobile.badges.historyOfAchievement': 'History of achievement',
  'mobile.badges.none': 'There are no badges yet',
  'mobile.badges.progressUnit.CLPT': 'Shifts',
  'mobile.badges.progressUnit.CMBE': 'Your score',
  'mobile.badges.progressUnit.CMGB': 'Weeks',
  'mobile.badges.progressUnit.CMGO': 'Weeks',
  'mobile.badges.progressUnit.CMOE': 'Required Score',
  'mobile.badges.progressUnit.LBCP': 'Times',
  'mobile.badges.progressUnit.OTCP': 'Shifts',
  'mobile.badges.progressUnit.STEM': 'Times',
  'mobile.badges.requiredUnit.CMBE': 'Required Score',
  'mobile.profile.awards.badgesTitle': 'Badges',
  'mobile.profile.badges.other.label': 'Other',
  'mobile.profile.badges.recognition.label': 'Recognition',
};
