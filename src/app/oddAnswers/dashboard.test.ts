/*
 * Lists three screens of one user for playScreens; the scorecard and the leaderboard are reached
 * through the dashboard, so its opening step is the act of one row and the before of two.
 */
import { playScreens } from './playScreens';
import { press } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const mia = { user: 'mia.hartley' };
const openDashboard = press('My Restaurant');

playScreens([
  {
    name: 'dashboard',
    ...mia,
    act: openDashboard,
    brief: [
      'GET /stores/#/dashboard: nothing',
      'GET /v1/checklists/status/metrics: status 500, once',
    ],
  },
  { name: 'scorecard', ...mia, before: [openDashboard], act: press('Drov Scorecard') },
  { name: 'leaderboard', ...mia, before: [openDashboard], act: press('DrovBot Leaderboard') },
]);
