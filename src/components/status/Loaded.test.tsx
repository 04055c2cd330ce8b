/*
 * Takes `Loaded` through its states by hand: `draw` sets the props, a real network reducer says
 * whether there is a connection, and `load` is a mock that only counts. As it brings no data, each
 * answer has to come with a `rerender`. The count goes on through the whole test, so the steps
 * depend on their order.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { BaseText } from '@/components/text/BaseText';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { Loaded } from './Loaded';

it('shows what is known, what runs and what failed, and asks again by itself', async () => {
  const app = startStore(combineReducers({ network: networkReducer }));
  const load = jest.fn();
  const draw = (data: string[] | undefined, isLoading: boolean, hasFailed = false) => (
    <Provider store={app.store}>
      <Loaded data={data} isLoading={isLoading} hasFailed={hasFailed} load={load}>
        {(names) => <BaseText>{names.join() || 'None'}</BaseText>}
      </Loaded>
    </Provider>
  );
  const { rerender } = await render(draw(undefined, true));
  expect(load).toHaveBeenCalledTimes(1);
  screen.getByLabelText('Loading');

  // No data and no request running is enough to count as failed, even without `hasFailed`.
  await rerender(draw(undefined, false));
  await fireEvent.press(screen.getByText('Try again'));
  expect(load).toHaveBeenCalledTimes(2);

  await act(() => void app.dispatch(connectionChange(false)));
  screen.getByText('You’re offline');
  await act(() => void app.dispatch(connectionChange(true)));
  expect(load).toHaveBeenCalledTimes(3);

  // An empty list is an answer: the children draw it, and the network's return asks for nothing,
  // so the count stays at 3.
  await rerender(draw([], false));
  screen.getByText('None');
  await act(() => void app.dispatch(connectionChange(false)));
  await act(() => void app.dispatch(connectionChange(true)));
  expect(load).toHaveBeenCalledTimes(3);

  await rerender(draw(['Soup'], false, true));
  screen.getByText('Soup');
  await fireEvent.press(screen.getByText('Try again'));
  expect(load).toHaveBeenCalledTimes(4);
  await act(() => void app.dispatch(connectionChange(false)));
  // Set before the network returns, so that the wait which begins then runs on fake time. With old
  // data on show the new request isn't sent at once, but within 20 seconds.
  jest.useFakeTimers();
  await act(() => void app.dispatch(connectionChange(true)));
  expect(load).toHaveBeenCalledTimes(4);
  await act(() => jest.advanceTimersByTime(20_000));
  expect(load).toHaveBeenCalledTimes(5);
  jest.useRealTimers();
});
