/*
 * Opens the dashboard, the forecast and the score card in a simulated app and checks what they
 * show when things go wrong or the day changes. The tests make chosen requests fail or lag through
 * the app's world, either in prepare, before the screen's first request, or later, once the first
 * figures are there. Some read the recorded calls or the store instead of the screen.
 */
import { awaitMidnight } from '@play/awaitMidnight';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RestaurantForecast } from '@/features/Metrics/screens/RestaurantForecast';
import { dateNow, shownInZone, utcDate } from '@/i18n/dates';
import { now, setClock } from '@/utils/clock';
import { DATE_SEPARATED_BY_COMMA_FORMAT, DAY_IN_MS } from '@/utils/time';
import { fetchLeaderboard } from '../actions';
import { Dashboard } from './Dashboard';
import { ScoreCard } from './ScoreCard';

afterEach(() => {
  // Some tests carry the clock past midnight. Left like that, the next one would start on another
  // day.
  setClock();
  jest.restoreAllMocks();
});

// There are two ways to get nothing: a failure, and a successful answer that is empty. Just the
// first may show an error.
it.each([
  ['can’t be had', { status: 500 }],
  ['says nothing', { status: 200, body: [] }],
])('shows the other cards when the dashboard’s own answer %s', async (_, answer) => {
  const path = 'stores/*/dashboard';
  const app = await openScreen(Dashboard, {
    // Set up in prepare, since the screen sends this request as soon as it mounts. It holds for
    // repeated requests too.
    prepare: (world) => world.disturb({ path, times: 'always', ...answer }),
  });
  // The routines ask for their own figures, so a number in brackets shows that they didn't wait
  // for the dashboard.
  await app.shows(/^Routines \(\d+\)$/);
  expect(screen.queryByText('This couldn’t be loaded') !== null).toBe(answer.status === 500);
  expect(screen.queryByText('Drov Scorecard')).toBeNull();
});

it('counts the routines of another yesterday once midnight has passed', async () => {
  const passMidnight = awaitMidnight();
  const app = await openScreen(Dashboard);
  await app.shows(/^Routines \(\d+\)$/);
  // The start dates of all metrics requests so far, in milliseconds and in the order they were
  // sent.
  const days = async () =>
    (await app.world.calls('GET', 'v1/checklists/status/metrics')).map(({ query }) =>
      Date.parse(Object(query).dateFrom),
    );
  // The default of 0 satisfies the type. If no call had been made, the comparison below would
  // fail.
  const [yesterday = 0] = await days();

  await passMidnight();
  // Earlier calls stay on record, so the last one is looked at. Its start has to be exactly one
  // day after the first one's.
  await waitFor(async () => expect((await days()).at(-1)).toBe(yesterday + DAY_IN_MS));
});

it('counts the one day that was marked on the calendar', async () => {
  const app = await openScreen(Dashboard);
  await app.shows(/^Routines \(\d+\)$/);
  await fireEvent.press(screen.getByRole('button', { name: 'Date Range: Yesterday' }));
  const yesterday = dateNow().subtract(1, 'day');
  await fireEvent.press(
    await screen.findByRole('button', { name: yesterday.format('dddd, D MMMM YYYY') }),
  );
  // A single press on the calendar is enough: the range then starts and ends on the same day,
  // which is why the label below shows that date twice.
  await fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  const day = yesterday.format('L');
  await screen.findByRole('button', { name: `Date Range: Custom: ${day} - ${day}` });
});

it('never takes yesterday’s sales for today’s', async () => {
  const passMidnight = awaitMidnight();
  const app = await openScreen(RestaurantForecast, { user: 'dale.morrow' });
  await app.shows('Total sales for today');
  const inLondon = utcDate(shownInZone(now(), 'Europe/London'));
  // Worked out before midnight passes, so the check afterwards looks for the date of the day that
  // has ended.
  const day = inLondon.format(DATE_SEPARATED_BY_COMMA_FORMAT);
  // From here on no new sales arrive, so the heading for today has to go without an answer to
  // replace it.
  await app.world.disturb({ path: 'v1/sales/**', status: 500, delay: 300, times: 'always' });
  await passMidnight();
  expect(screen.getByText(day)).toBeTruthy();
  await waitFor(() => expect(screen.queryByText('Total sales for today')).toBeNull());
});

it('doesn’t wait for the last restaurant’s ranking with the next one’s', async () => {
  const app = await openScreen(ScoreCard);
  // A minute is far longer than waitFor waits. The test can therefore pass only if the second
  // restaurant's rows arrive while the first request is still pending.
  await app.world.disturb({ path: 'leaderboard', delay: 60_000 });
  await app.dispatch(fetchLeaderboard(undefined, { storeId: 1101, offset: 0 }));
  await app.dispatch(fetchLeaderboard(undefined, { storeId: 1102, offset: 0 }));
  await waitFor(() => expect(app.getState().leaderboard[1102]?.items).toBeDefined());
});

it('says so when what an older score was made of can’t be had', async () => {
  const path = 'stores/*/scorecard/*/metrics';
  const app = await openScreen(ScoreCard, {
    // Without a number of times the failure isn't permanent, so the retry further down gets a real
    // answer.
    prepare: (world) => world.disturb({ path, status: 500 }),
  });
  await app.shows('Weekly Overall Score');
  const [older] = screen.getAllByRole('button', { name: /^WEEK \d+ - / });
  if (!older) throw new Error('no scores');
  await fireEvent.press(older);
  await app.shows('This couldn’t be loaded');
  await fireEvent.press(screen.getByText('Try again'));
  await app.shows('Overall');
});

it('doesn’t call a period a week, and leads to the weeks', async () => {
  const app = await openScreen(ScoreCard, {
    user: 'ben.okafor',
    // Gives the user a shift to lead in restaurant 5101, as the screen shows a rating only for an
    // assigned restaurant.
    prepare: (world) => world.change('restaurants', { 5101: { shift: { userId: 202 } } }),
  });
  await app.shows('Period Overall score');
  const week = screen.getByRole('radio', { name: 'Week' });
  expect(week).not.toBeChecked();
  await fireEvent.press(week);
  await app.shows('Weekly Overall Score');
  expect(week).toBeChecked();
});
