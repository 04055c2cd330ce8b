/*
 * Tests the queue of alerts that the app draws itself, answering them by button and by back key.
 * The queue lives in the module and outlasts the component, so each test answers every alert that
 * it shows: one left over would come up first in the next test.
 */
import { pressBackKey } from '@play/platform';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

// The alert that the app draws itself where the system has none.
const { AlertHost, showAlert } = jest.requireActual<typeof import('./index')>('./index.web');

it('shows one alert after the other, each until it is answered', async () => {
  const openSettings = jest.fn();
  const cancel = jest.fn();
  await render(<AlertHost />);

  await act(() => {
    showAlert('Access Denied', 'Please check your settings.', [
      { text: 'Open Settings', onPress: openSettings },
      { text: 'Cancel', style: 'cancel', onPress: cancel },
    ]);
    // Given no buttons, it gets the "OK" that is pressed below.
    showAlert('Device');
  });
  expect(screen.getByText('Please check your settings.')).toBeTruthy();
  expect(screen.queryByText('Device')).toBeNull();

  await fireEvent.press(screen.getByText('Open Settings'));
  expect(openSettings).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Access Denied')).toBeNull();

  await fireEvent.press(screen.getByText('OK'));
  expect(screen.queryByText('Device')).toBeNull();
  expect(cancel).not.toHaveBeenCalled();
});

it('takes the back key for "Cancel"', async () => {
  const cancel = jest.fn();
  await render(<AlertHost />);
  await act(() =>
    showAlert('Access Denied', undefined, [
      { text: 'Open Settings' },
      { text: 'Cancel', style: 'cancel', onPress: cancel },
    ]),
  );
  // The cancelling button is found by its style, though it comes second.
  await act(() => void pressBackKey());
  expect(cancel).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Access Denied')).toBeNull();
});
