/**
 * English wording for the six levels of satisfaction, found by full translation key, so renaming a
 * key breaks its lookup.
 */
export const guestFeedbackTexts = {
  'mobile.storeFeedback.rating.dissatisfied': 'Dissatisfied',
  'mobile.storeFeedback.rating.extremelyDissatisfied': 'Extremely Dissatisfied',
  'mobile.storeFeedback.rating.highlyDissatisfied': 'Highly Dissatisfied',
  'mobile.storeFeedback.rating.highlySatisfied': 'Highly Satisfied',
  'mobile.storeFeedback.rating.neutral': 'Neutral',
  'mobile.storeFeedback.rating.satisfied': 'Satisfied',
};
