/*
 * Plays the dashboard of a restaurant and the screens behind it while the back end gives odd
 * answers. Opening the dashboard is on trial in two scenes and only the way there in the others.
 */
import { playScreens } from './playScreens';
import { press } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const mia = { user: 'mia.hartley' };
/**
 * Gets the cards of brand B, among them today's forecast, which the sales scene opens; so that
 * scene can't be played with `mia`.
 */
const dale = { user: 'dale.morrow' };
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
  {
    name: 'guest comments',
    ...mia,
    before: [openDashboard],
    act: press('See all Guest Comments'),
    brief: ['GET /v2/stores/#/feedback: status 500, once'],
  },
  { name: 'team', ...mia, before: [openDashboard], act: press('Team') },
  { name: 'cards of brand B', ...dale, asks: /plek|osat|b2b|forecast/, act: openDashboard },
  {
    name: 'sales',
    ...dale,
    before: [openDashboard],
    act: press("View Today's Forecast"),
    brief: ['GET /v1/sales/channels: nothing'],
  },
]);
