import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';

/** The languages that the back end has texts for, with their versions. */
export const getLocales = (brand?: string) => networkManager.get('/i18n/locales', { brand });

/** One language's texts by key. */
export const getLocale = (languageTag: string, brand?: string) =>
  networkManager.get(pathOf`/i18n/locales/${languageTag}/mobile`, { brand });
