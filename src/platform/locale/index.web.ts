import type * as native from './index';

export const getDeviceLocale: typeof native.getDeviceLocale = () => {
  const { language, region = '' } = new Intl.Locale(navigator.language);
  return { languageTag: navigator.language, languageCode: language, countryCode: region };
};

/** A browser knows only how the time is written in its language. */
export const uses24HourClock: typeof native.uses24HourClock = () =>
  new Intl.DateTimeFormat(navigator.language, { hour: 'numeric' })
    .resolvedOptions()
    .hourCycle?.startsWith('h2') ?? false;
