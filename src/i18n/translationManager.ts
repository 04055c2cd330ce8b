import { crashReporter } from '@/platform/crashReporter';
import { getDeviceLocale, uses24HourClock } from '@/platform/locale';
import {
  builtInLocales,
  extractLanguageCode,
  findLocaleVersion,
  isTranslationCacheStale,
  type TLocaleVersion,
  type TWantedLocale,
} from './locales';
import { catalogue, ENGLISH_LANGUAGE, type TTexts } from './translate';
import { translationCache } from './translationCache';

/** What a brand says in its own words; loaded when the brand is first used. */
const brandTexts: Partial<Record<string, () => TTexts>> = {
  'DV-US': () => (require('./brandTexts/dvUs') as typeof import('./brandTexts/dvUs')).dvUsTexts,
  QVR: () => (require('./brandTexts/qvr') as typeof import('./brandTexts/qvr')).qvrTexts,
  FRC: () => (require('./brandTexts/frc') as typeof import('./brandTexts/frc')).frcTexts,
};

/** A brand that says nothing in its own words gets all of its texts from the back end. */
const builtInFor = (brand?: string) => (!brand || brandTexts[brand] ? builtInLocales : []);

const isBuiltIn = ({ locale, version }: TLocaleVersion, brand?: string) =>
  builtInFor(brand).some((own) => own.locale === locale && own.version >= version);

/** Chooses the app's language, and keeps the texts of each brand and language. */
export class TranslationManager {
  private static instance?: TranslationManager;

  static getInstance() {
    TranslationManager.instance ??= new TranslationManager();
    return TranslationManager.instance;
  }

  private readonly deviceLocale = getDeviceLocale();
  /** Whose texts are shown; none before a brand is known. */
  private brand?: string;
  /** What each brand's cache holds. */
  private readonly cached = new Map<string | undefined, readonly TLocaleVersion[]>();
  private localeHandler = () => {};

  constructor() {
    catalogue.locale = this.deviceLocale.languageTag;
  }

  getDeviceLocale() {
    return this.deviceLocale;
  }

  getCurrentLocale() {
    return catalogue.locale;
  }

  is24Hour() {
    return uses24HourClock();
  }

  get isDeviceLanguageDefaultOrNotSupported() {
    return catalogue.locale === ENGLISH_LANGUAGE;
  }

  setLocale(languageTag: string) {
    catalogue.locale = languageTag;
    this.localeHandler();
  }

  /** What is to be done now and with each change of the language. */
  setLocaleHandler(handler: () => void) {
    this.localeHandler = handler;
    handler();
  }

  /** Whether the texts are in the language that the user prefers. */
  get isInDeviceLanguage() {
    return extractLanguageCode(catalogue.locale) === this.getDeviceLocale().languageCode;
  }

  /** Shows the texts that the device keeps for no brand in particular. */
  async init() {
    this.brand = undefined;
    catalogue.brandTexts = undefined;
    await this.readCache(undefined);
  }

  /** Shows the texts that the device keeps for a brand, with the brand's own words under them. */
  async initBrand(brand: string) {
    this.brand = brand;
    catalogue.brandTexts = brandTexts[brand]?.();
    await this.readCache(brand);
  }

  /** False once another brand's texts have been asked for. */
  isShowing(brand?: string) {
    return this.brand === brand;
  }

  doesTranslationRequireUpdate(
    onServer: readonly TLocaleVersion[],
    wanted: TWantedLocale,
    brand?: string,
  ) {
    return isTranslationCacheStale(onServer, this.cachedFor(brand), wanted);
  }

  /** Takes texts from the back end into use and into the cache. */
  async updateTranslation(
    onServer: readonly TLocaleVersion[],
    languageTag: string,
    texts: TTexts,
    brand?: string,
  ) {
    const isThis = ({ locale }: TLocaleVersion) => locale === languageTag;
    const held = this.cachedFor(brand);
    // Without the server's list the version is unknown: the next list may have a newer one.
    const entry = onServer.find(isThis) ?? held.find(isThis) ?? { locale: languageTag, version: 0 };
    const versions = [...held.filter((one) => !isThis(one)), entry];
    this.cached.set(brand, versions);
    if (this.isShowing(brand)) this.addTexts(languageTag, texts);
    await translationCache.write(brand, languageTag, texts, versions);
  }

  /** Shows the closest texts that the device keeps under a tag whose own couldn't be fetched. */
  showClosestTexts(languageTag: string, wanted: TWantedLocale, brand?: string) {
    const closest = findLocaleVersion(this.cachedFor(brand), wanted);
    const texts = closest && catalogue.tables[closest.locale];
    if (texts && !catalogue.tables[languageTag] && this.isShowing(brand)) {
      catalogue.tables = { ...catalogue.tables, [languageTag]: texts };
    }
  }

  private cachedFor(brand?: string) {
    return this.cached.get(brand) ?? builtInFor(brand);
  }

  private async readCache(brand?: string) {
    let locale = ENGLISH_LANGUAGE;
    let texts: TTexts = { ...catalogue.builtInTexts, ...catalogue.brandTexts };
    try {
      const versions = (await translationCache.readVersions(brand)) ?? builtInFor(brand);
      this.cached.set(brand, versions);
      const closest = findLocaleVersion(versions, this.getDeviceLocale());
      // Earlier versions of the app have stored theirs, too, which may say something else by now.
      if (closest && !isBuiltIn(closest, brand)) {
        texts = (await translationCache.readTable(brand, closest.locale)) ?? texts;
        locale = closest.locale;
      }
    } catch (error) {
      crashReporter.captureException(error, { level: 'warning', brand });
    }
    if (!this.isShowing(brand)) return;
    catalogue.tables = {};
    this.addTexts(locale, texts);
    this.setLocale(locale);
  }

  /** The language without a region takes over what it lacks. */
  private addTexts(languageTag: string, texts: TTexts) {
    const { tables } = catalogue;
    const language = extractLanguageCode(languageTag);
    catalogue.tables = {
      ...tables,
      [language]: { ...texts, ...tables[language] },
      [languageTag]: texts,
    };
  }
}

export const translationManager = TranslationManager.getInstance();
