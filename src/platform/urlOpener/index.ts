import { Linking } from 'react-native';

export const canOpenURL = (url: string): Promise<boolean> => Linking.canOpenURL(url);

/** Hands an address to the system: the browser, or the app of its scheme, this one included. */
export async function openURL(url: string): Promise<void> {
  await Linking.openURL(url);
}

/** The app's own page of the system settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
