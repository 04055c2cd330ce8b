import { call, delay, put, race, select, take } from 'typed-redux-saga';
import {
  cleanUserSessionData,
  handleSelectVendorTool,
  setIsAppLaunchInProgress,
  setSelectedVendorTool,
} from '@/auth/launch/actions';
import { initializeAppTranslationSaga } from '@/auth/launch/translations';
import { selectAssignedShift, selectIsSignedIn } from '@/auth/profile/selectors';
import { EAuthNavigatorRoutes } from '@/auth/screens/constants';
import { initBrand } from '@/components/icons/AssetsManager';
import { whenTypingRests } from '@/components/inputs/typing';
import { dropQuestions, openModal } from '@/components/modals/actions';
import { EModals, MODAL_ANIMATION_IN_TIMING } from '@/components/modals/constants';
import { selectApiConfig } from '@/config/apiConfig/selectors';
import { product } from '@/config/product';
import {
  handleNotificationNavigation,
  registerDeviceForNotification,
} from '@/features/Notifications/actions';
import { translate } from '@/i18n/translate';
import { ERootNavigatorRoutes } from '@/navigation/routes';
import { isShown, reset } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { handleError } from '@/network/handleError';
import { networkManager } from '@/network/networkManager';
import { requestLog } from '@/network/requestLog';
import { EProblem, ResponseError } from '@/network/responseError';
import { clearCookies } from '@/platform/cookies';
import { keyValueStore } from '@/platform/keyValueStore';
import { onEvery, onEveryFrom, onLatest } from '@/state/tasks';
import { parseRecord } from '@/utils/records';
import {
  authFail,
  cleanProfile,
  fetchToken,
  fetchTokenFail,
  fetchTokenSuccess,
  leaveLogin,
  logOut,
  logOutFail,
  logOutSuccess,
  navigateToLogin,
  otherUserSignedIn,
  softLogout,
} from './actions';
import { ELinkingPath, ENavigateToLoginActionSource } from './constants';
import { transformAuthErrorMessage } from './errorMessage';
import {
  findFarewellSaga,
  forgetLeaving,
  leaveForGoodSaga,
  leaveShiftSaga,
  noteLeaving,
} from './leaveShift';
import { createLinkingChannel, parseLink, readLoginLink } from './links';
import { takeCodeVerifier } from './pendingLogin';
import {
  finishBeforeLoginSaga,
  finishFromLoginSaga,
  letGoSaga,
  sendUnsentWorkSaga,
} from './unsentWork';

const COOKIE_CLEARING_LIMIT = 3000;
const SCREEN_CHANGE_TIME = 500;
const SESSION_CLEANING_DELAY = 1000;
/** Who signed in last on this device. */
const LAST_USER_KEY = 'lastUser';

// Deep links

function* openNotificationSaga(data = '{}') {
  try {
    yield* put(handleNotificationNavigation(parseRecord(data)));
  } catch (error) {
    yield* call(handleError, error);
  }
}

/**
 * Anybody can make a link to the app. Only the one that a sign-in waits for leads anywhere else than to a
 * notification: another could sign the user in to a stranger's account, or say what it likes.
 */
function* linkingSaga(url: string) {
  const config = yield* select(selectApiConfig);
  const { path, query } = parseLink(url, config);
  if (path === ELinkingPath.VIEW_NOTIFICATION_DETAIL) {
    yield* call(openNotificationSaga, query.get('data') ?? undefined);
    return;
  }
  const login = yield* call(readLoginLink, url, config);
  const isAtLoginPage = isShown(EAuthNavigatorRoutes.AUTH_WEB_VIEW);
  // Who is signed in keeps their place.
  if (login === 'none' || (!isAtLoginPage && (yield* select(selectIsSignedIn)))) return;
  if (login === 'own') {
    const code = query.get('code');
    const message = transformAuthErrorMessage(query.get('error_description') ?? '');
    yield* put(code ? fetchToken(code) : authFail({ message }));
  }
  // The login page is done, and would wait for ever.
  else if (isAtLoginPage) yield* put(authFail({}));
}

// Sign-in

function* signInSaga(code: string) {
  try {
    // The next login would have another one.
    const codeVerifier = yield* call(takeCodeVerifier);
    yield* call(finishBeforeLoginSaga);
    const { id_token: idToken = '' } = yield* call(
      [networkManager, networkManager.retrieveToken],
      code,
      codeVerifier,
    );
    yield* call(forgetLeaving);
    yield* put(fetchTokenSuccess({ idToken }));
  } catch (error) {
    yield* put(fetchTokenFail(error instanceof Error ? error : {}));
    return;
  }
  yield* take(navigateToLogin);
}

/** Whoever closes the login page while it signs them in isn't there any more when their home opens. */
export function* fetchTokenSaga({ payload: code }: ReturnType<typeof fetchToken>) {
  const before = networkManager.session;
  const { hasLeft } = yield* race({ hasLeft: take(leaveLogin), isOver: call(signInSaga, code) });
  if (!hasLeft) return;
  networkManager.dropSignIn();
  const { session } = networkManager;
  if (session === before || session.userId === undefined) return;
  yield* call([networkManager, networkManager.cleanTokens]);
  yield* put(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
}

/**
 * Not every session ends with a logout, and web pages remember whom they knew. Somebody else mustn't work
 * there in that one's name.
 */
function* forgetOtherUserSaga() {
  const userId = String(networkManager.session.userId);
  const [last] = yield* call(keyValueStore.getItems, [LAST_USER_KEY]);
  if (last === userId) return;
  yield* put(otherUserSignedIn());
  if (last) yield* call(clearCookies);
  yield* call(() => keyValueStore.setItems([[LAST_USER_KEY, userId]]));
}

function* refuseSaga({ payload }: ReturnType<typeof authFail>) {
  // The reason is told, whatever becomes of the cookies.
  yield* call(() => clearCookies().catch(() => undefined));
  yield* put(
    openModal({
      name: EModals.HANDLE_ERROR,
      params: {
        title: translate('mobile.login.error.title'),
        subtitle: payload.message || translate('mobile.login.error.description'),
      },
    }),
  );
  yield* delay(MODAL_ANIMATION_IN_TIMING);
  yield* put(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
}

/** Who has signed in meanwhile stays. */
function* authFailSaga(action: ReturnType<typeof authFail>) {
  yield* race([call(refuseSaga, action), take(fetchTokenSuccess)]);
}

// Ends of a session

export function* logoutSaga() {
  try {
    // The app may be ended in the middle of it.
    yield* call(noteLeaving, yield* call(findFarewellSaga, yield* select(selectAssignedShift)));
    // The next user's sign-in clears them again.
    yield* race([call(() => clearCookies().catch(() => undefined)), delay(COOKIE_CLEARING_LIMIT)]);
    yield* call(sendUnsentWorkSaga);
    // What is still to be said is said from the login screens, and needs the tokens.
    if (yield* call(leaveForGoodSaga)) yield* call(letGoSaga);
    yield* put(navigateToLogin({ source: ENavigateToLoginActionSource.USER }));
    yield* delay(SCREEN_CHANGE_TIME);
    yield* put(logOutSuccess());
  } catch (error) {
    yield* call(forgetLeaving);
    yield* call(tellLogoutFailureSaga, error);
    yield* put(logOutFail());
  }
}

function* tellLogoutFailureSaga(error: unknown) {
  if (!(error instanceof ResponseError) || error.problem !== EProblem.NETWORK_ERROR) {
    yield* call(handleError, error);
    return;
  }
  yield* put(
    openModal({
      name: EModals.OFFLINE,
      params: {
        title: translate('mobile.logout.offline.title'),
        subtitle: translate('mobile.logout.offline.subtitle'),
      },
    }),
  );
}

function* openLoginSaga() {
  // A session can end by itself.
  yield* call(whenTypingRests);
  networkManager.cleanBrandId();
  initBrand(product.config.defaultProductBrand);
  yield* call(initializeAppTranslationSaga);
  yield* put(dropQuestions());
  reset({ index: 0, routes: [{ name: ERootNavigatorRoutes.AUTH_NAVIGATOR }] });
  yield* delay(SESSION_CLEANING_DELAY);
}

export function* navigateToLoginSaga({ payload }: ReturnType<typeof navigateToLogin>) {
  networkManager.leaveScreens();
  // Who has signed in meanwhile must not lose the profile that is about to come.
  yield* race([call(openLoginSaga), take(fetchTokenSuccess)]);
  const isFullClean = payload.source === ENavigateToLoginActionSource.USER;
  yield* put(cleanUserSessionData(isFullClean ? null : { softClean: true }));
  yield* put(cleanProfile());
  requestLog.clear();
  yield* put(setIsAppLaunchInProgress(false));
}

export function* softLogoutSaga() {
  const shift = yield* select(selectAssignedShift);
  if (shift) yield* call(leaveShiftSaga, shift);
  networkManager.cleanBrandId();
  initBrand(product.config.defaultProductBrand);
  yield* put(setSelectedVendorTool(null));
  // Before the choice: with a single tool on offer it is made at once, and would be cleaned away.
  yield* put(cleanUserSessionData());
  // Leaving the shift has ended the push messages, too.
  yield* put(registerDeviceForNotification());
  yield* put(handleSelectVendorTool());
}

export function* authSaga() {
  const links = yield* call(createLinkingChannel);
  yield onLatest(fetchToken, fetchTokenSaga);
  yield onEvery(fetchTokenSuccess, forgetOtherUserSaga);
  yield onEvery([fetchTokenFail, authFail], authFailSaga);
  yield onLatest(logOut, logoutSaga);
  yield onEvery(softLogout, softLogoutSaga);
  yield onEvery(navigateToLogin, navigateToLoginSaga);
  yield onLatest([connectionChange, cleanProfile].map(String), finishFromLoginSaga);
  // The launch begins when the stored state has been read. What a link changes before that would
  // be overwritten.
  yield* take(setIsAppLaunchInProgress);
  // Only then does anybody listen for the user whom a sign-in brings.
  yield* take(connectionChange);
  yield onEveryFrom(links, linkingSaga);
}
