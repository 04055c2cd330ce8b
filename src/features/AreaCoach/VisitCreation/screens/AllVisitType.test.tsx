/*
 * Opens the screen on a play server that answers the visit types with 503, then checks that a
 * retry brings the list and leaves the Smart Visit out.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { AllVisitType } from './AllVisitType';

it('says when the types aren’t known, and offers all but the Smart Visit', async () => {
  const { shows } = await openScreen(AllVisitType, {
    user: 'helen.ward',
    prepare: (world) => world.disturb({ path: 'v1/visits/types', status: 503 }),
  });
  await shows('Unable to fetch visit types.');
  await fireEvent.press(screen.getByText('Try again'));
  await shows('Safety');
  expect(screen.queryByText('Smart Visit')).toBeNull();
});
