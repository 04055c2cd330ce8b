/*
 * Checks paging through a failure: ten comments load, the next page answers with a 500, and trying
 * again brings them to twenty.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { selectFeedbacks } from '../selectors';
import { StoreFeedbackList } from './StoreFeedbackList';

it('says at its end that more comments couldn’t be loaded, and goes on from there', async () => {
  const { getState, world } = await openScreen(StoreFeedbackList);
  const count = () => selectFeedbacks(getState())?.length;
  await waitFor(() => expect(count()).toBe(10));
  // Disturbed only once the first page is in, so that the failure hits the second.
  await world.disturb({ path: 'v2/stores/*/feedback', status: 500 });
  const [comment] = screen.getAllByLabelText(/^Rating/);
  if (comment) await fireEvent(comment, 'endReached');
  await fireEvent.press(await screen.findByText('Try again'));
  await waitFor(() => expect(count()).toBe(20));
  expect(screen.queryByText('Try again')).toBeNull();
});
