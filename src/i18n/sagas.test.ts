/*
 * Runs appTranslationSaga in a store against a faked back end and files in the cache folder, then
 * looks at the language, header and title that result. What the back end offers is set through
 * onServer, and run or runWhile plays one start of the app. The cache is removed before each test
 * but not between the runs of one test, so a later run finds what an earlier one stored.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { all, call, put } from 'redux-saga/effects';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { selectIsAppTranslationInitialized } from '@/auth/launch/selectors';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { files } from '@/platform/files';
import { appTranslationSaga } from './sagas';
import { translate } from './translate';
import { translationManager } from './translationManager';

const TITLE = 'mobile.storeProfile.headerTitle';

/** What the back end has: versions by tag, and a title for each. Nothing: it can't be reached. */
let onServer: Record<string, unknown> | undefined;
/**
 * Emptied at the start of each run, so that downloads are counted per run.
 */
const requested: string[] = [];

// An address with a tag gets that language's texts, any other the list of versions. The address is
// noted before the error is thrown, so failed requests show up as well.
jest.spyOn(networkManager, 'get').mockImplementation(async (url, params) => {
  requested.push(url);
  if (!onServer) throw new Error('offline');
  const [, tag] = /locales\/(.*)\/mobile/.exec(url) ?? [];
  // Tag and brand are part of the title, as in "fr title QVR", so that a test can tell which
  // download it sees.
  if (tag) return { [TITLE]: `${tag} title ${params?.brand ?? ''}`.trim(), odd: 7 };
  return Object.entries(onServer).map(([locale, version]) => ({ locale, version }));
});
const languageHeader = jest.spyOn(networkManager, 'addLanguageHeader');

/** Sets the texts up for each brand at once, or for none. */
async function run(languageTag: string, ...brands: string[]) {
  return runWhile(true, languageTag, ...brands);
}

async function runWhile(isConnected: boolean, languageTag: string, ...brands: string[]) {
  const [languageCode = '', countryCode = ''] = languageTag.split('-');
  jest
    .spyOn(translationManager, 'getDeviceLocale')
    .mockReturnValue({ languageTag, languageCode, countryCode });
  requested.length = 0;
  const store = startStore(
    combineReducers({ appLaunchValidation: appLaunchValidationReducer, network: networkReducer }),
    function* () {
      // Has to come first: the saga reads the connection from the store when it starts, and asks
      // the back end for nothing without one.
      yield put(connectionChange(isConnected));
      const runs = brands.length ? brands : [undefined];
      // Starts the brands side by side, so that their runs overlap. Without a brand there is still
      // one run, with undefined.
      yield all(runs.map((brand) => call(appTranslationSaga, brand)));
    },
  );
  // Gives promises and file access a turn of the event loop until no saga is left.
  while (store.areTasksRunning()) await new Promise(setImmediate);
  return {
    isInitialized: selectIsAppTranslationInitialized(store.getState()),
    locale: translationManager.getCurrentLocale(),
    header: languageHeader.mock.lastCall?.[0],
    title: translate(TITLE),
    downloads: requested.filter((url) => url.endsWith('/mobile')).length,
  };
}

beforeEach(() => files.remove('caches'));

// An exact tag wins even with a lower version; otherwise the first entry of the same language
// does, though English passes over en-GB. Tags with path signs are dropped, which leaves an empty
// list and forces a download for the device's own tag.
it.each([
  ['fr-CA', { en: 4, fr: 2 }, 'fr'],
  ['fr-CA', { fr: 2, 'fr-CA': 1 }, 'fr-CA'],
  ['pt-BR', { 'pt-PT': 1, pt: 1 }, 'pt-PT'],
  ['en-AU', { 'en-GB': 3, en: 3 }, 'en'],
  ['de-AT', { en: 1, fr: 2 }, 'en'],
  ['fr-FR', { '../../fr': 9, 'fr/../x': 9 }, 'fr-FR'],
])('a device set to %s, with %j on offer, shows %s', async (device, offer, tag) => {
  onServer = offer;
  expect(await run(device)).toMatchObject({ isInitialized: true, locale: tag, header: tag });
});

it('downloads a language once, and again when its version rises', async () => {
  onServer = { en: 1, fr: 9 };
  // English 1 is no newer than the built-in English, so French is the one download.
  expect(await run('fr-FR')).toMatchObject({ downloads: 1, title: 'fr title' });
  expect(await run('fr-FR')).toMatchObject({ downloads: 0, title: 'fr title' });
  // The version comes as text here and is turned into a number: 10 is above 9, while as texts "10"
  // would sort below "9".
  onServer = { en: 1, fr: '10' };
  expect(await run('fr-FR')).toMatchObject({ downloads: 1 });
  expect(JSON.parse(await files.readText('caches/locales/versions.json'))).toEqual([
    { locale: 'en', version: 1 },
    { locale: 'fr', version: 10 },
  ]);
});

it('keeps the user’s language without a network, also under a region of its own', async () => {
  onServer = { en: 5, fr: 2 };
  await run('fr-CA');
  onServer = undefined;
  const french = { locale: 'fr-CA', header: 'fr-CA', title: 'fr title', isInitialized: true };
  // The failed list counts as empty, which forces a download of fr-CA. That fails too, so the
  // closest texts held, those of fr, are shown under the device's tag.
  expect(await run('fr-CA')).toMatchObject(french);
  expect(await runWhile(false, 'fr-CA')).toMatchObject(french);
  expect(requested).toEqual([]);
});

it('waits for a slow back end only so long', async () => {
  onServer = { en: 5, fr: 2 };
  await run('fr-CA');
  // The loops that wait for the saga need a real setImmediate.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  // Stalls the first request, the one for the versions, for good.
  jest.spyOn(networkManager, 'get').mockReturnValueOnce(new Promise(() => {}));
  const running = run('fr-CA');
  // The saga must have read its files and reached the race before time moves on; otherwise its
  // delay wouldn't exist yet and would never run out.
  for (let turn = 0; turn < 20; turn += 1) await new Promise(setImmediate);
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  expect(await running).toMatchObject({ title: 'fr title', isInitialized: true });
});

it('speaks in the words of the brand, and never in those of the one before', async () => {
  onServer = undefined;
  expect((await run('en-US', 'QVR')).title).toBe('Restaurant Profile');
  expect(translate('mobile.dashboard.osat.title')).toBe('OSAT - Overall');
  await run('en-US');
  // Getting the key back means that no table in use has a text for it, so the brand's words are
  // gone.
  expect(translate('mobile.dashboard.osat.title')).toBe('mobile.dashboard.osat.title');

  await run('en-US', 'QVR');
  expect((await run('en-US', 'DV')).title).toBe('Drov Profile');
  expect(translate('mobile.dashboard.osat.title')).toBe('mobile.dashboard.osat.title');
});

// Stored English of version 1 gives way to the built-in text without a brand and for QVR. For TRK
// it is shown, provided that versions.json lists it.
it.each([
  [undefined, [{ locale: 'en', version: 1 }], 'Drov Profile'],
  ['QVR', [{ locale: 'en', version: 1 }], 'Restaurant Profile'],
  ['TRK', [], 'Drov Profile'],
  ['TRK', [{ locale: 'en', version: 1 }], 'Changed by the back end'],
])(
  'a text that a new version of the app changes is the new one: brand %s with %j',
  async (brand, versions, title) => {
    onServer = undefined;
    const folder = brand ? `caches/locales-${brand}` : 'caches/locales';
    const stored = { [TITLE]: 'Changed by the back end' };
    await files.writeText(`${folder}/en.json`, JSON.stringify(stored));
    await files.writeText(`${folder}/versions.json`, JSON.stringify(versions));
    expect((await run('en-US', ...(brand ? [brand] : []))).title).toBe(title);
  },
);

it('lets the brand chosen last win over a slower one', async () => {
  onServer = { fr: 1 };
  // Both runs download, but speakSaga sets the language just for the brand that is showing. The
  // slower brand's texts still land in its own folder.
  await run('fr-FR', 'QVR', 'FRC');
  expect(translate(TITLE)).toBe('fr title FRC');
  expect(JSON.parse(await files.readText('caches/locales-QVR/fr.json'))).toEqual({
    [TITLE]: 'fr title QVR',
  });
});

it('falls back to the built-in texts when the cache is damaged', async () => {
  onServer = { en: 2 };
  await run('en-US');
  // Offline, so that no fresh download can replace the damaged file.
  onServer = undefined;
  await files.writeText('caches/locales/en.json', '{"mobile');
  expect(await run('en-US')).toMatchObject({ title: 'Drov Profile', isInitialized: true });
});
