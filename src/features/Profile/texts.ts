/**
 * English texts for the profile's header, its scorecard, the hint on changing brand and the
 * message shown when recognitions couldn't be loaded.
 */
export const profileTexts = {
  'mobile.profile.change.brand.guide': 'If you want to change brand – logout',
  'mobile.profile.headerTitle': 'My Profile',
  'mobile.profile.badges.recognition.failed':
    'What colleagues gave you awards for couldn’t be loaded',
  'mobile.profile.score.description':
    'Your individual scores are based on 0-5 point scale and are updated at the close of business every Sunday',
  'mobile.profile.score.headerTitle': 'My Scorecard',
};
