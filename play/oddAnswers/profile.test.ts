/*
 * Plays one user's profile, scorecard and badges through playScreens. Each entry gives the taps
 * that lead to a screen and, as `act`, the one whose answers may be odd; `before` grows by one tap
 * from entry to entry.
 */
import { playScreens } from './playScreens';
import { press } from './steps';

// Jest lifts this call above the imports, so the app's modules see 'dev' from their first load.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const mia = { user: 'mia.hartley' };
const openMenu = press('More');
const openProfile = press(/^Hi Mia/);

playScreens([
  {
    name: 'profile',
    ...mia,
    before: [openMenu],
    act: openProfile,
    brief: ['GET /v1/points/V0000201: status 500, once', 'GET /v1/badges/achievement: nothing'],
  },
  { name: 'own scorecard', ...mia, before: [openMenu, openProfile], act: press('My Scorecard') },
  {
    name: 'badges',
    ...mia,
    before: [openMenu, openProfile, press('Badges')],
    act: press('Other'),
    brief: ['GET /v1/badges: a page'],
  },
  {
    name: 'badge',
    ...mia,
    before: [openMenu, openProfile, press('Badges'), press('Other')],
    act: press('Right on time: Bronze'),
  },
]);
