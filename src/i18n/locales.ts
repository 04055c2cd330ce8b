import type { TDeviceLocale } from '@/platform/locale';
import { ENGLISH_LANGUAGE } from './translate';

/** A language that a cache or the back end has, and how new its texts are. */
export type TLocaleVersion = { locale: string; version: number };

/** What to look for: the device's locale, or a tag alone, which only an exact match fits. */
export type TWantedLocale = Pick<TDeviceLocale, 'languageTag'> & Partial<TDeviceLocale>;

/** The texts that are built in. */
export const builtInLocales: readonly TLocaleVersion[] = [{ locale: ENGLISH_LANGUAGE, version: 1 }];

/** Tags become names of files and parts of addresses. */
const LANGUAGE_TAG = /^[a-z]{2,3}(-[a-z\d]+)*$/i;
export const isLanguageTag = (tag: unknown): tag is string =>
  typeof tag === 'string' && LANGUAGE_TAG.test(tag);

/** Reads a list of locales from outside; entries that aren't any are left out. */
export function readLocaleVersions(list: unknown): TLocaleVersion[] {
  if (!Array.isArray(list)) return [];
  return list.flatMap((entry: unknown) => {
    if (typeof entry !== 'object' || !entry || !('locale' in entry)) return [];
    const version = Number('version' in entry ? entry.version : 0);
    return isLanguageTag(entry.locale) && Number.isFinite(version)
      ? [{ locale: entry.locale, version }]
      : [];
  });
}

/** "fr" of "fr-CA". */
export const extractLanguageCode = (tag: string) => tag.replace(/-.*/s, '');

/**
 * The closest match in a list. English takes a regional variant only if it is the device's own;
 * any other language takes the first entry of the same language.
 */
export function findLocaleVersion(
  list: readonly TLocaleVersion[],
  { languageTag, languageCode, countryCode }: TWantedLocale,
): TLocaleVersion | undefined {
  return (
    list.find(
      ({ locale }) => locale === languageTag || locale === `${languageCode}-${countryCode}`,
    ) ??
    list.find(({ locale }) =>
      languageCode === ENGLISH_LANGUAGE
        ? locale === languageCode
        : extractLanguageCode(locale) === languageCode,
    )
  );
}

/**
 * Which language to use, and whether its texts have to be fetched: the back end has a closer match
 * than the cache, or a newer version. No tag: neither of them has the language.
 */
export function isTranslationCacheStale(
  onServer: readonly TLocaleVersion[],
  cached: readonly TLocaleVersion[],
  wanted: TWantedLocale,
): { update: boolean; languageTag?: string } {
  const offered = findLocaleVersion(onServer, wanted);
  const held = findLocaleVersion(cached, wanted);
  if (offered && held && offered.locale !== held.locale) {
    return { update: true, languageTag: offered.locale };
  }
  const isNewer = (offered?.version ?? 0) > (held?.version ?? 0);
  return { update: isNewer || !onServer.length, languageTag: (held ?? offered)?.locale };
}
