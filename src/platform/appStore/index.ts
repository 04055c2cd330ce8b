import { Platform } from 'react-native';

type TAppIdentity = {
  /** Two letters; the iOS app store has a page for each country. */
  countryCode: string;
  appleStoreAppId?: string;
  applicationName: string;
  packageName: string;
};

/** The system's name as the back end knows it. */
export const OPERATING_SYSTEM = Platform.OS;

/** The app's public page on the system's app store; empty when it has none. */
export function getStoreUrl(app: TAppIdentity): string {
  const { countryCode, appleStoreAppId, applicationName, packageName } = app;
  if (Platform.OS === 'android' && packageName) {
    return `https://play.google.com/store/apps/details?id=${packageName}`.toLowerCase();
  }
  if (Platform.OS === 'ios' && countryCode && applicationName && appleStoreAppId) {
    const page = `${countryCode}/app/${applicationName}/id${appleStoreAppId}`;
    return `https://apps.apple.com/${page}`.toLowerCase();
  }
  return '';
}
