import { File, Paths } from 'expo-file-system';
import * as Notifications from 'expo-notifications';
import { crashReporter } from '@/platform/crashReporter';
import { IS_ANDROID } from '@/platform/facts';
import { keyValueStore } from '@/platform/keyValueStore';
import { colors } from '@/theme/colors';
import { getServiceToken, hearDataMessages } from './messaging';
import type { TNotice, TPushData, TPushListener } from './types';

export type { TNotice, TPushData, TPushListener };

/** Of the message that was followed last. */
const LAST_TAP_KEY = 'lastTap';

const CHANNELS = [
  { id: 'normal-priority', name: 'Normal Priority', importance: 'DEFAULT' },
  { id: 'high-priority', name: 'High Priority', importance: 'HIGH' },
] as const;

function isAllowed({ granted, ios }: Notifications.NotificationPermissionsStatus) {
  return granted || ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL;
}

type TPushTrigger = Extract<Notifications.NotificationTrigger, { type: 'push' }>;
const isPushed = (trigger: Notifications.NotificationTrigger): trigger is TPushTrigger =>
  trigger !== null && 'type' in trigger && trigger.type === 'push';

/** The message as it was sent: the package knows the fields of one push service only. */
function dataOf({ request: { trigger, content } }: Notifications.Notification): TPushData {
  const pushed = isPushed(trigger) ? (trigger.remoteMessage?.data ?? trigger.payload) : undefined;
  return pushed ?? content.data ?? {};
}

/** The system shows pictures that lie on the device. */
async function fetchPicture({ id, image }: TNotice) {
  if (!image || !/^https?:/i.test(image)) return undefined;
  const extension = /\.(jpe?g|png|gif)(?=$|\?)/i.exec(image)?.[0] ?? '.png';
  const file = new File(Paths.cache, `notice-${encodeURIComponent(id)}${extension}`);
  const picture = await File.downloadFileAsync(image, file, { idempotent: true }).catch(() => null);
  return picture?.uri;
}

export const push = {
  /** Prepares the device at start and asks the user for permission. Never fails. */
  async register(): Promise<void> {
    try {
      // In use, the app shows by itself what should be seen of a message.
      Notifications.setNotificationHandler({
        handleNotification: async ({ request }) => {
          const isShown = !isPushed(request.trigger);
          return {
            shouldShowBanner: isShown,
            shouldShowList: isShown,
            shouldPlaySound: isShown,
            shouldSetBadge: isShown,
          };
        },
      });
      if (IS_ANDROID) {
        for (const { id, name, importance } of CHANNELS) {
          await Notifications.setNotificationChannelAsync(id, {
            name,
            importance: Notifications.AndroidImportance[importance],
            showBadge: true,
            enableVibrate: true,
            sound: 'default',
          });
        }
      }
      await push.requestPermission();
    } catch (error) {
      crashReporter.captureException(error, {
        message: 'Unable to register remote notification service',
      });
    }
  },

  requestPermission: async (): Promise<boolean> =>
    isAllowed(await Notifications.requestPermissionsAsync()),

  hasPermission: async (): Promise<boolean> => isAllowed(await Notifications.getPermissionsAsync()),

  /** The address of this device for push messages; empty while notifications aren't allowed. */
  async getToken(): Promise<string> {
    if (!(await push.hasPermission())) return '';
    const token = await getServiceToken();
    return token ?? String((await Notifications.getDevicePushTokenAsync()).data);
  },

  /** Returns the end of the subscription. */
  subscribe({ onTap, onMessage }: TPushListener): () => void {
    let lastTap: string | undefined;
    // The tap that has opened the app can be told twice, by itself and when it is asked for; on Android again
    // at later starts, also to the next user.
    const tell = async ({ notification }: Notifications.NotificationResponse) => {
      const tap = `${notification.request.identifier} ${notification.date}`;
      if (tap === lastTap) return;
      lastTap = tap;
      const [followed] = await keyValueStore.getItems([LAST_TAP_KEY]).catch(() => []);
      if (tap === followed) return;
      onTap(dataOf(notification));
      await keyValueStore.setItems([[LAST_TAP_KEY, tap]]).catch(() => {});
    };
    const subscriptions = [
      Notifications.addNotificationResponseReceivedListener((response) => void tell(response)),
      Notifications.addNotificationReceivedListener((notification) => {
        if (isPushed(notification.request.trigger)) onMessage(dataOf(notification));
      }),
    ];
    const stopHearing = hearDataMessages(onMessage);
    const opening = Notifications.getLastNotificationResponse();
    if (opening) {
      void tell(opening);
      Notifications.clearLastNotificationResponse();
    }
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      stopHearing();
    };
  },

  /** Shows a notification of the app's own. One that can't be shown is reported. */
  async show(notice: TNotice): Promise<void> {
    const { id, title, body, subtitle, isUrgent = false, channelId, color, data } = notice;
    try {
      await Notifications.scheduleNotificationAsync({
        identifier: id,
        content: {
          title: title || 'Missing notification title',
          body,
          subtitle,
          data,
          sound: 'default',
          image: await fetchPicture(notice),
          color: color || colors.primary500,
          priority: Notifications.AndroidNotificationPriority[isUrgent ? 'HIGH' : 'DEFAULT'],
          vibrate: [300, 500],
        },
        trigger: IS_ANDROID ? { channelId: channelId || CHANNELS[isUrgent ? 1 : 0].id } : null,
      });
    } catch (error) {
      crashReporter.captureException(error, { message: 'Unable to send notification' });
    }
  },

  /** Takes away what is shown: it was for somebody who no longer uses the device. */
  clear: (): Promise<void> => Notifications.dismissAllNotificationsAsync(),
};
