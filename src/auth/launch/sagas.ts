import { call, fork, join, put, select } from 'typed-redux-saga';
import { selectProfileOf } from '@/auth/profile/selectors';
import { cleanProfile, navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { readLeaving } from '@/auth/session/leaveShift';
import { readLoginLink } from '@/auth/session/links';
import { initBrand } from '@/components/icons/AssetsManager';
import { updateApiEnvironment } from '@/config/apiConfig/actions';
import { selectApiConfig } from '@/config/apiConfig/selectors';
import type { TApiConfig } from '@/config/apiConfig/types';
import { product } from '@/config/product';
import { appTranslationSaga } from '@/i18n/sagas';
import { reportConnectionSaga } from '@/network/connectivity/sagas';
import { selectKnownClock } from '@/network/connectivity/selectors';
import { networkManager } from '@/network/networkManager';
import { crashReporter } from '@/platform/crashReporter';
import { deepLinks } from '@/platform/deepLinks';
import { onEvery } from '@/state/tasks';
import { setKnownClock } from '@/utils/clock';
import { retryAsyncFunction } from '@/utils/retry';
import { SEC_IN_MS } from '@/utils/time';
import {
  appLaunchValidation,
  cleanUserSessionData,
  getValidToken,
  handleSelectVendorTool,
  resumeSession,
  setIsAppLaunchInProgress,
} from './actions';
import { selectCanResume } from './canResume';

const toLogin = () => navigateToLogin({ source: ENavigateToLoginActionSource.APP });

const leaveBreadcrumb = (message: string, error: unknown) =>
  crashReporter.addBreadcrumb({ category: 'API', message, data: { error }, level: 'debug' });

/** Whether the app was closed during a sign-in and now starts with the link that ends it. */
async function isLaunchedByLogin(config: TApiConfig) {
  const url = await deepLinks.getInitialURL();
  return url !== null && (await readLoginLink(url, config)) === 'own';
}

/** A device that has only just been unlocked may keep its secrets for a while. */
function readTokens() {
  const read = () => networkManager.getTokens();
  return read().catch(() => retryAsyncFunction(read, SEC_IN_MS));
}

/** Finds out from what the device holds where the user lands. */
export function* appLaunchSaga() {
  try {
    setKnownClock(yield* select(selectKnownClock));
    // Links are let in after the next step: this one is asked for before it is used.
    const isSigningIn = yield* call(isLaunchedByLogin, yield* select(selectApiConfig));
    // The last run may have ended before everything of its user was gone.
    if (isSigningIn) {
      yield* put(cleanUserSessionData({ softClean: true }));
      yield* put(cleanProfile());
    }
    yield* put(setIsAppLaunchInProgress(true));
    // The login screen needn't wait for the network.
    const connection = yield* fork(reportConnectionSaga);
    const { refresh_token, id_token } = yield* call(readTokens);
    initBrand(product.config.defaultProductBrand);
    if (id_token) networkManager.addAuthHeader(id_token);
    if (isSigningIn) return;

    if (!refresh_token) {
      crashReporter.addBreadcrumb({ message: "Can't get refresh token." });
      yield* put(toLogin());
      return;
    }
    if (yield* call(readLeaving)) {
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

export function* handleUpdateApiEnvironmentSaga() {
  try {
    yield* call(appTranslationSaga);
  } catch (error) {
    leaveBreadcrumb('Unable to update API environment', error);
  }
}

/** The way to the login screens, or to where the rest of the launch is left to `userLaunchSaga`. */
export function* appLaunchValidationSaga() {
  yield onEvery(appLaunchValidation, appLaunchSaga);
  yield onEvery(updateApiEnvironment, handleUpdateApiEnvironmentSaga);
}
