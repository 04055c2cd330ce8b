/*
 * Checks that a press on the save button goes by what was typed just before it, even when both
 * events are handed over together.
 */
import { atOnce } from '@play/atOnce';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { BottomSaveButton } from './BottomSaveButton';

const save = jest.fn();

/**
 * `save(name)` holds the name of one render: a press handled with the first render's function
 * would save 'Fryer', not 'Fryer 2'.
 */
function Form() {
  const [name, setName] = useState('Fryer');
  return (
    <>
      <BaseTextInput accessibilityLabel="Name" value={name} onChangeText={setName} />
      <BottomSaveButton disabled={name === ''} onPress={() => save(name)} />
    </>
  );
}

const type = (text: string) => () => fireEvent.changeText(screen.getByLabelText('Name'), text);
const press = () => fireEvent.press(screen.getByText('Save'));

it.each([
  ['what was typed last', [type('Fryer 2'), press], ['Fryer 2']],
  ['nothing that can no longer be saved', [type(''), press], []],
])('saves %s, also when a busy phone hands all on at once', async (_, events, saved) => {
  // The mock is shared by both rows.
  save.mockClear();
  await render(<Form />);
  await atOnce(...events);
  // Flattened, one call with 'Fryer 2' gives ['Fryer 2'], and no call gives [].
  expect(save.mock.calls.flat()).toEqual(saved);
});
