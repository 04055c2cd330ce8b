/*
 * Plays an area coach's sign-in and the ranking of her team while the back end gives odd answers;
 * `asks` narrows the first scene to the calls behind the dashboard.
 */
import { playScreens } from './playScreens';
import { press, signIn } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const rosa = { user: 'rosa.delgado' };

playScreens([
  {
    name: 'dashboard of an area',
    ...rosa,
    asks: /countries|dashboard|metrics|search/,
    act: signIn,
    brief: ['GET /countries: a page', 'GET /v2/users/dashboard/routines/metrics: {}'],
  },
  { name: 'ranking of people', ...rosa, act: press(/^My Team Leaderboard/) },
]);
