/**
 * English texts for the points, by the keys that `translate` takes.
 */
export const pointsTexts = {
  'mobile.profile.awards.pointNoData': 'Data not available',
  'mobile.profile.awards.pointsDescription':
    'Earn points as you achieve success as Drovana’s #1 Leader!',
  'mobile.profile.awards.pointsTitle': 'Points',
};
