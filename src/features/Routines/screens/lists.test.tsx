/*
 * Opens whole screens and checks that an answer without a usable list leads to a failure message
 * with a retry, and that forms still show when their screen is opened again.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { DynamicTab } from '../dynamic/screens/DynamicTab';
import { OtherForms } from '../dynamic/screens/OtherForms';
import { selectRoutineDataType } from '../lists/selectors';
import { SnoozeList } from '../snoozes/screens/SnoozeList';
import { CurrentTab } from './CurrentTab';

// Each row holds a title, the screen, the path to disturb, the status 200 body that must count as
// failed, and the text expected after a retry.
it.each([
  ['the shift’s routines', CurrentTab, 'checklists', {}, 'End of shift handover'],
  ['dynamic routines', DynamicTab, 'v2/checklists', { checklists: {} }, 'End of shift handover'],
  ['forms', OtherForms, 'v2/checklists', [], 'Delivery check'],
  ['snoozed tasks', SnoozeList, 'v1/checklists/snoozed-items', { items: [] }, /no snoozed tasks/],
])(
  'doesn’t take an answer without a list for none: %s are asked for again when the user wants it',
  async (_, list, path, body, text) => {
    const { world, shows } = await openScreen(list, {
      prepare: async ({ disturb }) => {
        await disturb({ path, status: 200, body, times: 'always' });
      },
    });
    await shows(/couldn’t be loaded/);
    const calls = await world.calls('GET', path);
    // Caps the automatic repeats: an endless loop of requests would fail here.
    expect(calls.length).toBeLessThan(4);
    await world.clearFaults();
    await fireEvent.press(screen.getByText('Try again'));
    await shows(text);
    // One press must make exactly one more request: after 2 calls, 3.
    expect(await world.calls('GET', path)).toHaveLength(calls.length + 1);
  },
);

it('still shows forms once those that were left before have slid away', async () => {
  const { getState, openAgain, shows } = await openScreen(OtherForms);
  await openAgain(() => shows('Delivery check'));
  expect(selectRoutineDataType(getState())).toBe('SUCCESS_ROUTINE');
});
