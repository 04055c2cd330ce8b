/** Who sends the user back to the login screens: that decides how much of the session is cleared. */
export const ENavigateToLoginActionSource = { USER: 'user_logout', APP: 'app_logout' } as const;
export type ENavigateToLoginActionSource =
  (typeof ENavigateToLoginActionSource)[keyof typeof ENavigateToLoginActionSource];

/** The paths of the app's deep links beside the end of a sign-in. */
export const ELinkingPath = {
  VIEW_NOTIFICATION_DETAIL: 'viewNotificationDetail',
} as const;
