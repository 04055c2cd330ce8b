import { openScreen } from '@play/openScreen';
import { BadgesNavigator } from './navigator';

it('shows what colleagues gave also to who was here before that was known', async () => {
  const { shows } = await openScreen(BadgesNavigator, { user: 'mia.hartley' });
  await shows(/Chloé O’Sullivan/);
});
