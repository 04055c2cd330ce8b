import type { Platform } from './linked.ts';
import type { Facility } from './native.ts';

/** The data of a push message. From the push service all values are texts. */
export type PushData = Record<string, string>;

/** A press on a push message, as each system tells of it. */
function createResponse(data: PushData, platform: Platform) {
  const isAndroid = platform === 'android';
  const identifier = '0:1767333600000000%a1b2c3';
  // Android gives all that the message's own intent holds; an iPhone the message.
  const content = {
    title: isAndroid ? null : 'A message',
    data: isAndroid ? { ...data, 'google.message_id': identifier } : null,
  };
  const trigger = isAndroid
    ? { type: 'push', channelId: null }
    : { type: 'push', payload: { aps: { alert: { title: 'A message' } }, ...data } };
  return {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: { date: 1767333600000, request: { identifier, content, trigger } },
  };
}

/** Push messages; `opening` is the one whose press has started the app. */
export function push(platform: Platform, opening?: PushData): Facility {
  let last = opening ? createResponse(opening, platform) : null;
  return {
    expoModules: {
      ExpoNotificationsEmitter: {
        getLastNotificationResponse: () => last,
        clearLastNotificationResponse() {
          last = null;
        },
      },
      ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'push token' },
    },
  };
}
