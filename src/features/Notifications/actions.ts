import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type {
  TNotificationCounts,
  TNotificationHistoryItem,
  TNotificationHistoryPage,
  TNotificationMeta,
  TRegistration,
  TRegistrationBody,
} from './types';

const DOMAIN = EReducerBasename.Notification.toUpperCase();

// Push messages

/** Tells the back end where this device is reached; what is given goes over what is known. */
export const deviceRegistration = makeApiActions<
  Partial<TRegistrationBody> | undefined,
  TRegistration
>('REGISTER_DEVICE_FOR_NOTIFICATION', DOMAIN);
export const registerDeviceForNotification = deviceRegistration.request;
/** From now on, what comes to this device is for this person. */
export const deviceUserChange = createAction<string>(`DEVICE_USER_CHANGE@${DOMAIN}`);

/**
 * Opens what a tapped notification is about, as soon as the user is where that can be; the payload is
 * the notification's data.
 */
export const handleNotificationNavigation = createAction<Record<string, unknown>>(
  `HANDLE_NOTIFICATION_NAVIGATION@${DOMAIN}`,
);
/** A role's home is there: what was tapped before can open. */
export const checkLinkingNotificationPayload = createAction(
  `CHECK_LINKING_NOTIFICATION_PAYLOAD@${DOMAIN}`,
);
/** A micro-app opens, at a place of it if the notification names one. */
export const handleMicroAppNotificationNavigation = createAction<{
  mappId: string;
  notificationTarget?: string;
  notificationId?: string;
}>(`HANDLE_MICRO_APP_NOTIFICATION_NAVIGATION@${DOMAIN}`);
/** It has been opened, or leads nowhere. */
export const resetLinkingNotificationPayload = createAction(
  `RESET_LINKING_NOTIFICATION_PAYLOAD@${DOMAIN}`,
);

// The notification center

const CENTER_DOMAIN = EReducerBasename.NotificationCenterV2.toUpperCase();

/** Asks for the latest notifications from everywhere, and how many are unread. */
export const refreshNotifications = createAction(`REFRESH_NOTIFICATIONS@${CENTER_DOMAIN}`);

/** The restaurant whose shift the user leads, if there is one: they get its notifications, too. */
export type TStoreIdMeta = { storeId?: string | number };

const makePageFetch = (baseName: string) =>
  makeApiActions<
    undefined,
    { page?: TNotificationHistoryPage },
    unknown,
    TStoreIdMeta & { lastKey?: unknown }
  >(baseName, CENTER_DOMAIN);

/**
 * A page of the notifications, by where they come from; without a key it is the first. Nothing comes for
 * a restaurant that the user has left meanwhile; so it is with the counts.
 */
export const notificationsFetch = {
  STORE: makePageFetch('FETCH_STORE_NOTIFICATIONS'),
  ACTIVITY_FEED: makePageFetch('FETCH_FEED_NOTIFICATIONS'),
  OTHER: makePageFetch('FETCH_OTHER_NOTIFICATIONS'),
};

/** How many are unread. */
export const notificationCountsFetch = makeApiActions<
  undefined,
  { counts?: TNotificationCounts },
  unknown,
  TStoreIdMeta
>('FETCH_COUNT_NOTIFICATIONS', CENTER_DOMAIN);

/** The user has pressed one of them. */
export const openNotification = createAction<TNotificationHistoryItem>(
  `OPEN_NOTIFICATION@${CENTER_DOMAIN}`,
);

export const notificationReading = makeApiActions<undefined, unknown, unknown, TNotificationMeta>(
  'MARK_NOTIFICATION_AS_READ',
  CENTER_DOMAIN,
);
export const allNotificationsReading = makeApiActions<undefined, unknown, unknown, TStoreIdMeta>(
  'MARK_ALL_NOTIFICATION_AS_READ',
  CENTER_DOMAIN,
);
