/**
 * Route names of the profile's stack, shared by navigator and widgets.
 */
export const EProfileNavigatorRoutes = {
  GENERAL_INFO: 'PROFILE_INFO',
  SCORE_CARD: 'MY_SCORE_CARD',
} as const;
