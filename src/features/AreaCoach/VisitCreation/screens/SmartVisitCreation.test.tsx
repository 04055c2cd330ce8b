import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { resetWithinAppNavigator } from '@/navigation/service';
import { SmartVisitCreation } from './SmartVisitCreation';

jest.mock('@/navigation/service', () => ({
  ...jest.requireActual('@/navigation/service'),
  resetWithinAppNavigator: jest.fn(),
}));

const open = () =>
  openScreen(SmartVisitCreation, {
    user: 'rosa.delgado',
    params: { visitId: 7004, corvelNumber: '011104' },
  });

it('looks at what is critical, and at what the coach adds', async () => {
  const app = await open();
  await app.shows('Cold chain');
  const boxes = () => screen.getAllByRole('checkbox');
  const ticked = () => boxes().map((box) => Boolean(box.props.accessibilityState?.checked));
  expect(
    boxes()
      .map((box) => box.props.accessibilityLabel)
      .slice(0, 3),
  ).toEqual(['Cold chain', 'Hands and pests', 'Speed of service']);
  expect(boxes()[0]).toBeDisabled();
  expect(ticked().slice(0, 3)).toEqual([true, true, false]);

  await fireEvent.press(screen.getByText('Select All'));
  expect(ticked()).not.toContain(false);
  await fireEvent.press(screen.getByText('Unselect all'));
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Speed of service' }));
  await fireEvent.press(screen.getByText('Generate Questions'));
  await waitFor(async () =>
    expect(await app.world.calls('POST', 'v1/visits/7004/standards')).toMatchObject([
      { body: [{ id: 1 }, { id: 2 }, { id: 3 }] },
    ]),
  );
});

it('leads on when the questions are there, though their answer got lost', async () => {
  const app = await open();
  jest.mocked(resetWithinAppNavigator).mockClear();
  await app.world.change('visits', { 7004: { status: 'DRAFT', focusAreas: null } });
  await app.shows('Cold chain');
  await app.world.disturb({ path: 'v1/visits/7004/standards', lose: 'answer' });
  await fireEvent.press(screen.getByText('Generate Questions'));
  await waitFor(() => expect(resetWithinAppNavigator).toHaveBeenCalled());
  expect((await app.world.held('visits'))[7004]?.focusAreas).toContain('COLD');
});
