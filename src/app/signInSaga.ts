import { fork } from 'redux-saga/effects';
import { select, take } from 'typed-redux-saga';
import { setIsAppLaunchInProgress } from '@/auth/launch/actions';
import { appStateSaga } from '@/auth/launch/appStateSaga';
import { appLaunchValidationSaga } from '@/auth/launch/sagas';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { authSaga } from '@/auth/session/sagas';
import { modalSaga } from '@/components/modals/sagas';
import { snackBarSaga } from '@/components/snackbar/sagas';
import { featureTogglesSaga } from '@/config/featureToggles/sagas';
import { networkSaga } from '@/network/connectivity/sagas';
import { loadPutOffCode, setUserLikely } from '@/platform/codeLoading';
import { onEvery, start } from '@/state/tasks';

/** The tasks that find out who the user is. They run from the start, before anybody is signed in. */
const signInTasks = [
  networkSaga,
  featureTogglesSaga,
  appLaunchValidationSaga,
  authSaga,
  appStateSaga,
  modalSaga,
  snackBarSaga,
];

/** Where the launch has brought the user, what it didn't need can follow. */
function* endOfStartSaga() {
  while ((yield* take(setIsAppLaunchInProgress)).payload);
  loadPutOffCode();
}

/** The next start gets its code by what this one has come to. */
function* noteUserSaga() {
  setUserLikely((yield* select(selectSelectedVendorTool)) !== null);
}

export function* signInSaga() {
  for (const task of signInTasks) yield start(task);
  yield fork(endOfStartSaga);
  yield onEvery(setIsAppLaunchInProgress, noteUserSaga);
}
