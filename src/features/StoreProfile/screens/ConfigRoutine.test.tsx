/*
 * Runs ConfigRoutine through a failed request, a retry that brings the routines, and a restaurant
 * that has none.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { ConfigRoutine } from './ConfigRoutine';

it('lists how often routines come round, and says when there are none or no answer came', async () => {
  const app = await openScreen(ConfigRoutine, {
    params: { storeId: 1101 },
    // The failure is used up by the first request, so the retry gets the real answer.
    prepare: ({ disturb }) => disturb({ path: 'v1/checklists/schedules', status: 500 }),
  });
  await app.shows('This couldn’t be loaded');
  await fireEvent.press(screen.getByText('Try again'));
  await app.shows('Monthly (1st, 15th)');

  const ofNewRestaurant = await openScreen(ConfigRoutine, { params: { storeId: 1103 } });
  await ofNewRestaurant.shows('Data not available');
});
