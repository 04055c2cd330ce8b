import type * as native from './index';

const describe = (languageTag: string) => {
  const { language, region = '' } = new Intl.Locale(languageTag);
  return { languageTag, languageCode: language, countryCode: region };
};

export const getDeviceLocales: typeof native.getDeviceLocales = () =>
  navigator.languages.map(describe);

export const getDeviceLocale: typeof native.getDeviceLocale = () => describe(navigator.language);

/** A browser knows only how the time is written in its language. */
export const uses24HourClock: typeof native.uses24HourClock = () =>
  new Intl.DateTimeFormat(navigator.language, { hour: 'numeric' })
    .resolvedOptions()
    .hourCycle?.startsWith('h2') ?? false;
