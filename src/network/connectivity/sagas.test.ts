/*
 * Runs the network saga against a real store with fake timers and a mocked platform check. Each
 * test drives it by dispatching actions, moving the clock or changing what the check answers, then
 * reads the outcome from the recorded actions or the state.
 */
import { startStore } from '@play/startStore';
import { combineReducers } from '@reduxjs/toolkit';
import { appLaunchValidation, setSelectedVendorTool } from '@/auth/launch/actions';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { selectModalName } from '@/components/modals/selectors';
import { checkConnection, subscribeToNetworkChanges } from '@/platform/connectivity';
import { connectionChange, offlinePressAction, setNetworkOffline } from './actions';
import { networkReducer } from './reducer';
import { networkSaga } from './sagas';
import { selectIsNetworkConnected } from './selectors';

const reducer = combineReducers({
  network: networkReducer,
  modal: modalReducer,
  appLaunchValidation: appLaunchValidationReducer,
});
function start() {
  const store = startStore(reducer, networkSaga);
  // The monitor waits for this action before its first check; without it no ping would ever run.
  store.dispatch(appLaunchValidation());
  return store;
}

/**
 * The async variant also lets promises settle between timers, so `pass(0)` is enough for a check
 * that is already under way.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('tells changes only, at the next ping or as soon as the device notices', async () => {
  const { payloadsOf } = start();
  await pass(20_000);
  expect(payloadsOf(connectionChange)).toEqual([]);

  // Checks ran at 0, 5, 10, 15 and 20 seconds, so the next 5000 ms hold exactly one more.
  jest.mocked(checkConnection).mockResolvedValue(false);
  await pass(5000);
  expect(payloadsOf(connectionChange)).toEqual([false]);

  jest.mocked(checkConnection).mockResolvedValue(true);
  // The callback that the monitor handed to the platform: calling it ends the pause between pings
  // early.
  const [[networkHasChanged] = []] = jest.mocked(subscribeToNetworkChanges).mock.calls;
  networkHasChanged?.();
  await pass(0);
  expect(payloadsOf(connectionChange)).toEqual([false, true]);
});

it('is offline for as long as it is told to be, whatever the network says', async () => {
  const { dispatch, getState } = start();
  const isConnected = () => selectIsNetworkConnected(getState());
  await pass(0);
  dispatch(setNetworkOffline(true));
  await pass(20_000);
  expect(isConnected()).toBe(false);

  dispatch(setNetworkOffline(false));
  await pass(0);
  expect(isConnected()).toBe(true);
});

// Nothing is awaited here, so no check can answer in between and overwrite the
// `connectionChange(false)` dispatched below.
it('tells an area coach, and only when offline, that the work will be sent later', () => {
  const { dispatch, getState } = start();
  const press = () => {
    dispatch(offlinePressAction());
    return selectModalName(getState());
  };
  dispatch(setSelectedVendorTool('AreaCoachVisit'));
  expect(press()).toBeUndefined();
  dispatch(connectionChange(false));
  dispatch(setSelectedVendorTool('ShiftManager'));
  expect(press()).toBeUndefined();
  dispatch(setSelectedVendorTool('AreaCoachVisit'));
  expect(press()).toBe('BASE_MODAL');
});
