/*
 * Runs `NotFetched` on a store with the real network reducer and counts its calls of `onRefresh`:
 * none on mounting, then one for each return of the network.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { startStore } from '@/state/testing/startStore';
import { NotFetched } from './NotFetched';

it('fetches each time the network comes back, also when it was missed only after the request', async () => {
  const { store } = startStore(combineReducers({ network: networkReducer }));
  const fetch = jest.fn();
  await render(
    <Provider store={store}>
      <NotFetched onRefresh={fetch} />
    </Provider>,
  );
  expect(fetch).not.toHaveBeenCalled();

  // The second round matters: a component that noticed only the first loss would pass with one.
  for (const times of [1, 2]) {
    await act(() => store.dispatch(connectionChange(false)));
    await act(() => store.dispatch(connectionChange(true)));
    expect(fetch).toHaveBeenCalledTimes(times);
  }
});
