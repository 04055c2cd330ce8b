/** What a notification is about. */
export const ENotificationDataType = {
  ROUTINE_NOTIFICATION: 'ROUTINE_NOTIFICATION',
  SUCCESS_ROUTINE_NOTIFICATION: 'SUCCESS_ROUTINE_NOTIFICATION',
  MICRO_APP_NOTIFICATION: 'MICRO_APP_NOTIFICATION',
  ACTIVITY_FEED_NOTIFICATION: 'ACTIVITY_FEED_NOTIFICATION',
} as const;
export type ENotificationDataType =
  (typeof ENotificationDataType)[keyof typeof ENotificationDataType];

/** Unread, or read. */
export const ENotificationStatus = { SENT: 'SENT', SEEN: 'SEEN' } as const;
export type ENotificationStatus = (typeof ENotificationStatus)[keyof typeof ENotificationStatus];

/** Those that the app knows by name; there are others. */
export const ENotificationName = {
  USER_MENTION: 'USER_MENTION',
  MISSED_CHECKLIST: 'missedChecklist',
  USER_RECOGNIZED: 'USER_RECOGNIZED',
  CUSTOM_GROUP_MEMBER_INVITATION: 'CUSTOM_GROUP_MEMBER_INVITATION',
} as const;

/** The back end keeps a user's notifications in two groups. */
export const EUserNotificationGroup = { ACTIVITY_FEED: 'ACTIVITY_FEED', OTHER: 'OTHER' } as const;
export type EUserNotificationGroup =
  (typeof EUserNotificationGroup)[keyof typeof EUserNotificationGroup];

/** Where notifications come from: the restaurant, or one of the user's groups. */
export const ENotificationSource = { STORE: 'STORE', ...EUserNotificationGroup } as const;
export type ENotificationSource = (typeof ENotificationSource)[keyof typeof ENotificationSource];

export const ENotificationCenterTabRoutes = {
  NOTIFICATION_ALL: 'NOTIFICATION_ALL',
  NOTIFICATION_ACTIVITY_FEED: 'NOTIFICATION_ACTIVITY_FEED',
  NOTIFICATION_OTHERS: 'NOTIFICATION_OTHERS',
} as const;
export type ENotificationCenterTabRoutes =
  (typeof ENotificationCenterTabRoutes)[keyof typeof ENotificationCenterTabRoutes];
