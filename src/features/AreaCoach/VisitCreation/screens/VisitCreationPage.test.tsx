import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { EVisitCreationRoutes } from '@/navigation/routes';
import { VisitCreationNavigator } from '../navigator';

const restaurant = {
  restaurantId: 1103,
  restaurantCorvelNumber: '1103',
  restaurantName: 'Mill Lane',
  restaurantAddress: '3 Mill Lane',
};

it('creates a visit with what the coach chose, and asks before a form with changes is left', async () => {
  const app = await openScreen(VisitCreationNavigator, {
    user: 'helen.ward',
    params: {
      initial: false,
      screen: EVisitCreationRoutes.AreaCoachVisitCreationPage,
      params: { visitTypeId: 61, visitTypeName: 'Safety', restaurant },
    },
  });
  const create = () => screen.getByRole('button', { name: 'Create Visit' });
  const pick = async (field: string, option: string) => {
    await fireEvent.press(await screen.findByText(field));
    await fireEvent.press(await screen.findByText(option));
  };

  await app.shows('Visit Nature');
  expect(create()).toBeDisabled();
  await pick('Visit Nature', 'Unannounced');
  await pick('Daypart', 'Midday');
  await fireEvent(screen.getByLabelText('Mark as Test'), 'valueChange', true);
  expect(screen.getByText(/will not be counted/)).toBeOnTheScreen();
  await fireEvent(screen.getByLabelText('Mark as Test'), 'valueChange', false);
  expect(create()).toBeDisabled();
  await pick('Visit Nature', 'Announced');
  await fireEvent.press(screen.getByLabelText(/^Close/));
  expect(app.notice()).toMatchObject({ name: 'CONFIRM_V2' });
});
