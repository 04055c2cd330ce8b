import { createAction } from '@reduxjs/toolkit';
import { EReducerBasename } from '@/state/slices';

const DOMAIN = EReducerBasename.Notification.toUpperCase();

/** Opens what a tapped notification is about; the payload is the notification's data. */
export const handleNotificationNavigation = createAction<Record<string, unknown>>(
  `HANDLE_NOTIFICATION_NAVIGATION@${DOMAIN}`,
);
