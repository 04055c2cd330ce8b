/*
 * Checks that a past question appears in the input that took its answer, and that pressing it
 * changes nothing. `show` renders the item inside an app started with no routines, presses each
 * 'N/A' it finds and hands the app back, so that the tests can read its answers and its state
 * afterwards.
 */
import { question, startRoutine } from '@play/startRoutine';
import { fireEvent, screen } from '@testing-library/react-native';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { HistorySectionItemV2 } from './HistorySectionItemV2';

/** Draws a past question, and presses all that it shows. */
async function show(item: Partial<TChecklistItem>) {
  const app = await startRoutine([], { content: <HistorySectionItemV2 item={question(item)} /> });
  // `queryAllByText` gives an empty list where there is no 'N/A', so inputs without that button
  // pass through here unpressed.
  for (const button of screen.queryAllByText('N/A')) await fireEvent.press(button);
  return app;
}

// The texts are what the fields must display: '-18.5000' loses its trailing zeros, one card
// terminal value fills two fields, and the number 0 must show as '0' and not as an empty field.
it.each<[kind: string, item: Partial<TChecklistItem>, texts: string[]]>([
  ['a temperature', { type: { name: 'TEMPERATURE' }, value: '-18.5000' }, ['-18.5']],
  ['the quality of oil', { inputTypes: ['MFT_OIL', 'DATE'], value: '12.5000' }, ['12.5']],
  ['the same by DPS', { inputTypes: ['MFT_OIL', 'DPS'], value: 'Good 3_DPS' }, ['Good 3']],
  [
    'a card terminal',
    { name: 'Pin Pad Serial Number', value: 'SN: 1234567, DUD: a1b2c3d4e5f6' },
    ['1234567', 'a1b2c3d4e5f6'],
  ],
  ['words', { name: 'pin pad serial number', value: 'None' }, ['None']],
  ['money', { type: { name: 'CURRENCY' }, value: 12.5 }, ['12.5']],
  ['a number', { type: { name: 'INTEGER' }, value: 0 }, ['0']],
])('shows %s in the field that took it, which takes nothing more', async (_, item, texts) => {
  const { answers, getState } = await show(item);
  for (const text of texts) {
    expect(screen.getByDisplayValue(text)).toHaveProp('editable', false);
  }
  expect(answers()).toEqual([]);
  // An answer in DPS must not switch the unit in the user's profile.
  expect(getState().profile.oilUnit).toBe('TPM');
});

it('shows a choice and a day, which can no longer be changed', async () => {
  const values = ['yes', 'no', 'n/a'].map((key) => ({ key, description: `It is ${key}` }));
  const choice = await show({ type: { name: 'YESNO', values }, value: 'no' });
  // The answer is 'no', so a press on 'yes' would move the checked radio if the input still took
  // it.
  await fireEvent.press(screen.getByText('It is yes'));
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('It is no');
  expect(choice.answers()).toEqual([]);

  const day = await show({ inputTypes: ['DATE'], value: '2026-03-02' });
  await fireEvent.press(screen.getByText('2026-03-02'));
  expect(day.getState().modal.name).toBeUndefined();
  expect(day.answers()).toEqual([]);
});
