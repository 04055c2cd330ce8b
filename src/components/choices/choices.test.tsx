/*
 * Presses check boxes and radio buttons by their text and checks what is ticked and what the
 * callers are told. The check box is tried both with its own state and with a caller's, and the
 * radio buttons within a group whose value stays fixed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CheckBox } from './CheckBox';
import { RadioButton } from './RadioButton';

const press = (name: string) => fireEvent.press(screen.getByText(name));

describe('a check box', () => {
  const box = () => screen.getByRole('checkbox');

  it('keeps its own state when nobody else does', async () => {
    const onPress = jest.fn();
    await render(<CheckBox label="Food safety" onPress={onPress} />);
    await press('Food safety');
    expect(box()).toBeChecked();
    expect(screen.getByTestId('toggle_Food safety_active')).toBeOnTheScreen();
    await press('Food safety');
    expect(box()).not.toBeChecked();
    // Each call carries the state asked for, not the state before the press.
    expect(onPress.mock.calls).toEqual([[true], [false]]);
  });

  it('stays as its caller says, and is mute when disabled', async () => {
    const onPress = jest.fn();
    await render(<CheckBox isActive value="Late" onPress={onPress} />);
    await press('Late');
    expect(box()).toBeChecked();
    await screen.rerender(<CheckBox isActive isDisabled value="Late" onPress={onPress} />);
    await press('Late');
    // The box is ticked, so the first press asks for false; the press on the disabled box adds no
    // call.
    expect(onPress.mock.calls).toEqual([[false]]);
  });
});

describe('a radio group', () => {
  // Both mocks are shared by the tests below. The first test presses nothing, so the counts in the
  // second come from its own two presses.
  const onPress = jest.fn();
  const onValueChange = jest.fn();
  // The third button shares the value of the first but sets isActive to false, which must win over
  // the match.
  const draw = (readOnly: boolean) => (
    <RadioButton.Group value="C" onValueChange={onValueChange} readOnly={readOnly}>
      <RadioButton value="C" name="Celsius" />
      <RadioButton value="F" name="Fahrenheit" onPress={onPress} />
      <RadioButton value="C" name="Never" isActive={false} />
    </RadioButton.Group>
  );

  it('selects by value, unless a button says otherwise', async () => {
    await render(draw(false));
    const selected = screen.getAllByRole('radio', { checked: true });
    expect(selected).toEqual([screen.getByRole('radio', { name: 'Celsius' })]);
  });

  it('is told of a choice, but not when it is read-only', async () => {
    await render(draw(false));
    await press('Fahrenheit');
    await screen.rerender(draw(true));
    await press('Fahrenheit');
    // The button's own handler hears both presses, while the group's hears only the one made
    // before it became read-only.
    expect(onPress.mock.calls).toEqual([['F'], ['F']]);
    expect(onValueChange.mock.calls).toEqual([['F']]);
  });
});
