import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { setProfile, setVelmoraProfile, updateProfile } from '@/auth/profile/actions';
import { selectPrimaryBrand, selectProfile } from '@/auth/profile/selectors';
import { handleSelectVendorToolSaga } from '@/auth/roles/sagas';
import { navigateToLogin } from '@/auth/session/actions';
import { setSelectedStorePrimaryBrand } from '@/features/stores/actions';
import { getCurrentShift } from '@/features/stores/api';
import { appTranslationSaga } from '@/i18n/sagas';
import { whenScreensReady } from '@/navigation/service';
import { assumeConnection } from '@/network/connectivity/actions';
import { reportConnectionSaga } from '@/network/connectivity/sagas';
import { networkManager } from '@/network/networkManager';
import {
  getValidToken,
  setIsAppLaunchInProgress,
  setSelectedVendorTool,
  validateShift,
} from './actions';
import { selectIsShifManagerVendorTool } from './selectors';

/** What waits for the network must not wait for a screen that can't be drawn. */
const DRAWING_LIMIT = 2000;

/**
 * While the app was closed, the shift may have been ended or taken over. Where it goes on, its record
 * may say more than the last one did.
 */
function* confirmShiftSaga() {
  const { assignedShift, assignedStore, isJoinedToShift } = yield* select(selectProfile);
  if (!assignedShift || isJoinedToShift) return;
  try {
    const shift = yield* call(getCurrentShift);
    if (shift?.id !== assignedShift.id) {
      yield* put(validateShift());
      return;
    }
    const store = shift.store ?? assignedStore;
    yield* put(updateProfile({ assignedShift: { ...shift, store }, assignedStore: store }));
    if (store?.primaryBrand !== assignedStore?.primaryBrand) {
      yield* put(setSelectedStorePrimaryBrand(shift.storeId));
    }
  } catch {
    // Nobody has said that it is over.
  }
}

/** What the back end has to say to somebody who is at work already. */
function* hearNewsSaga() {
  const isManager = yield* select(selectIsShifManagerVendorTool);
  const isConnected = yield* call(reportConnectionSaga);
  if (isManager && !isConnected) yield* call([networkManager, networkManager.prolongSignIn]);
  yield* put(getValidToken());
  yield* take([setProfile, setVelmoraProfile].map(String));
  if (isManager) yield* call(confirmShiftSaga);
  yield* call(appTranslationSaga, (yield* select(selectPrimaryBrand)) ?? undefined);
}

/** Lets the user in as without a network: by what is stored, waiting for nobody. */
function* enterSaga() {
  yield* put(assumeConnection(false));
  yield* call(handleSelectVendorToolSaga);
  while ((yield* take(setIsAppLaunchInProgress)).payload);

  // Nothing that is drawn says that there is no network, and nothing is asked before it stands there.
  yield* put(assumeConnection(true));
  yield* race([call(whenScreensReady), delay(DRAWING_LIMIT)]);
  // Another role begins on its own.
  yield* race([call(hearNewsSaga), take(setSelectedVendorTool)]);
}

export function* resumeSaga() {
  yield* race([call(enterSaga), take(navigateToLogin)]);
}
