import { call, put, race, select, take } from 'typed-redux-saga';
import { setProfile, setVelmoraProfile, updateSelectedBrand } from '@/auth/profile/actions';
import { selectProfile, selectProfileOf, selectUserStoreById } from '@/auth/profile/selectors';
import {
  handleSelectVendorToolSaga,
  setSelectedVendorToolSaga,
  switchToStoreBrandSaga,
  updateBrandForCMSConfigNetworkAssetsTranslationSaga,
} from '@/auth/roles/sagas';
import { selectOfferedVendorTools } from '@/auth/roles/selectors';
import { authFail, fetchTokenSuccess, navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { EShiftSelectionNavigatorRoutes } from '@/features/ShiftSelection/constants';
import { getCurrentShift } from '@/features/stores/api';
import type { TShift } from '@/features/stores/types';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { resetWithinAppNavigator } from '@/navigation/service';
import { isTurnedAway } from '@/network/failures';
import { networkManager } from '@/network/networkManager';
import { onEvery, onLatest } from '@/state/tasks';
import { earliestNow } from '@/utils/clock';
import {
  cleanUserSessionData,
  getValidToken,
  getValidTokenFail,
  getValidTokenSuccess,
  handleSelectVendorTool,
  resumeSession,
  setIsAppLaunchInProgress,
  setSelectedVendorTool,
  validateShift,
} from './actions';
import { askAtStart } from './askAtStart';
import { navigateToSelectStore } from './navigateToSelectStore';
import { openHomeSaga } from './openHome';
import { resumeSaga } from './resume';
import { selectIsAtHome, selectSelectedVendorTool } from './selectors';
import { getValidIdToken } from './tokens';
import { initializeAppTranslationSaga } from './translations';

const toLogin = () => navigateToLogin({ source: ENavigateToLoginActionSource.APP });

function* getValidTokenSaga() {
  try {
    const { id_token } = yield* call([networkManager, networkManager.getTokens]);
    const isKnown = yield* select(selectProfileOf, networkManager.session.userId);
    // An old token still tells whose start this is; the first request of all renews it.
    const idToken = yield* askAtStart(getValidIdToken, isKnown && id_token);
    yield* put(getValidTokenSuccess({ idToken }));
  } catch (error) {
    yield* put(getValidTokenFail(error));
    yield* put(isTurnedAway(error) ? toLogin() : authFail({}));
  }
}

const isRunning = (shift?: TShift) => Date.parse(shift?.endTimestamp ?? '') >= earliestNow();

/** The shift that the user works in: as the back end says, or as the device knows without its word. */
function* findShiftSaga() {
  const { assignedShift, assignedStore, isJoinedToShift } = yield* select(selectProfile);
  const known = assignedStore && isRunning(assignedShift) ? assignedShift : undefined;
  return known && isJoinedToShift ? known : yield* askAtStart(getCurrentShift, known);
}

function* enterShiftSaga(shift: TShift) {
  const store = shift.store ?? (yield* select(selectUserStoreById, shift.storeId));
  yield* put(assignShiftSuccess({ shift: { ...shift, store } }));
  yield* call(switchToStoreBrandSaga, shift.storeId);
  yield* call(openHomeSaga, EAppNavigatorRoutes.STORE_NAVIGATOR);
}

function* chooseShiftSaga() {
  yield* call(initializeAppTranslationSaga);
  yield* call(navigateToSelectStore);
  yield* put(cleanUserSessionData({ keepVendorTool: true, softClean: true }));
}

/** Takes a shift manager back into the shift, or to the choice of one when there is none. */
function* validateShiftSaga() {
  try {
    const shift = yield* call(findShiftSaga);
    if (shift && isRunning(shift)) yield* call(enterShiftSaga, shift);
    else yield* call(chooseShiftSaga);
  } catch (error) {
    if (isTurnedAway(error)) yield* call(chooseShiftSaga);
    else {
      yield* call(initializeAppTranslationSaga);
      resetWithinAppNavigator(EAppNavigatorRoutes.SHIFT_SELECTION_NAVIGATOR, {
        screen: EShiftSelectionNavigatorRoutes.UNKNOWN_SHIFT,
      });
    }
  }
  yield* put(setIsAppLaunchInProgress(false));
}

const runUnless = <Args extends unknown[]>(
  saga: (...args: Args) => Generator,
  others: readonly { type: string }[],
) =>
  function* runUnlessSaga(...args: Args) {
    yield* race([call(saga, ...args), take(others.map(({ type }) => type))]);
  };

/** What is found out about a user is nothing to the next one. */
const whileSignedIn = <Args extends unknown[]>(saga: (...args: Args) => Generator) =>
  runUnless(saga, [navigateToLogin, fetchTokenSuccess]);

/** Who goes elsewhere meanwhile, to another role or out, must not be brought back by a late answer. */
const whileWanted = <Args extends unknown[]>(bringHome: (...args: Args) => Generator) =>
  runUnless(bringHome, [setSelectedVendorTool, navigateToLogin, fetchTokenSuccess]);

/** Who is at work already goes on, unless the role is no longer theirs. */
function* chooseRoleSaga() {
  const isAtHome = yield* select(selectIsAtHome);
  const tool = yield* select(selectSelectedVendorTool);
  const offered = yield* select(selectOfferedVendorTools);
  if (!isAtHome || !offered.some((one) => one === tool)) yield* call(handleSelectVendorToolSaga);
}

/** Brings home who is signed in. */
export function* userLaunchSaga() {
  yield onEvery(getValidToken, whileSignedIn(getValidTokenSaga));
  yield onEvery(validateShift, whileWanted(validateShiftSaga));
  yield onEvery(resumeSession, resumeSaga);
  yield onEvery(
    [handleSelectVendorTool, setProfile, setVelmoraProfile].map(String),
    whileSignedIn(chooseRoleSaga),
  );
  yield onLatest(setSelectedVendorTool, setSelectedVendorToolSaga);
  yield onLatest(
    updateSelectedBrand,
    whileWanted(updateBrandForCMSConfigNetworkAssetsTranslationSaga),
  );
}
