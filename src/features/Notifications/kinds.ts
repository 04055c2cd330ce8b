import { ENotificationDataType, ENotificationName } from './constants';
import type { TNotificationData, TNotificationHistoryItem } from './types';

/** What a tap brings along, or what the back end has kept of the notification. */
type TNotification = Partial<TNotificationData> & Partial<Pick<TNotificationHistoryItem, 'body'>>;

export const getIsMicroAppNotification = ({ mappId, body }: TNotification) =>
  Boolean(mappId || body?.notificationTarget?.mappId);

export const getIsActivityFeedNotification = (notification: TNotification) => {
  const { feedId, customGroupId, notificationName, body } = notification;
  return (
    Boolean(feedId || body?.feedId || customGroupId || body?.customGroupId) ||
    notificationName === ENotificationName.CUSTOM_GROUP_MEMBER_INVITATION
  );
};

/** What it is about, which decides on what opens it (`taps/sagas.ts`). */
export function getNotificationDataType(notification: TNotification): ENotificationDataType {
  if (getIsMicroAppNotification(notification)) return ENotificationDataType.MICRO_APP_NOTIFICATION;
  if (getIsActivityFeedNotification(notification)) {
    return ENotificationDataType.ACTIVITY_FEED_NOTIFICATION;
  }
  return notification.checklistName && notification.storeId
    ? ENotificationDataType.SUCCESS_ROUTINE_NOTIFICATION
    : ENotificationDataType.ROUTINE_NOTIFICATION;
}

/** New kinds come before the app knows them: what says nothing of routines doesn't lead there. */
export const getIsAboutRoutines = (notification: TNotification) => {
  const { checklistName, storeId, notificationName } = notification;
  const type = getNotificationDataType(notification);
  return (
    type === ENotificationDataType.SUCCESS_ROUTINE_NOTIFICATION ||
    (type === ENotificationDataType.ROUTINE_NOTIFICATION &&
      Boolean(checklistName || storeId || /checklist|routine/i.test(notificationName ?? '')))
  );
};

/** A restaurant's is for whoever leads its shift, and the back end keeps it apart from the user's own. */
export const getIsStores = (notification: TNotification) =>
  notification.storeId !== undefined || getIsAboutRoutines(notification);
