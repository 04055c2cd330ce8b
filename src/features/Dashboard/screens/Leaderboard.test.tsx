/*
 * Checks that the ranking goes on page by page when a page or a refresh fails or comes late.
 * Reaching the end is simulated by an event on the list's heading, which bubbles up to the list.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { fetchLeaderboard } from '../actions';
import { selectLeaderboardItems } from '../selectors';
import { Leaderboard } from './Leaderboard';

it('says that the next page couldn’t be loaded, and goes on from there', async () => {
  const { shows, world, getState } = await openScreen(Leaderboard);
  const title = await shows("Last week's results");
  // Set once the first page is there, so the failure hits the second.
  await world.disturb({ path: 'leaderboard', status: 500 });
  await fireEvent(title, 'endReached');
  await shows('This couldn’t be loaded');
  await fireEvent.press(screen.getByText('Try again'));
  // Two pages of 20 rows: the retry fetched the page that had failed and skipped none.
  await waitFor(() => expect(selectLeaderboardItems(getState())).toHaveLength(40));
  expect(screen.queryByText('Try again')).toBeNull();
});

it('goes on after a refresh during which its end was reached', async () => {
  const { shows, world, dispatch } = await openScreen(Leaderboard);
  const title = await shows("Last week's results");
  await world.disturb({ path: 'leaderboard', delay: 200 });
  // Asks for the first page again, as a refresh does. The answer is late, so the end is reached
  // while it is pending.
  await dispatch(fetchLeaderboard(undefined, { storeId: 1101, offset: 0 }));
  await fireEvent(title, 'endReached');
  // One request from opening, one from the refresh, then the next page: the end that was reached
  // meanwhile isn't forgotten.
  await waitFor(async () =>
    expect(await world.calls('GET', 'leaderboard')).toMatchObject([
      { query: { offset: '0' } },
      { query: { offset: '0' } },
      { query: { offset: '20' } },
    ]),
  );
});

it('goes on after a refresh that failed, once another one has brought an answer', async () => {
  const { shows, world, dispatch, getState } = await openScreen(Leaderboard);
  const title = await shows("Last week's results");
  await world.disturb({ path: 'leaderboard', status: 500 });
  await dispatch(fetchLeaderboard(undefined, { storeId: 1101, offset: 0 }));
  const retry = await shows('Try again');
  // Reached while the refresh stands as failed. The retry has to bring the first page, and the
  // second has to follow by itself to make 40.
  await fireEvent(title, 'endReached');
  await fireEvent.press(retry);
  await waitFor(() => expect(selectLeaderboardItems(getState())).toHaveLength(40));
});
