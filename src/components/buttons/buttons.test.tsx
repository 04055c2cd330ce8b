import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { colors } from '@/theme/colors';
import { PrimaryButton } from './PrimaryButton';
import { SecondaryButton } from './SecondaryButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

it('lets a hurried finger act once, even when the button is drawn again in between', async () => {
  const first = jest.fn();
  const next = jest.fn();
  await render(<PrimaryButton text="Submit" debounceTime={500} onPress={first} />);
  await fireEvent.press(screen.getByText('Submit'));
  await screen.rerender(<PrimaryButton text="Submit" debounceTime={500} onPress={next} />);
  await wait(200);
  await fireEvent.press(screen.getByText('Submit'));
  await wait(400);
  await fireEvent.press(screen.getByText('Submit'));
  expect([first.mock.calls.length, next.mock.calls.length]).toEqual([1, 0]);

  await wait(600);
  await fireEvent.press(screen.getByText('Submit'));
  expect(next).toHaveBeenCalledTimes(1);
});

it('passes every tap on without a debounce time, also while loading, but not when disabled', async () => {
  const onPress = jest.fn();
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await render(<PrimaryButton text="Save" isLoading onPress={onPress} />);
  await press();
  await press();
  expect(onPress).toHaveBeenCalledTimes(2);

  await screen.rerender(<PrimaryButton text="Save" isLoading isDisabled onPress={onPress} />);
  await press();
  expect(onPress).toHaveBeenCalledTimes(2);
});

it('draws a disabled button without the style of the normal state', async () => {
  const style = { borderColor: colors.blue500 };
  await render(<SecondaryButton text="Join" style={style} />);
  expect(screen.getByRole('button')).toHaveStyle(style);
  await screen.rerender(<SecondaryButton text="Join" style={style} isDisabled />);
  expect(screen.getByRole('button')).toHaveStyle({ borderColor: colors.gray400 });
});
