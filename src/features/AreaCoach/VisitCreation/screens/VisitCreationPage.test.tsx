import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { ModalHost } from '@/components/modals/ModalHost';
import { registerCommonModals } from '@/components/modals/register';
import { EVisitCreationRoutes } from '@/navigation/routes';
import { VisitCreationNavigator } from '../navigator';

const restaurant = {
  restaurantId: 1103,
  restaurantCorvelNumber: '1103',
  restaurantName: 'Mill Lane',
  restaurantAddress: '3 Mill Lane',
};

registerCommonModals();
const CreationWithModals = () => (
  <>
    <VisitCreationNavigator />
    <ModalHost />
  </>
);

it('creates a visit with what the coach chose, and asks before a form with changes is left', async () => {
  const app = await openScreen(CreationWithModals, {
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
  await pick('MOD', 'Other');
  await fireEvent(screen.getByLabelText('Mark as Test'), 'valueChange', true);
  expect(screen.getByText(/will not be counted/)).toBeOnTheScreen();
  await atOnce(
    () => fireEvent(screen.getByLabelText('Mark as Test'), 'valueChange', false),
    () => fireEvent.press(create()),
  );
  expect(create()).toBeDisabled();
  await pick('Visit Nature', 'Announced');
  await fireEvent.press(screen.getByLabelText(/^Close/));
  expect(app.notice()).toMatchObject({ name: 'CONFIRM_V2' });
});
