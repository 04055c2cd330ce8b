import type { TNotificationCenterState, TNotificationState } from './types';

type TState = { notificationCenterV2: TNotificationCenterState };

export const selectNotificationLists = (state: TState) => state.notificationCenterV2.lists;
export const selectNotificationCounts = (state: TState) => state.notificationCenterV2.counts;
/** How many are unread in all. */
export const selectUnreadNotifications = (state: TState) => {
  const { ACTIVITY_FEED, OTHER } = selectNotificationCounts(state);
  return ACTIVITY_FEED + OTHER;
};
/** Whether it is among those that are loaded. */
export const selectIsNotificationHeld = (state: TState, notificationId: string) =>
  Object.values(selectNotificationLists(state)).some(({ items }) =>
    items.some((item) => item.notificationId === notificationId),
  );

type TTapsState = { notification: TNotificationState };

/** What was tapped, and waits for its user to be where it can open. */
export const selectLinkingNotificationPayload = (state: TTapsState) =>
  state.notification.linkingNotificationPayload;
/** The name under which the back end reaches this device. Before the first user there is no slice. */
export const selectNotificationDeviceEndpointArn = (state: Partial<TTapsState>) =>
  state.notification?.deviceEndpointArn;
export const selectRegisteredUser = (state: TTapsState) => state.notification.velmoraId;
