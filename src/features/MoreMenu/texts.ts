/**
 * Texts by translation key; this one is the sheet's title.
 */
export const moreMenuTexts = {
  'mobile.coach.visit.header.more.bottomSheet.title': 'More',
};
