/*
 * Plays the app's start and end: the login screen, a forced update, signing in, a restart and
 * logging out. Some entries first change the back end by `prepare`, so that the start meets a flag
 * or a brand it otherwise wouldn't. Because a start sends many calls, `asks` narrows most of these
 * entries to the calls that matter to them.
 */
import { act } from '@testing-library/react-native';
import { navigate } from '@/navigation/service';
import { device } from '@/platform/device';
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, restart, signIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

async function demandUpdate(world: WorldClient) {
  // The replaced version lasts until Jest restores its mocks.
  jest.replaceProperty(device, 'appVersion', '1.0.0');
  // The flag and the minimum go together: with the flag on, the device's 1.0.0 lies below 99.0.0,
  // so the update is demanded.
  await world.change('content', {
    flags: { AppForceUpdate: true },
    upgradeRequirement: { minimalVersionNumber: '99.0.0' },
  });
}

/** Only one brand has a notice on the use of the app. */
const showNotice = (world: WorldClient) =>
  world.change('restaurants', { 1101: { site: { brand: 'FRC' } } });

// Entries without `act` take their odd answers from the start itself, and those without `user`
// stay on the login screen. Logging out takes 'Log Out' twice, so the first tap stands in `before`
// and the second is the `act`.
playScreens([
  { name: 'login', brief: ['GET /i18n/locales: nothing'] },
  {
    name: 'careers',
    // Goes to the screen by the navigation service, without a tap.
    act: () => act(() => navigate('AUTH_NAVIGATOR', { screen: 'CAREERS' })),
    brief: ['POST /apply/proxy-es/search-en-us/posting/_search: {}'],
  },
  { name: 'forced update', prepare: demandUpdate, asks: /upgrade/ },
  {
    name: 'home of a shift leader',
    user: 'mia.hartley',
    // What its other tabs show belongs to those.
    asks: /token|profile|shift$|GET .checklists$|points|brandFeature|notification.(register|histories.count)/,
    act: signIn,
    brief: [
      'POST /oauth2/token: half an answer',
      'GET /v1/users/profile: no answer',
      'GET /my-current-shift: store.countryIsoCode null',
      'GET /checklists: checklists.* null',
      'GET /checklists: a page',
    ],
  },
  {
    name: 'next start',
    user: 'mia.hartley',
    asks: /feature-flags|brandFeature|profile|current-shift|equipment|i18n/,
    act: restart,
    brief: ['GET /my-current-shift: status 500, once'],
  },
  {
    name: 'legal notice',
    user: 'mia.hartley',
    prepare: showNotice,
    asks: /current-shift|brandFeature/,
    act: signIn,
    believed: /primaryBrand/,
  },
  {
    name: 'logout',
    user: 'mia.hartley',
    before: [press('More'), press(/^Hi Mia/), press('Log Out')],
    asks: /logout/,
    act: press('Log Out'),
    again: [press(/^Hi Mia/), press('Log Out'), press('Log Out')],
    brief: ['POST /logout: a lost answer'],
  },
]);
