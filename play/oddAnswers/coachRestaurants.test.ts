/*
 * Follows an area coach from the ranking of her restaurants down to one person's scorecard while
 * the back end gives odd answers. Each scene's way there holds the step that the scene before has
 * tried.
 */
import { playScreens } from './playScreens';
import { press } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const rosa = { user: 'rosa.delgado' };
const openRanking = press(/^My Restaurants Leaderboard/);
const openStore = press(/Harbour Street, 011101/);
/**
 * Takes people by the form of their label, whoever they are: two plain words, one of four jobs,
 * then a digit.
 */
const openPerson = press(/^\w+ \w+, (Team Member|Driver|Shift Supervisor|Assistant Manager), \d/);
const toPerson = [openRanking, openStore, press('Users')];
const openScores = press('Scorecard');

playScreens([
  {
    name: 'one restaurant',
    ...rosa,
    before: [openRanking],
    act: openStore,
    again: [openStore],
    brief: ['GET /stores/#/scorecard: {}', 'GET /v1/checklists/status/metrics: status 500, once'],
  },
  { name: 'one person', ...rosa, before: toPerson, act: openPerson, again: [openPerson] },
  {
    name: 'a person’s score',
    ...rosa,
    before: [...toPerson, openPerson],
    act: openScores,
    again: [openScores],
  },
  { name: 'all opportunities', ...rosa, act: press(/^Opportunities \(/) },
]);
