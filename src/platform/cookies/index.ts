import { requireOptionalNativeModule } from 'expo';
import { type TurboModule, TurboModuleRegistry } from 'react-native';

// A build can do without either: what it would clear stays then, and nobody is kept from logging out.

interface ICookieManager extends TurboModule {
  clearAllStores(): Promise<boolean>;
}

/** `@preeternal/react-native-cookie-manager`, whose own script ends where its native half is missing. */
const cookieManager = TurboModuleRegistry.get<ICookieManager>('CookieManager');

/** `modules/web-data`. */
const webData = requireOptionalNativeModule<{ clear(): Promise<void> }>('WebData');

/** Removes every cookie, and what pages have stored besides. Ends when all that is gone. */
export async function clearCookies(): Promise<void> {
  await Promise.all([cookieManager?.clearAllStores(), webData?.clear()]);
}
