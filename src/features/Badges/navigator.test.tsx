/*
 * Opens the badges navigator as two different users, to check when the recognition tab is there.
 */
import { openScreen } from '@play/openScreen';
import { screen } from '@testing-library/react-native';
import { BadgesNavigator } from './navigator';

it('shows what colleagues gave also to who was here before that was known', async () => {
  const { shows } = await openScreen(BadgesNavigator, { user: 'mia.hartley' });
  await shows(/Chloé O’Sullivan/);
});

it('has no tab of what comes through the feed for who has none', async () => {
  const { shows } = await openScreen(BadgesNavigator, { user: 'dale.morrow' });
  // Waiting for the title comes first: before anything is drawn, the missing tab would prove
  // nothing.
  await shows('Badges');
  expect(screen.queryByText('Recognition')).toBeNull();
});
