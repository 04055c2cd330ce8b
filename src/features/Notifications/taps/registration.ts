import { Platform } from 'react-native';
import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { getValidTokenSuccess } from '@/auth/launch/actions';
import { selectProfileOf } from '@/auth/profile/selectors';
import { fetchTokenSuccess, navigateToLogin } from '@/auth/session/actions';
import { selectApiEnvironment } from '@/config/apiConfig/selectors';
import { getIsQVR } from '@/config/brands';
import { translationManager } from '@/i18n/translationManager';
import { connectionChange } from '@/network/connectivity/actions';
import { timeForOthers } from '@/network/connectivity/others';
import { networkManager } from '@/network/networkManager';
import { requestTask } from '@/network/requestTask';
import { crashReporter } from '@/platform/crashReporter';
import { push } from '@/platform/push';
import { appStateChanged } from '@/state/actions';
import { makeSelectHasFailed } from '@/state/loading';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { onEvery, onLatest } from '@/state/tasks';
import { SEC_IN_MS } from '@/utils/time';
import { deviceRegistration, deviceUserChange, registerDeviceForNotification } from '../actions';
import { postRegisterDeviceForNotification } from '../api';
import { selectRegisteredUser } from '../selectors';

/** How long a sign-in's profile may take. Without it the device would be nobody's. */
const PROFILE_LIMIT = 30 * SEC_IN_MS;

function* findUserSaga(): SagaGenerator<string> {
  for (;;) {
    const profile = yield* select(selectProfileOf, networkManager.session.userId);
    if (profile?.velmoraId) return profile.velmoraId;
    yield* take('*');
  }
}

function* waitForUserSaga() {
  const { velmoraId } = yield* race({
    velmoraId: call(findUserSaga),
    isLate: delay(PROFILE_LIMIT),
    isOver: take(navigateToLogin),
  });
  return velmoraId;
}

const registerDevice = requestTask(
  deviceRegistration,
  function* ({ payload }) {
    const isAllowed = yield* call(push.requestPermission);
    const deviceId = payload?.deviceId || (yield* call(push.getToken));
    const velmoraId = payload?.velmoraId || (yield* waitForUserSaga());
    if (!isAllowed || !deviceId || !velmoraId) {
      throw new Error(
        'Notification permission denied. The device will not be registered for notifications',
      );
    }
    // What an earlier user was sent is nothing to this one.
    const before = yield* select(selectRegisteredUser);
    if (before && before !== velmoraId) yield* call(push.clear);
    if (!before) {
      // A message can come at once, and be tapped after the app has gone and somebody else signs in.
      yield* put(deviceUserChange(velmoraId));
      yield* call(storeNow, EReducerBasename.Notification);
    }

    const body = {
      environment: yield* select(selectApiEnvironment),
      platform: Platform.OS,
      locale: translationManager.getCurrentLocale(),
      ...payload,
      deviceId,
      velmoraId,
      ...(getIsQVR() && { appId: 'qvr' }),
    };
    const { endpointArn } = yield* call(postRegisterDeviceForNotification, body);
    return {
      fcmToken: deviceId,
      locale: body.locale,
      velmoraId,
      deviceEndpointArn: endpointArn,
    };
  },
  // Nobody has asked for it, and it is tried again.
  (error) => {
    const message = error instanceof Error ? error.message : 'Unable to register the device';
    crashReporter.addBreadcrumb({ message, level: 'debug' });
  },
);

const selectHasFailed = makeSelectHasFailed(deviceRegistration);

function* registerAfterFailureSaga({ payload }: { type: string; payload: unknown }) {
  const isBack = payload === true || payload === 'active';
  if (!isBack || !(yield* select(selectHasFailed))) return;
  yield* delay(timeForOthers());
  if (!(yield* select(selectHasFailed))) return;
  // Who has said no isn't asked again each time: the question itself puts the app away and back.
  if (yield* call(push.hasPermission)) yield* put(registerDeviceForNotification());
}

/** A signed-in user's push messages come to this device. */
export function* registrationSaga() {
  yield onLatest(registerDeviceForNotification, registerDevice);
  yield onEvery([fetchTokenSuccess, getValidTokenSuccess], function* registerSaga() {
    yield* put(registerDeviceForNotification());
  });
  // A device can stay in use for days: without another try nothing would reach its user.
  yield onEvery([appStateChanged, connectionChange], registerAfterFailureSaga);
}
