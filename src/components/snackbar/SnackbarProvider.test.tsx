/*
 * Runs the provider with the real reducer but without the saga, so each message is put into the
 * store directly and shows without the delay before it. Fake timers then move the strip's clock by
 * hand.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { resetSnackbar, showSnackbarSuccess } from './actions';
import { snackBarReducer } from './reducer';
// Loaded here, outside the time that a test has.
import './MaterialSnackbar';
import { SnackbarProvider } from './SnackbarProvider';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('lets a message go after its duration or at a touch, and an indefinite one only when told', async () => {
  const store = configureStore({ reducer: combineReducers({ snackbar: snackBarReducer }) });
  await render(
    <Provider store={store}>
      <SnackbarProvider />
    </Provider>,
  );
  // `act` lets the strip load and its effects run before the test looks.
  const show = (options: Parameters<typeof showSnackbarSuccess>[0]) =>
    act(async () => store.dispatch(showSnackbarSuccess(options)));
  const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));

  await show({ text: 'Saved' });
  // Just before the default of 5000 ms; the one ms that follows reaches it.
  await wait(4999);
  expect(screen.getByText('Saved')).toBeOnTheScreen();
  await wait(1);
  expect(screen.queryByText('Saved')).toBeNull();

  await show({ text: 'Sent' });
  await fireEvent.press(screen.getByText('Sent'));
  expect(screen.queryByText('Sent')).toBeNull();

  // The duration is given on purpose: `isIndefinite` has to win over it.
  await show({ text: 'Sending', isIndefinite: true, duration: 2000 });
  await wait(60_000);
  expect(screen.getByText('Sending')).toBeOnTheScreen();
  await act(async () => store.dispatch(resetSnackbar()));
  expect(screen.queryByText('Sending')).toBeNull();
});
