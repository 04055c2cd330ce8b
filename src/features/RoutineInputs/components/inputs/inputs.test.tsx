/*
 * Renders two kinds of input and checks what the user sees and what the caller is told: a field
 * for whole numbers, and a radio button that can carry a comment.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { RadioButton } from '@/components/choices/RadioButton';
import { IntegerInput } from '@/components/inputs/IntegerInput';
import { BaseText } from '@/components/text/BaseText';
import { ExtendedRadioButton } from './ExtendedRadioButton';

it('takes whole numbers only, and reports what was typed when it goes away', async () => {
  const onBlur = jest.fn();
  await render(<IntegerInput accessibilityLabel="Trays" value={4} onBlur={onBlur} />);
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Trays'), text);
  await type('4.5');
  expect(screen.getByRole('alert')).toBeOnTheScreen();
  // Leaving with "4.5" in the field must report nothing; the list at the end would show it.
  await fireEvent(screen.getByLabelText('Trays'), 'blur');
  await type('45');
  await fireEvent(screen.getByLabelText('Trays'), 'blur');
  await type('456');
  // Goes away without a blur, so 456 can only be reported by the unmount.
  await screen.unmount();
  // The whole list is compared, so a 45 reported twice would fail too.
  expect(onBlur.mock.calls).toEqual([[45], [456]]);
});

it('offers a comment only on the choice that is made', async () => {
  const button = (value: string) => (
    <ExtendedRadioButton
      value={value}
      commentSupported
      renderCommentItem={() => <BaseText>{`About ${value}`}</BaseText>}
    />
  );
  // The buttons get no state of their own: the group's value makes "late" the chosen one.
  await render(
    <RadioButton.Group value="late">
      {button('late')}
      {button('missed')}
    </RadioButton.Group>,
  );
  expect(screen.getByText('About late')).toBeOnTheScreen();
  expect(screen.queryByText('About missed')).toBeNull();
});
