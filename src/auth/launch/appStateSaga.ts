/*
 * Turns the platform's app state changes into appStateChanged actions, leaving out those that the
 * app's own camera causes, and reports the connection when the app becomes active. The channel's
 * listener does the filtering, and appStateChangedSaga handles what it lets through.
 */
import type { AppStateStatus } from 'react-native';
import { eventChannel } from 'redux-saga';
import { call, put } from 'typed-redux-saga';
import { cameraState } from '@/components/photos/cameraState';
import { goBack } from '@/navigation/service';
import { reportConnectionSaga } from '@/network/connectivity/sagas';
import { isInForeground, subscribeToAppState } from '@/platform/appState';
import { appStateChanged, navigateBack } from '@/state/actions';
import { onEveryFrom, onLatest } from '@/state/tasks';
import { noteForeground } from '@/utils/clock';

/** The app lies behind its own camera: neither leaving for it nor coming back counts. */
let isBehindCamera = false;

export const createAppStateChangedChannel = () =>
  eventChannel<AppStateStatus>((emit) =>
    subscribeToAppState((state) => {
      noteForeground(state === 'active');
      // Latched, since the camera can close before the app is active again. It is released only
      // after the emit check, so that the 'active' that ends a camera visit is held back as well.
      isBehindCamera ||= cameraState.isOpen;
      if (!isBehindCamera) emit(state);
      if (state === 'active') isBehindCamera = false;
    }),
  );

export function* appStateChangedSaga(state: AppStateStatus) {
  yield* put(appStateChanged(state));
  if (state === 'active') yield* call(reportConnectionSaga);
}

export const navigateBackSaga = () => goBack();

export function* appStateSaga() {
  noteForeground(isInForeground());
  const states = yield* call(createAppStateChangedChannel);
  yield onEveryFrom(states, appStateChangedSaga);
  yield onLatest(navigateBack, navigateBackSaga);
}
