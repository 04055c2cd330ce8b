/*
 * Mounts components that use `useNetworkReturn` under a store with the network reducer, and drives
 * them with fake time. Their callbacks push a word into the shared `asked`, and the function that
 * `start` gives back plays one outage of ten minutes. The tests then move time or focus and look
 * at what was pushed.
 */
import { startStore } from '@play/startStore';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { combineReducers } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import { connectionChange } from './actions';
import { networkReducer } from './reducer';
import { useNetworkReturn } from './useNetworkReturn';

let asked: string[] = [];

const Screen = ({ route }: { route: { name: string } }) => {
  useNetworkReturn(() => asked.push(route.name));
  return null;
};

/** Nobody waits for what it asks for. */
const Device = () => {
  useNetworkReturn(() => asked.push('news'), false);
  return null;
};

beforeEach(() => {
  asked = [];
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

async function start(children: ReactNode) {
  const { store, dispatch } = startStore(combineReducers({ network: networkReducer }));
  await render(<Provider store={store}>{children}</Provider>);
  return async () => {
    // Each change has an `act` of its own, so that the hook's effect runs while offline and marks
    // a return as due. Batched together, the two changes could cancel out unseen.
    await act(() => void dispatch(connectionChange(false)));
    await act(() => jest.advanceTimersByTime(10 * MIN_IN_MS));
    await act(() => void dispatch(connectionChange(true)));
  };
}

it('brings a screen up to date at once, and a hidden one when it is opened', async () => {
  const Tabs = createBottomTabNavigator<{ feed: undefined; routines: undefined }>();
  const home = createNavigationContainerRef<{ feed: undefined; routines: undefined }>();
  // With `lazy: false` both tabs are mounted from the start, so the hidden one lives through the
  // outage too and has something to catch up on.
  const loseNetwork = await start(
    <NavigationContainer ref={home}>
      <Tabs.Navigator screenOptions={{ lazy: false }}>
        <Tabs.Screen name="feed" component={Screen} />
        <Tabs.Screen name="routines" component={Screen} />
      </Tabs.Navigator>
    </NavigationContainer>,
  );
  await loseNetwork();
  await act(() => jest.advanceTimersByTime(MIN_IN_MS));
  expect(asked).toEqual(['feed']);
  // Only the first visit to `routines` asks: `feed` was served when the network came back, and
  // calling back clears `isDue` until the next outage.
  for (const name of ['routines', 'feed', 'routines'] as const) {
    await act(() => home.navigate(name));
  }
  expect(asked).toEqual(['feed', 'routines']);
});

it('spreads what nobody waits for, when an outage ends for a thousand devices', async () => {
  const loseNetwork = await start([...Array(1000).keys()].map((id) => <Device key={id} />));
  await loseNetwork();
  const inEachSecond: number[] = [];
  while (asked.length < 1000) {
    const before = asked.length;
    await act(() => jest.advanceTimersByTime(SEC_IN_MS));
    inEachSecond.push(asked.length - before);
  }
  // More than ten busy seconds bring the average to 91 calls or fewer, so a limit of 130 leaves
  // some room for an uneven spread.
  expect(inEachSecond.filter(Boolean).length).toBeGreaterThan(10);
  expect(Math.max(...inEachSecond)).toBeLessThan(130);
});
