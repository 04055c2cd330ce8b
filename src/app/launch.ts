import { appLaunchValidation } from '@/auth/launch/actions';
import { selectUserId } from '@/auth/profile/selectors';
import { endSession } from '@/auth/session/endSession';
import { selectApiConfig } from '@/config/apiConfig/selectors';
import { fetchFeatureFlagConfigs } from '@/config/featureToggles/actions';
import { translationManager } from '@/i18n/translationManager';
import { networkManager } from '@/network/networkManager';
import { tokenEntry } from '@/network/tokenEntry';
import { isUserLikely } from '@/platform/codeLoading';
import type { createStore } from './createStore';
import { AppNavigator } from './userTasks';

/** The code that the launch will most likely need comes while the rest of the app is set up. */
export function fetchLikelyCode() {
  if (isUserLikely()) void AppNavigator.prepare();
}

/** Finds out where the user belongs, as soon as the state of the last run is back. */
export function launch({ store, persistor }: ReturnType<typeof createStore>) {
  // What the launch will ask for is read at once, beside the stored state.
  tokenEntry.readAhead();
  void translationManager.init();
  networkManager.setLogOutHandler(() => endSession(store));

  let { apiConfig } = store.getState().config;
  const followApiConfig = () => {
    const latest = selectApiConfig(store.getState());
    if (latest === apiConfig) return;
    // What was stored is a copy.
    const isOther = JSON.stringify(latest) !== JSON.stringify(apiConfig);
    apiConfig = latest;
    if (!isOther) return;
    networkManager.setApiConfig(latest);
    store.dispatch(fetchFeatureFlagConfigs());
  };
  // Whoever hears of a change finds the requests going to the new servers already.
  store.subscribe(followApiConfig);

  const stopWaiting = persistor.subscribe(() => {
    if (!persistor.getState().bootstrapped) return;
    stopWaiting();
    // Who was signed in most likely still is: their screens come while the launch makes sure.
    if (selectUserId(store.getState())) void AppNavigator.prepare();
    store.dispatch(appLaunchValidation());
  });
}
