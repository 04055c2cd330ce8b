import { getCalendars, getLocales } from 'expo-localization';

export type TDeviceLocale = { languageTag: string; languageCode: string; countryCode: string };

/** The first language that the user prefers. The country is empty when the system names none. */
export function getDeviceLocale(): TDeviceLocale {
  const [first] = getLocales();
  return {
    languageTag: first?.languageTag ?? 'en',
    languageCode: first?.languageCode ?? 'en',
    countryCode: first?.regionCode ?? '',
  };
}

export const uses24HourClock = () => getCalendars()[0]?.uses24hourClock ?? false;
