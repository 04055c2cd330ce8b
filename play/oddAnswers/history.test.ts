/*
 * Plays the list of past routines, its filter and a single past routine while the back end gives
 * odd answers. The list and the single routine are played twice, with older and with newer
 * routines, as the two come with other names and other fields.
 */
import { playScreens } from './playScreens';
import { makeDynamic, press, pressFirst } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const older = { user: 'mia.hartley', tab: 'My Routines' };
const newer = { ...older, prepare: makeDynamic };
const history = press('HISTORY');
/**
 * Ends before “Done”, because the choice is applied only by that press, which is the one on trial.
 */
const filter = [history, press('Routine Type'), pressFirst('checkbox', 'Pest walk')];

playScreens([
  {
    name: 'history',
    ...older,
    act: history,
    brief: ['POST /checklists/history: {}', 'GET /checklists/search/criteria: {}'],
  },
  {
    name: 'newer history',
    ...newer,
    act: history,
    brief: ['POST /checklists/history: items.*.name null'],
  },
  {
    name: 'filtered',
    ...older,
    before: filter,
    act: press('Done'),
    // Without a network the list goes, and with it what was chosen.
    again: [press(older.tab), ...filter, press('Done')],
  },
  {
    name: 'past routine',
    ...older,
    before: [history],
    act: press('Start of shift food safety'),
    brief: ['GET /checklists/#: a page'],
  },
  {
    name: 'newer past routine',
    ...newer,
    before: [history],
    act: press('FOOD SAFETY - CRITICAL'),
    brief: ['GET /checklists/#: sections.* null'],
  },
]);
