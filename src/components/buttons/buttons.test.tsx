/*
 * Checks how the buttons treat taps and styles, by pressing them as drawn and counting handler
 * calls or the buttons left. Time is faked: `wait` moves the clock on, and the last test also
 * gives its touches a place and a timestamp of their own.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { colors } from '@/theme/colors';
import { DeleteButton } from './DeleteButton';
import { PrimaryButton } from './PrimaryButton';
import { RemoveButton } from './RemoveButton';
import { SecondaryButton } from './SecondaryButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Wrapped in `act` so that state changes set off by timers are drawn before the next step.
 */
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
  // This tap comes 600 ms after the first but only 400 after the second. It is still held back, so
  // a tap that didn't act starts the 500 ms anew.
  await fireEvent.press(screen.getByText('Submit'));
  expect([first.mock.calls.length, next.mock.calls.length]).toEqual([1, 0]);

  // Now 600 ms have passed since the last tap, and the handler of the latest drawing is the one
  // called.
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
  // `style` isn't carried over to the disabled box, so the border falls back to that box's own
  // gray400.
  await screen.rerender(<SecondaryButton text="Join" style={style} isDisabled />);
  expect(screen.getByRole('button')).toHaveStyle({ borderColor: colors.gray400 });
});

/**
 * Keyed by name, the remaining buttons stay mounted when one goes, as in a real list whose next
 * item moves up.
 */
function Row({ Button }: { Button: typeof RemoveButton }) {
  const [photos, setPhotos] = useState(['A', 'B', 'C']);
  return photos.map((name) => (
    <Button
      key={name}
      accessibilityLabel={name}
      onPress={() => setPhotos((all) => all.filter((one) => one !== name))}
    />
  ));
}

it.each([
  { Button: DeleteButton, pageY: 100 },
  { Button: RemoveButton, pageY: 300 },
])(
  'takes one thing away with a double tap, not the next one that moves up under the finger',
  async ({ Button, pageY }) => {
    await render(<Row Button={Button} />);
    const tapAt = (name: string, timestamp: number) =>
      fireEvent.press(screen.getByLabelText(name), {
        nativeEvent: { pageX: 300, pageY, timestamp },
      });
    await tapAt('A', 10_000);
    // 150 ms after A went, at the same place: B has to stay.
    await tapAt('B', 10_150);
    expect(screen.getAllByRole('button')).toHaveLength(2);
    await wait(1000);
    // A full second after the last touch, this counts as a new tap and takes B away.
    await tapAt('B', 11_150);
    expect(screen.getAllByRole('button')).toHaveLength(1);
    // Pressed once more because nothing has happened.
    await tapAt('C', 11_600);
    expect(screen.getAllByRole('button')).toHaveLength(1);
    await wait(1000);
    // 900 ms after B went, but 450 after the tap that was held back. It acts, so here, unlike with
    // `debounceTime`, a refused tap doesn't prolong the wait.
    await tapAt('C', 12_050);
    expect(screen.queryAllByRole('button')).toHaveLength(0);
  },
);
