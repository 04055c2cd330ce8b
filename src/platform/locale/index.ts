import { getCalendars, getLocales } from 'expo-localization';

export type TDeviceLocale = { languageTag: string; languageCode: string; countryCode: string };

/** What the user reads, the preferred language first. The country is empty when the system names none. */
export const getDeviceLocales = (): TDeviceLocale[] =>
  getLocales().map(({ languageTag, languageCode, regionCode }) => ({
    languageTag,
    languageCode: languageCode ?? 'en',
    countryCode: regionCode ?? '',
  }));

export const getDeviceLocale = (): TDeviceLocale =>
  getDeviceLocales()[0] ?? { languageTag: 'en', languageCode: 'en', countryCode: '' };

export const uses24HourClock = () => getCalendars()[0]?.uses24hourClock ?? false;
