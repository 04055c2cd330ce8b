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

type Notice = { title?: string };

/** Push messages; `opening` is the one whose press has started the app. */
export function createPush(platform: Platform, opening?: PushData) {
  let last = opening ? createResponse(opening, platform) : null;
  const shown: string[] = [];
  const facility: Facility = {
    modules: {
      // The push service's own package, which only some builds link.
      NativeRNFBTurboApp: {
        getConstants: () => ({
          NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
          FIREBASE_RAW_JSON: '{}',
        }),
      },
      NativeRNFBTurboMessaging: { getToken: async () => "the service's token" },
    },
    expoModules: {
      ExpoNotificationsEmitter: {
        getLastNotificationResponse: () => last,
        clearLastNotificationResponse() {
          last = null;
        },
      },
      ExpoPushTokenManager: { getDevicePushTokenAsync: async () => "the system's token" },
      ExpoNotificationScheduler: {
        async scheduleNotificationAsync(id: string, { title = '' }: Notice) {
          shown.push(title);
          return id;
        },
      },
    },
  };
  return {
    facility,
    notices: () => shown,
    /** How an iPhone's app hears of a message that brings only data. */
    toEvent: (data: PushData): [event: string, body: object] => [
      'rnfb_messaging_message_received',
      { messageId: '1', data },
    ],
  };
}
