/*
 * Plays the More menu and two entries pressed in it; only the menu has a brief, so the others run
 * only when ODD_CASES is set.
 */
import { playScreens } from './playScreens';
import { press } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const mia = { user: 'mia.hartley' };
const openMenu = press('More');

playScreens([
  {
    name: 'more menu',
    ...mia,
    act: openMenu,
    brief: ['GET /v1/user-mapps: status 500, once', 'GET /v1/user-mapps: nothing'],
  },
  { name: 'micro-app', ...mia, before: [openMenu], act: press('Stock orders') },
  { name: 'tablet login', ...mia, before: [openMenu], act: press('Tarnwick') },
]);
