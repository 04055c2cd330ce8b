/*
 * Runs the coach's dashboard against a simulated back end, whose `world` records the calls and can
 * be told to fail. The tests cover which requests are made and which are spared, how a failure in
 * one widget leaves the others alone, and what happens when the countries can't be loaded.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AreaCoachDashboardNavigator } from '../navigator';

const FIGURES = {
  routines: 'v2/users/dashboard/routines/metrics',
  opportunities: 'v2/users/dashboard/opportunities/metrics',
  scores: 'v1/users/dashboard/stores/scorecard',
  stores: 'v1/users/dashboard/stores/leaderboard',
  team: 'v1/users/dashboard/team/leaderboard',
};

it('asks for the figures of the chosen area, and again only for what it doesn’t know', async () => {
  const { world, shows } = await openScreen(AreaCoachDashboardNavigator, { user: 'rosa.delgado' });
  // One country, one franchisee, one region: there is nothing to choose.
  await shows('Severn and avon 1');
  await shows(/^My Team Leaderboard \(/);
  const scope = { countryIsoCode: 'GBR', franchiseeId: '4101', regionId: '11', areaId: '111' };
  // `toMatchObject` also compares the length of an array, so each path must have been called
  // exactly once.
  for (const path of Object.values(FIGURES)) {
    expect(await world.calls('GET', path)).toMatchObject([{ query: scope }]);
  }

  await fireEvent.press(screen.getByRole('radio', { name: 'Month' }));
  // The option "Week" asks with MONTH and "Month" with YEAR: the query names the span of the
  // chart, the option its points.
  const periods = [{ query: { period: 'MONTH' } }, { query: { period: 'YEAR' } }];
  await waitFor(async () =>
    expect(await world.calls('GET', FIGURES.stores)).toMatchObject(periods),
  );
  await waitFor(() => expect(screen.queryByText(/^The data is calculated/)).toBeNull());
  await fireEvent.press(screen.getByRole('radio', { name: 'Week' }));
  await waitFor(() => expect(screen.getAllByText(/^The data is calculated/)).toHaveLength(2));
  // Still the same two calls after going back to "Week", so the first answer was used again.
  expect(await world.calls('GET', FIGURES.stores)).toMatchObject(periods);
  expect(await world.calls('GET', FIGURES.scores)).toMatchObject(periods);
});

it('says which figures couldn’t be loaded, and leaves the others', async () => {
  const counts = (storeId: number, storeName: string, totalRoutine: number | null) => ({
    storeId,
    storeName,
    statuses: [
      { status: 'NOT_SUBMITTED', totalRoutine },
      // Hasn't ended, and has no share of what has.
      { status: 'IN_PROGRESS', totalRoutine: 36 },
    ],
  });
  // A count that isn't known isn't none, and takes no other restaurant's along.
  const body = [counts(1101, 'Harbour Street', null), counts(1102, 'Abbey Square', 12)];
  const { world, shows } = await openScreen(AreaCoachDashboardNavigator, {
    user: 'rosa.delgado',
    prepare: async ({ disturb }) => {
      await disturb({ path: FIGURES.routines, status: 200, body });
      await disturb({ path: FIGURES.stores, status: 500 });
    },
  });
  await shows(/^My Team Leaderboard \(/);
  // 12 of 12, as the null is skipped and the 36 in progress don't count. With them it would be 12
  // of 48, or 25%.
  screen.getByRole('button', { name: 'Missed: 100%, 12, Routines (12)' });
  screen.getByText('Harbour Street: This couldn’t be loaded');
  // A string has to match the whole text and only one element, so this is the leaderboard's
  // message and not the one with the restaurant's name.
  screen.getByText('This couldn’t be loaded');
  for (const button of screen.getAllByText('Try again')) await fireEvent.press(button);
  await shows('My Restaurants Leaderboard (3)');
  await waitFor(() => expect(screen.queryByText(/This couldn’t be loaded$/)).toBeNull());
  // The team's figures had arrived, so trying again must not ask for them a second time.
  expect(await world.calls('GET', FIGURES.team)).toHaveLength(1);
});

it('doesn’t take a list of countries that is missing for none', async () => {
  const { shows } = await openScreen(AreaCoachDashboardNavigator, {
    user: 'helen.ward',
    prepare: ({ disturb }) => disturb({ path: 'countries', status: 500 }),
  });
  await shows('This couldn’t be loaded');
  await fireEvent.press(screen.getByText('Try again'));
  // Her brand counts by periods of its own, and doesn't rank people.
  await shows('My Restaurants Leaderboard (2)');
  // Checked only after the other leaderboard is there, as before that nothing would be found in
  // any case.
  expect(screen.queryByText(/^My Team Leaderboard/)).toBeNull();
  expect(screen.queryByRole('radio', { name: 'Month' })).toBeNull();
});
