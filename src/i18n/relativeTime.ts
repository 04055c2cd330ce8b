import type { TDeviceLocale } from '@/platform/locale';
import { DEFAULT_US_LANGUAGE_CODE } from '@/utils/constants';
import { findDateLocale, setDateLocale, type TRelativeTimeTable } from './dates';
import { extractLanguageCode } from './locales';
import { ENGLISH_LANGUAGE, translate as translateText } from './translate';
import { translationManager } from './translationManager';

const words = <Name extends string>(name: Name) => `common.relativeTime.${name}` as const;

export const ERelativeTimeTranslations = {
  Future: words('in'),
  Past: words('ago'),
  Second: words('second'),
  Seconds: words('seconds'),
  Minute: words('minute'),
  Minutes: words('minutes'),
  Hour: words('hour'),
  Hours: words('hours'),
  Day: words('day'),
  Days: words('days'),
  Week: words('week'),
  Weeks: words('weeks'),
  Month: words('month'),
  Months: words('months'),
  Year: words('year'),
  Years: words('years'),
} as const;

/** The phrases for "in 2 hours" and "3 days ago", in the app's current language. */
export function translateRelativeTime(translate: typeof translateText): TRelativeTimeTable {
  const texts = ERelativeTimeTranslations;
  const many = (key: TTextKey) => `%d ${translate(key)}`;
  const [days, week, weeks] = [texts.Days, texts.Week, texts.Weeks].map((key) => translate(key));
  return {
    future: `${translate(texts.Future)} %s`,
    past: `%s ${translate(texts.Past)}`,
    s: translate(texts.Second),
    ss: many(texts.Seconds),
    m: translate(texts.Minute),
    mm: many(texts.Minutes),
    h: translate(texts.Hour),
    hh: many(texts.Hours),
    d: translate(texts.Day),
    dd(count) {
      const weekCount = Math.round(count / 7);
      if (count < 7) return `${count} ${days}`;
      return weekCount > 1 ? `${weekCount} ${weeks}` : `${week}`;
    },
    M: translate(texts.Month),
    MM: many(texts.Months),
    y: translate(texts.Year),
    yy: many(texts.Years),
  };
}

/**
 * Writes dates as the device's own language and region do, with words for relative time from the
 * app's texts. Where the app doesn't carry that language, and on American devices, nothing changes.
 */
export function configureMomentForDeviceLocale(
  { languageCode, countryCode }: Pick<TDeviceLocale, 'languageCode' | 'countryCode'>,
  translate: typeof translateText,
) {
  const code = `${languageCode}-${countryCode.toLowerCase()}`;
  if (code === DEFAULT_US_LANGUAGE_CODE) return;
  const locale = findDateLocale(code) ?? findDateLocale(languageCode);
  if (locale) setDateLocale(locale, translateRelativeTime(translate));
}

/** From now on dates are written in the user's language, whatever that becomes. */
export const followLocale = () =>
  translationManager.setLocaleHandler(() =>
    configureMomentForDeviceLocale(translationManager.getDeviceLocale(), translateText),
  );

/** The locale for dates that a screen writes in the language of the texts around them. */
export function getMomentLocale() {
  const code = translationManager.getCurrentLocale().toLowerCase();
  return findDateLocale(code) ?? findDateLocale(extractLanguageCode(code)) ?? ENGLISH_LANGUAGE;
}
