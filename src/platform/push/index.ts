import * as Notifications from 'expo-notifications';
import { crashReporter } from '@/platform/crashReporter';
import { IS_ANDROID } from '@/platform/facts';

const CHANNELS = [
  { id: 'normal-priority', name: 'Normal Priority', importance: 'DEFAULT' },
  { id: 'high-priority', name: 'High Priority', importance: 'HIGH' },
] as const;

function isAllowed({ granted, ios }: Notifications.NotificationPermissionsStatus) {
  return granted || ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL;
}

export const push = {
  /** Prepares the device at start and asks the user for permission. Never fails. */
  async register(): Promise<void> {
    try {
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
    const { data } = await Notifications.getDevicePushTokenAsync();
    return String(data);
  },
};
