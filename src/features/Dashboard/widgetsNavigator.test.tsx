/*
 * Opens the stack straight on a past routine with a prepared answer, then presses a question and
 * expects its photo on the next screen.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { EWidgetsRoutes } from './constants';
import { WidgetsNavigator } from './widgetsNavigator';

it('leads from a figure’s routine on to the photos of a question', async () => {
  const attachments = [{ id: 5, imageUrl: 'http://localhost/photo' }];
  const question = { id: 1, name: 'Fridge', type: { name: 'TEXT' }, value: 'Cold', attachments };
  const sections = [{ id: 3, name: 'Kitchen', items: [question], groups: [] }];
  const { shows } = await openScreen(WidgetsNavigator, {
    params: {
      screen: EWidgetsRoutes.RESTAURANT_ROUTINES_DETAIL,
      params: { checklistId: 7, storeId: 1101 },
    },
    // The 7 in the path has to match `checklistId` above.
    prepare: (world) =>
      world.disturb({ path: 'checklists/7', status: 200, body: { id: 7, sections } }),
  });
  await shows('Fridge');
  await fireEvent.press(screen.getByRole('button', { name: /: 1, Fridge$/ }));
  // Waits for the button, as the photo screen's module is loaded on demand.
  expect(await screen.findByRole('button', { name: /^Open photo/ })).toBeOnTheScreen();
});
