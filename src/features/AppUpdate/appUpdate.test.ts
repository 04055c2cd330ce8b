/*
 * Tests version comparison, the parsing of descriptions, the store addresses and the reminder
 * saga. The reminder tests run the real reducers and saga in a store. Only the platform, the
 * installed version and the answer of axios are replaced, so each case goes from the page's text
 * to the parameters of the opened modal.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import axios from 'axios';
import { Platform } from 'react-native';
import { handleSelectVendorTool } from '@/auth/launch/actions';
import { openModal } from '@/components/modals/actions';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { getStoreUrl } from '@/platform/appStore';
import { device } from '@/platform/device';
import { parseAppUpdateDescriptions } from './descriptions';
import { setNotRemindingAppStoreVersion, updateReminderSlice } from './reducer';
import { updateReminderSaga } from './sagas';
import { isVersionLower } from './versions';

const app = {
  countryCode: 'GB',
  appleStoreAppId: '42',
  applicationName: 'DrovBot',
  packageName: 'com.velmora.drovbot',
};

// Parts compare as numbers: as strings, 2.10.0 would come before 2.9.9. A pre-release is older
// than its release. A minimum that isn't a full version, such as 2.1 or an empty text, makes
// nothing older.
it.each([
  ['2.9.9', '2.10.0', true],
  ['2.10.0', '2.10.0', false],
  ['3.0.0-beta.1', '3.0.0', true],
  ['1.0.0', '2.1', false],
  ['1.0.0', '', false],
])('%s is older than %s: %s', (installed, minimum, isOlder) => {
  expect(isVersionLower(installed, minimum)).toBe(isOlder);
});

it('takes each text of a description as a paragraph or a bullet point', () => {
  // The empty run is dropped. The empty object beside the list item adds nothing, yet doesn't make
  // the list count as broken, since only a falsy part does that.
  const blocks = [
    { type: 'paragraph', children: [{ text: 'Quicker ' }, { text: 'start' }, { text: '' }] },
    { type: 'ul', children: [{ children: [{ text: 'Photos' }] }, {}] },
    {},
  ];
  expect(parseAppUpdateDescriptions(blocks)).toEqual([
    { type: 'text', text: 'Quicker ' },
    { type: 'text', text: 'start' },
    { type: 'li', text: 'Photos' },
  ]);
  // The null child marks the list as broken. Its first child has no children and so gives no
  // bullet point, but its own text is then taken as a paragraph.
  const broken = '[{ "type": "ul", "children": [{ "text": "Photos" }, null] }]';
  expect(parseAppUpdateDescriptions(JSON.parse(broken))).toEqual([
    { type: 'text', text: 'Photos' },
  ]);
  // What is no list, at the top or as children, counts as an empty one, so none of these throws.
  for (const unreadable of ['null', '"Quicker start"', '[null, { "children": "Quicker start" }]']) {
    expect(parseAppUpdateDescriptions(JSON.parse(unreadable))).toEqual([]);
  }
});

it('knows the app’s page on each store, if the build has one', () => {
  expect(getStoreUrl(app)).toMatch(/\/gb\/app\/drovbot\/id42$/);
  // Without a country code this store's address can't be built, and the result is empty instead of
  // a broken link.
  expect(getStoreUrl({ ...app, countryCode: '' })).toBe('');
  jest.replaceProperty(Platform, 'OS', 'android');
  expect(getStoreUrl(app)).toMatch(/\?id=com\.velmora\.drovbot$/);
  jest.replaceProperty(Platform, 'OS', 'web');
  expect(getStoreUrl(app)).toBe('');
});

describe('the reminder of a newer version', () => {
  const get = jest.spyOn(axios, 'get');
  beforeEach(() => {
    jest.replaceProperty(Platform, 'OS', 'android');
    jest.replaceProperty(device, 'appVersion', '3.3.9');
    get.mockClear();
  });

  // Plays one sign-in against a given store page and returns the parameters of each modal opened.
  // Connection and earlier answer must be in the store before handleSelectVendorTool, which starts
  // the check.
  async function remind(page: string, { answered = '', isOnline = true } = {}) {
    get.mockResolvedValue({ data: page });
    const reducer = combineReducers({
      featureToggles: featureToggleReducer,
      network: networkReducer,
      updateReminder: updateReminderSlice.reducer,
    });
    const { dispatch, payloadsOf } = startStore(reducer, updateReminderSaga);
    dispatch(connectionChange(isOnline));
    dispatch(setNotRemindingAppStoreVersion(answered));
    dispatch(handleSelectVendorTool());
    // Lets the pending promise callbacks run, so that the saga has got its page and decided before
    // the actions are read.
    await new Promise(setImmediate);
    return payloadsOf(openModal).map(({ params }) => params);
  }
  // The words before the number must match the expression in scrapeVersionFromStorePages, or no
  // version is found.
  const storePage = (version: string) => `<p>What is new in the version ${version}</p>`;

  it('comes once for each version', async () => {
    const offer = { newVersion: '3.4.0', storeLink: expect.stringContaining('com.velmora') };
    expect(await remind(storePage('3.4.0'))).toEqual([offer]);
    // An answer to 3.3.0 doesn't cover 3.4.0, so the offer comes again; an answer to 3.4.0 does.
    expect(await remind(storePage('3.4.0'), { answered: '3.3.0' })).toEqual([offer]);
    expect(await remind(storePage('3.4.0'), { answered: '3.4.0' })).toEqual([]);
  });

  it('stays away without anything newer, or a page that tells it', async () => {
    expect(await remind(storePage('3.3.9'))).toEqual([]);
    expect(await remind(storePage('3-4-0'))).toEqual([]);
    // No version is found here, so the saga compares 3.3.9 with an empty text, which is never
    // newer.
    expect(await remind('<html></html>')).toEqual([]);
    // Forgets the requests of the runs above, so that the last check sees only the offline one.
    get.mockClear();
    expect(await remind(storePage('3.4.0'), { isOnline: false })).toEqual([]);
    expect(get).not.toHaveBeenCalled();
  });
});
