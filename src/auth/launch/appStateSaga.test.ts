/*
 * Feeds the channel hand-made state changes and checks which of them get through around a visit to
 * the camera.
 */
import type { AppStateStatus } from 'react-native';
import { cameraState } from '@/components/photos/cameraState';
import { subscribeToAppState } from '@/platform/appState';
import { createAppStateChangedChannel } from './appStateSaga';

it('tells no change of the app’s state that its own camera causes', () => {
  let change = (_state: AppStateStatus) => {};
  jest.mocked(subscribeToAppState).mockImplementation((listener) => {
    change = listener;
    return jest.fn();
  });
  const told: AppStateStatus[] = [];
  const channel = createAppStateChangedChannel();
  // A take hands over one message, and an event channel without a buffer drops what nobody takes,
  // so this signs up again after each.
  const listen = () =>
    channel.take((state) => {
      told.push(state as AppStateStatus);
      listen();
    });
  listen();

  change('background');
  change('active');
  cameraState.isOpen = true;
  change('background');
  // The camera closes a moment before the app is in front again.
  cameraState.isOpen = false;
  // Still held back, as is the 'active' after it, which ends the visit; the last 'inactive' counts
  // again.
  change('inactive');
  change('active');
  change('inactive');

  expect(told).toEqual(['background', 'active', 'inactive']);
});
