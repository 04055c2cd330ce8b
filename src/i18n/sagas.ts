import { call, delay, put, race, select, spawn, take } from 'typed-redux-saga';
import { setIsAppLaunchInProgress, setIsAppTranslationInitialized } from '@/auth/launch/actions';
import { selectIsAppTranslationInitialized } from '@/auth/launch/selectors';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { networkManager } from '@/network/networkManager';
import { crashReporter } from '@/platform/crashReporter';
import type { TDeviceLocale } from '@/platform/locale';
import { getLocale, getLocales } from './api';
import {
  isLanguageTag,
  readLocaleVersions,
  type TLocaleVersion,
  type TWantedLocale,
} from './locales';
import { ENGLISH_LANGUAGE } from './translate';
import { readTexts } from './translationCache';
import { translationManager } from './translationManager';

/** The user waits for newer texts only so long; those that come later are there at the next start. */
const PATIENCE = 5000;

async function fetchLocaleVersions(brand?: string): Promise<TLocaleVersion[]> {
  try {
    return readLocaleVersions(await getLocales(brand));
  } catch (error) {
    crashReporter.captureException(error, { message: 'Failed to get locale versions' });
    return [];
  }
}

async function fetchTexts(languageTag: string, brand?: string) {
  try {
    return readTexts(await getLocale(languageTag, brand));
  } catch (error) {
    crashReporter.captureException(error, { message: 'Failed to get locale', languageTag });
    return {};
  }
}

/** Fetches newer texts if there are any. Gives the tag of the language to use. */
async function checkForTranslationsUpdate(
  onServer: readonly TLocaleVersion[],
  wanted: TWantedLocale,
  brand?: string,
  isForced = false,
): Promise<string> {
  const { update, languageTag } = isForced
    ? { update: true, languageTag: wanted.languageTag }
    : translationManager.doesTranslationRequireUpdate(onServer, wanted, brand);
  if (!isLanguageTag(languageTag)) return ENGLISH_LANGUAGE;
  if (update) {
    const texts = await fetchTexts(languageTag, brand);
    if (Object.keys(texts).length) {
      await translationManager.updateTranslation(onServer, languageTag, texts, brand);
    } else {
      translationManager.showClosestTexts(languageTag, wanted, brand);
    }
  }
  return languageTag;
}

/** Fetches what the back end has newer for this device. Gives the tag of the language to use. */
async function fetchNewerTexts(
  request: Promise<readonly TLocaleVersion[]>,
  deviceLocale: TDeviceLocale,
  brand?: string,
) {
  const onServer = await request;
  if (deviceLocale.languageCode !== ENGLISH_LANGUAGE) {
    await checkForTranslationsUpdate(onServer, { languageTag: ENGLISH_LANGUAGE }, brand);
  }
  return checkForTranslationsUpdate(onServer, deviceLocale, brand, !onServer.length);
}

function* speakSaga(languageTag: string, brand?: string) {
  // Meanwhile another brand may have been chosen, whose own run sets the language.
  if (translationManager.isShowing(brand)) {
    translationManager.setLocale(languageTag);
    networkManager.addLanguageHeader(languageTag);
  }
  if (!(yield* select(selectIsAppTranslationInitialized))) {
    yield* put(setIsAppTranslationInitialized(true));
  }
}

/** Gives the app its texts: first those on the device, then what the back end has newer. */
export function* appTranslationSaga(brand?: string) {
  const deviceLocale = translationManager.getDeviceLocale();
  // The back end answers while the device reads.
  const request = (yield* select(selectIsNetworkConnected)) && fetchLocaleVersions(brand);
  yield* call(() => (brand ? translationManager.initBrand(brand) : translationManager.init()));
  let { languageTag } = deviceLocale;
  try {
    const answer = request
      ? yield* race({
          tag: call(fetchNewerTexts, request, deviceLocale, brand),
          isOver: delay(PATIENCE),
        })
      : undefined;
    if (answer?.tag) languageTag = answer.tag;
    else translationManager.showClosestTexts(languageTag, deviceLocale, brand);
    yield* call(speakSaga, languageTag, brand);
  } catch (error) {
    crashReporter.captureException(error, {
      message: 'Failed to set up application translation',
      brand,
      languageTag,
    });
  }
}

/**
 * Gives the first screen its texts. Who can read those on the device gets newer ones when the start
 * is over.
 */
export function* firstTranslationSaga() {
  yield* call([translationManager, translationManager.init]);
  if (!translationManager.isInDeviceLanguage) {
    yield* call(appTranslationSaga);
    return;
  }
  const deviceLocale = translationManager.getDeviceLocale();
  translationManager.showClosestTexts(deviceLocale.languageTag, deviceLocale);
  yield* call(speakSaga, deviceLocale.languageTag);
  yield* spawn(function* newerTextsSaga() {
    while ((yield* take(setIsAppLaunchInProgress)).payload);
    if (translationManager.isShowing()) yield* call(appTranslationSaga);
  });
}
