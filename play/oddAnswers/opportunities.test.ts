/*
 * Plays the list of opportunities, choosing from it, a single one, observing it, and the history.
 * The two cases that change something share readOpportunities as their record, so they are well
 * again only when the back end agrees with the good day too. The history has no brief and runs
 * only when ODD_CASES is set.
 */
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, pressFirst } from './steps';

jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const dale = { user: 'dale.morrow' };
const open = press('My Opportunities');
const openFirst = press(/^Get orders out/);
const good = press('As it should be');

/** What the back end holds of this week's opportunities. */
async function readOpportunities(world: WorldClient) {
  const held = await world.held('opportunities');
  // A key that holds nothing counts as an empty list. Only the choice and the statuses are kept,
  // so other fields may differ from the good day.
  return [held[1101], held[3101]].map((opportunities = []) =>
    opportunities.map(({ selected, tasks }) => [
      selected,
      tasks.flatMap(({ taskObservations }) => taskObservations.map(({ status }) => status)),
    ]),
  );
}

playScreens([
  {
    name: 'opportunities',
    // Dale's home begins with them.
    user: 'mia.hartley',
    act: open,
    brief: ['GET /v2/stores/#/opportunities: a page'],
  },
  {
    name: 'choosing opportunities',
    user: 'mia.hartley',
    record: readOpportunities,
    before: [open, pressFirst('checkbox', 'Serve it hot')],
    // The oddity is already in place for the second checkbox, not only for Confirm.
    act: async (phone) => {
      await pressFirst('checkbox', 'Pack what was ordered, and all of it')(phone);
      await phone.press('Confirm');
    },
    again: [press('Confirm')],
  },
  {
    name: 'opportunity',
    ...dale,
    before: [open],
    act: openFirst,
    brief: ['GET /v2/stores/#/opportunities/#: tasks.* null'],
  },
  {
    name: 'observing',
    ...dale,
    record: readOpportunities,
    before: [open, openFirst],
    act: good,
    again: [good],
    brief: ['POST /v2/stores/#/opportunities/#/tasks/#: a page'],
  },
  {
    name: 'past opportunities',
    ...dale,
    before: [open],
    act: press('HISTORY'),
    again: [press('ACTIVE'), press('HISTORY')],
  },
]);
