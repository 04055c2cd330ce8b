import { eventChannel } from 'redux-saga';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { appLaunchValidation } from '@/auth/launch/actions';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { checkConnection, subscribeToNetworkChanges } from '@/platform/connectivity';
import { onLatest } from '@/state/tasks';
import { getKnownClock, isTimeUnsure } from '@/utils/clock';
import { HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import {
  clockDifferenceChange,
  connectionChange,
  offlinePressAction,
  setNetworkOffline,
} from './actions';
import { selectIsNetworkConnected } from './selectors';

const PING_INTERVAL = 5000;
/** How often the time is noted of a device whose clock is or may be wrong, and of others: the next run is later. */
const NOTE_INTERVAL = 5 * MIN_IN_MS;
const LONG_NOTE_INTERVAL = HOUR_IN_MS;

const neverConnected = async () => false;

/** What was noted last in this run. */
let noted: ReturnType<typeof getKnownClock> | undefined;

/** Checks the connection and keeps what the answer has told of the device's clock. */
function* checkSaga(check: () => Promise<boolean>) {
  const isConnected = yield* call(check);
  const known = getKnownClock();
  const { difference, readAt, leaps, word } = known;
  const interval = difference === 0 && !isTimeUnsure() ? LONG_NOTE_INTERVAL : NOTE_INTERVAL;
  const isOld = Math.abs(readAt - (noted?.readAt ?? 0)) > interval;
  if (isOld || difference !== noted?.difference || leaps !== noted.leaps || word !== noted.word) {
    noted = known;
    yield* put(clockDifferenceChange(known));
  }
  return isConnected;
}

/** Checks once and tells every task that listens, also when nothing has changed. */
export function* reportConnectionSaga() {
  const isConnected = yield* call(checkSaga, checkConnection);
  yield* put(connectionChange(isConnected));
  return isConnected;
}

/**
 * Checks at intervals and whenever the device's network changes. Tells changes only: each report
 * sends the work that waits for a connection.
 */
function* monitorSaga(check: () => Promise<boolean>) {
  const networkChanges = eventChannel<true>((emit) => subscribeToNetworkChanges(() => emit(true)));
  try {
    while (true) {
      const isConnected = yield* call(checkSaga, check);
      if (isConnected !== (yield* select(selectIsNetworkConnected))) {
        yield* put(connectionChange(isConnected));
      }
      yield* race([take(networkChanges), delay(PING_INTERVAL)]);
    }
  } finally {
    networkChanges.close();
  }
}

export function* setNetworkOfflineSaga({ payload }: ReturnType<typeof setNetworkOffline>) {
  yield* call(monitorSaga, payload ? neverConnected : checkConnection);
}

export function* offlinePressSaga() {
  const isConnected = yield* select(selectIsNetworkConnected);
  const vendorTool = yield* select(selectSelectedVendorTool);
  if (isConnected || vendorTool !== EVendorToolApplication.AreaCoachVisit) return;
  yield* put(
    openModal({
      name: EModals.BASE_MODAL,
      params: {
        subtitle: translate('mobile.common.network.uploadInfo'),
        pressedText: translate('mobile.common.ok'),
      },
    }),
  );
}

/** What the server tells of the time means nothing before the clock has what the last run knew. */
function* monitorFromLaunchSaga() {
  yield* take(appLaunchValidation);
  yield* call(monitorSaga, checkConnection);
}

export function* networkSaga() {
  noted = undefined;
  yield onLatest(offlinePressAction, offlinePressSaga);
  yield onLatest(setNetworkOffline, setNetworkOfflineSaga);
  // One monitor at a time: this one ends as soon as the app is told to be offline, or not to be.
  yield* race([call(monitorFromLaunchSaga), take(setNetworkOffline)]);
}
