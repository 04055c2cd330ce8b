/*
 * Sends the requests about notifications. Each function builds a path or a body, gives the network
 * manager's promise to `answerOf` along with the kind of answer that is expected, and returns the
 * result. Nothing is kept here: who calls brings the restaurant and the key of the page.
 */
import { answerOf, done, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf, queryOf } from '@/network/path';
import type { TStoreIdMeta } from './actions';
import { ENotificationStatus, type EUserNotificationGroup } from './constants';
import {
  notificationCount,
  notificationHistoryPage,
  registeredDevice,
  type TNotificationMeta,
  type TRegistrationBody,
} from './types';

export const postRegisterDeviceForNotification = (body: TRegistrationBody) =>
  answerOf(registeredDevice, networkManager.post('v1/notification/register', body));

/**
 * `lastKey` is what came with the page before. It is handed back as it is, without a look inside,
 * hence `unknown`.
 */
export const getStoreNotificationHistoriesV2 = (
  storeId: TStoreIdMeta['storeId'],
  lastKey?: unknown,
) =>
  answerOf(
    notificationHistoryPage,
    networkManager.post('/v2/notification-histories', { storeId, lastKey }),
  );

export const getUserNotificationHistoriesV2 = (group: EUserNotificationGroup, lastKey?: unknown) =>
  answerOf(
    notificationHistoryPage,
    networkManager.post('/v2/user-notification-histories', { lastKey, group }),
  );

/** How many of a group are unread; the restaurant's count among the others. */
export async function getCountNotificationHistories(
  type: EUserNotificationGroup,
  storeId: TStoreIdMeta['storeId'],
) {
  // `SENT` is the status of what nobody has read yet.
  const query = queryOf({ type, status: ENotificationStatus.SENT, storeId });
  const { total } = await answerOf(
    notificationCount,
    networkManager.get(`/v1/notifications/histories/count${query}`),
  );
  return total;
}

/**
 * Marks as read, one notification or all. For one, `isStores` decides whether it is looked up
 * among the restaurant's or the user's own.
 */
const asSeen = { status: ENotificationStatus.SEEN };

/** One that is gone by now has nobody to be unread for. */
export const patchNotificationStatus = ({ notificationId, isStores }: TNotificationMeta) =>
  foundOr(
    undefined,
    answerOf(
      done,
      networkManager.patch(
        isStores
          ? pathOf`/v1/notification-histories/${notificationId}`
          : pathOf`/v1/user-notification-histories/${notificationId}`,
        asSeen,
      ),
    ),
  );

/**
 * A single request for all of them, so no ids are needed.
 */
export const putAllNotificationStatus = (storeId: TStoreIdMeta['storeId']) =>
  answerOf(
    done,
    networkManager.put('/v1/notifications/histories', { type: 'ALL', storeId, ...asSeen }),
  );
