import CookieManager from '@preeternal/react-native-cookie-manager';
import { requireOptionalNativeModule } from 'expo';

/** `modules/web-data`, which a build can do without. */
const webData = requireOptionalNativeModule<{ clear(): Promise<void> }>('WebData');

/** Removes every cookie, and what pages have stored besides. Ends when all that is gone. */
export async function clearCookies(): Promise<void> {
  await Promise.all([CookieManager.clearAllStores(), webData?.clear()]);
}
