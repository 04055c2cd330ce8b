import { APPLE_STORE_APP_ID } from '@/config/build';
import { getStoreUrl } from '@/platform/appStore';
import { device } from '@/platform/device';
import { getDeviceLocale } from '@/platform/locale';

/** Test builds are installed beside the app of the store, under names of their own. */
const TEST_BUILD = /\.(debug|qa)$/;

/** The address of the installed app's page on the store; empty when it has none. */
export const getStoreLink = () =>
  getStoreUrl({
    countryCode: getDeviceLocale().countryCode,
    appleStoreAppId: APPLE_STORE_APP_ID,
    applicationName: device.applicationName,
    packageName: device.bundleId.replace(TEST_BUILD, ''),
  });
