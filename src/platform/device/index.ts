import * as Application from 'expo-application';
import * as Device from 'expo-device';

/** What is installed, and on what. Never changes while the app runs. */
export const device = {
  appVersion: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  bundleId: Application.applicationId ?? '',
  applicationName: Application.applicationName ?? '',
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  deviceName: Device.deviceName ?? Device.modelName ?? '',
};
