/**
 * Titles for a user's overall score, one for each period.
 */
export const userScoresTexts = {
  'mobile.profile.score.currentScore.month': 'My Monthly Overall Score',
  'mobile.profile.score.currentScore.week': 'My Weekly Overall Score',
};
