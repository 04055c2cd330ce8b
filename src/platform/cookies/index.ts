import CookieManager from '@preeternal/react-native-cookie-manager';

/** Removes every cookie, those of web views included. Ends when they are gone. */
export async function clearCookies(): Promise<void> {
  await CookieManager.clearAllStores();
}
