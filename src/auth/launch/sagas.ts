import { call, fork, join, put, race, select, take } from 'typed-redux-saga';
import { setProfile, setVelmoraProfile, updateSelectedBrand } from '@/auth/profile/actions';
import { selectProfile, selectProfileOf, selectUserStoreById } from '@/auth/profile/selectors';
import {
  handleSelectVendorToolSaga,
  setSelectedVendorToolSaga,
  switchToStoreBrandSaga,
  updateBrandForCMSConfigNetworkAssetsTranslationSaga,
} from '@/auth/roles/sagas';
import { selectOfferedVendorTools } from '@/auth/roles/selectors';
import { authFail, navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { readLoginLink } from '@/auth/session/links';
import { initBrand } from '@/components/icons/AssetsManager';
import { updateApiEnvironment } from '@/config/apiConfig/actions';
import { selectApiConfig } from '@/config/apiConfig/selectors';
import type { TApiConfig } from '@/config/apiConfig/types';
import { product } from '@/config/product';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { getCurrentShift } from '@/features/stores/api';
import type { TShift } from '@/features/stores/types';
import { appTranslationSaga } from '@/i18n/sagas';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { resetWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { reportConnectionSaga } from '@/network/connectivity/sagas';
import { selectClockDifference } from '@/network/connectivity/selectors';
import { isTurnedAway } from '@/network/failures';
import { networkManager } from '@/network/networkManager';
import { crashReporter } from '@/platform/crashReporter';
import { deepLinks } from '@/platform/deepLinks';
import { onEvery, onLatest } from '@/state/tasks';
import { now, setClockDifference } from '@/utils/clock';
import {
  appLaunchValidation,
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
import { resumeSaga, selectCanResume } from './resume';
import { selectIsAtHome, selectSelectedVendorTool } from './selectors';
import { getValidIdToken } from './tokens';
import { initializeAppTranslationSaga } from './translations';

const toLogin = () => navigateToLogin({ source: ENavigateToLoginActionSource.APP });

const leaveBreadcrumb = (message: string, error: unknown) =>
  crashReporter.addBreadcrumb({ category: 'API', message, data: { error }, level: 'debug' });

/** Whether the app was closed during a sign-in and now starts with the link that ends it. */
async function isLaunchedByLogin(config: TApiConfig) {
  const url = await deepLinks.getInitialURL();
  return url !== null && (await readLoginLink(url, config)) === 'own';
}

/** Finds out from what the device holds where the user lands. */
export function* appLaunchSaga() {
  try {
    setClockDifference(yield* select(selectClockDifference));
    // Links are let in after the next step: this one is asked for before it is used.
    const isSigningIn = yield* call(isLaunchedByLogin, yield* select(selectApiConfig));
    yield* put(setIsAppLaunchInProgress(true));
    // The login screen needn't wait for the network.
    const connection = yield* fork(reportConnectionSaga);
    const { refresh_token, id_token } = yield* call([networkManager, networkManager.getTokens]);
    initBrand(product.config.defaultProductBrand);
    if (id_token) networkManager.addAuthHeader(id_token);
    if (isSigningIn) return;

    if (!refresh_token) {
      crashReporter.addBreadcrumb({ message: "Can't get refresh token." });
      yield* put(toLogin());
      return;
    }
    const profile = yield* select(selectProfileOf, networkManager.session.userId);
    if (profile && (yield* select(selectCanResume))) {
      yield* put(resumeSession());
      return;
    }
    if (yield* join(connection)) {
      yield* put(getValidToken());
      return;
    }
    if (!profile) throw new Error("Can't auto login offline without profile data");
    yield* put(handleSelectVendorTool());
  } catch (error) {
    leaveBreadcrumb('App launched with error', error);
    yield* put(toLogin());
  }
}

export function* getValidTokenSaga() {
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

const isRunning = (shift?: TShift) => Date.parse(shift?.endTimestamp ?? '') >= now();

/** The shift that the user works in: as the back end says, or as the device knows without its word. */
function* findShiftSaga() {
  const { assignedShift, assignedStore, isJoinedToShift } = yield* select(selectProfile);
  const known = assignedStore && isRunning(assignedShift) ? assignedShift : undefined;
  return known && isJoinedToShift ? known : yield* askAtStart(getCurrentShift, known);
}

/** Takes a shift manager back into the shift, or to the choice of one when it is over. */
export function* validateShiftSaga() {
  try {
    const shift = yield* call(findShiftSaga);
    if (!shift || !isRunning(shift)) throw new Error('No shift is running');
    const store = shift.store ?? (yield* select(selectUserStoreById, shift.storeId));
    yield* put(assignShiftSuccess({ shift: { ...shift, store } }));
    yield* call(switchToStoreBrandSaga, shift.storeId);
    resetWithinAppNavigator(EAppNavigatorRoutes.STORE_NAVIGATOR);
  } catch {
    yield* call(initializeAppTranslationSaga);
    yield* call(navigateToSelectStore);
    yield* put(cleanUserSessionData({ keepVendorTool: true, softClean: true }));
  }
  yield* put(setIsAppLaunchInProgress(false));
}

/** Who goes elsewhere meanwhile, to another role or out, must not be brought back by a late answer. */
const whileWanted = <Args extends unknown[]>(bringHome: (...args: Args) => Generator) =>
  function* whileWantedSaga(...args: Args) {
    const goesElsewhere = take([setSelectedVendorTool.type, navigateToLogin.type]);
    yield* race([call(bringHome, ...args), goesElsewhere]);
  };

/** Who is at work already goes on, unless the role is no longer theirs. */
function* chooseRoleSaga() {
  const isAtHome = yield* select(selectIsAtHome);
  const tool = yield* select(selectSelectedVendorTool);
  const offered = yield* select(selectOfferedVendorTools);
  if (!isAtHome || !offered.some((one) => one === tool)) yield* call(handleSelectVendorToolSaga);
}

export function* handleUpdateApiEnvironmentSaga() {
  try {
    yield* call(appTranslationSaga);
  } catch (error) {
    leaveBreadcrumb('Unable to update API environment', error);
  }
}

export function* appLaunchValidationSaga() {
  yield onEvery(appLaunchValidation, appLaunchSaga);
  yield onEvery(updateApiEnvironment, handleUpdateApiEnvironmentSaga);
  yield onEvery(getValidToken, getValidTokenSaga);
  yield onEvery(validateShift, whileWanted(validateShiftSaga));
  yield onEvery(resumeSession, resumeSaga);
  // What follows has to know whether there is a network.
  yield* take(connectionChange);
  yield onEvery(
    [handleSelectVendorTool, setProfile, setVelmoraProfile].map(String),
    chooseRoleSaga,
  );
  yield onLatest(setSelectedVendorTool, setSelectedVendorToolSaga);
  yield onLatest(
    updateSelectedBrand,
    whileWanted(updateBrandForCMSConfigNetworkAssetsTranslationSaga),
  );
}
