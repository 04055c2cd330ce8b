/*
 * Runs the sign-in, launch and profile tasks over a real store while navigation is only recorded.
 * A start first sets the connection and the stored tokens, then starts the tasks, and last puts in
 * the profile and tool of an earlier run. Nothing launches until the test asks for it, so there is
 * time to prepare more. The screens that the tasks open are then found in one list.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { take } from 'redux-saga/effects';
import { appLaunchValidation, setSelectedVendorTool } from '@/auth/launch/actions';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { appLaunchValidationSaga } from '@/auth/launch/sagas';
import { userLaunchSaga } from '@/auth/launch/userSagas';
import { updateProfile } from '@/auth/profile/actions';
import type { EVendorToolApplication } from '@/auth/profile/constants';
import { profileReducer } from '@/auth/profile/reducer';
import { profileSaga } from '@/auth/profile/sagas';
import type { TUserProfile } from '@/auth/profile/types';
import { endSession } from '@/auth/session/endSession';
import { forgetLeaving } from '@/auth/session/leaveShift';
import { authSaga } from '@/auth/session/sagas';
import { modalReducer } from '@/components/modals/reducer';
import { configReducer } from '@/config/apiConfig/reducer';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { featureTogglesSaga } from '@/config/featureToggles/sagas';
import { storesReducer } from '@/features/stores/reducer';
import { storeSaga } from '@/features/stores/sagas';
import { navigateWithinAppNavigator, reset, resetWithinAppNavigator } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { createLoadingReducer } from '@/state/loading';
import { unsentWorkReducer } from '@/state/unsentWork';
import { startStore } from './startStore';
import { makeIdToken } from './tokens';

const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  config: configReducer,
  featureToggles: featureToggleReducer,
  loading: createLoadingReducer(),
  modal: modalReducer,
  network: networkReducer,
  profile: profileReducer,
  stores: storesReducer,
  unsentWork: unsentWorkReducer,
});

/** In the app these tasks join with the first user. What prepares a test comes before. */
function* firstUserSaga() {
  // The profile and the tool set by startSession don't wake this task; a launch or a change of
  // connection does. That action is used up here, so a take inside userLaunchSaga sees only later
  // ones.
  yield take([appLaunchValidation.type, connectionChange.type]);
  yield* userLaunchSaga();
}

type TDevice = {
  isOnline?: boolean;
  /** What the last run left behind. */
  profile?: TUserProfile;
  vendorTool?: EVendorToolApplication;
  /**
   * An empty object still means signed in, with a made id token; leave the field out for a device
   * without tokens.
   */
  tokens?: { refresh_token?: string; id_token?: string };
};

/**
 * For unit tests: the tasks of sign-in, launch and role choice on a device that has been used
 * before. The test file has to mock '@/navigation/service'.
 */
export async function startSession(
  { isOnline = true, profile, vendorTool, tokens }: TDevice = {},
  ...roleTasks: (() => Generator)[]
) {
  jest.mocked(checkConnection).mockResolvedValue(isOnline);
  // Clears what an earlier test of the same file may have left, before the new tokens are saved.
  await networkManager.cleanTokens();
  await forgetLeaving();
  // Given tokens come last: with only a refresh token the made id token is kept, while a given id
  // token replaces it.
  if (tokens) await networkManager.saveTokens({ id_token: makeIdToken(), ...tokens });

  const screens: string[] = [];
  const show = (screen: string) => {
    screens.push(screen);
  };
  // All three ways of navigating write into the same list, so their order among each other is
  // kept. A reset counts as its first route, or as an empty name if it has none.
  jest.mocked(reset).mockImplementation(({ routes }) => show(routes[0]?.name ?? ''));
  jest.mocked(resetWithinAppNavigator).mockImplementation(show);
  jest.mocked(navigateWithinAppNavigator).mockImplementation(show);

  const store = startStore(
    reducer,
    authSaga,
    appLaunchValidationSaga,
    firstUserSaga,
    profileSaga,
    featureTogglesSaga,
    storeSaga,
    ...roleTasks,
  );
  // The address settings come from the store's own initial state, so the store has to exist before
  // this.
  networkManager.setApiConfig(store.getState().config.apiConfig);
  networkManager.setLogOutHandler(() => endSession(store));
  if (profile) store.dispatch(updateProfile(profile));
  if (vendorTool) store.dispatch(setSelectedVendorTool(vendorTool));

  return {
    ...store,
    /** The screens opened one after the other. */
    screens,
    // Returns right after the dispatch, without waiting for the tasks to finish.
    launch: () => store.dispatch(appLaunchValidation()),
  };
}
