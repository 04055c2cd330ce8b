import { call, put, select } from 'typed-redux-saga';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { logOutSuccess } from '@/auth/session/actions';
import { setNetworkOffline } from '@/network/connectivity/actions';
import { nextTrySaga } from '@/network/connectivity/nextTry';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery, onLatest } from '@/state/tasks';
import { fetchFeatureFlagConfigs, fetchFeatureFlagConfigsSuccess, toggleFeatures } from './actions';
import { fetchFeatureFlagConfig } from './api';
import { DEV_PREFIX, EFeatureToggleNames } from './constants';
import { createFeatureDecisions } from './selectors';
import type { TFeatureFlagConfig } from './types';

const STORE_FLAGS = [
  EFeatureToggleNames.DEV_DYNAMIC_ROUTINE,
  EFeatureToggleNames.DEV_DYNAMIC_ROUTINE.slice(DEV_PREFIX.length),
];

/** Reads one flag of the back end; what isn't one gives nothing. */
function readFlag(flag: unknown): TFeatureFlagConfig[] {
  if (typeof flag !== 'object' || !flag || !('feature' in flag) || !('enabled' in flag)) return [];
  const { feature, enabled } = flag;
  return typeof feature === 'string' && typeof enabled === 'boolean'
    ? [{ featureName: feature, active: enabled }]
    : [];
}

/** Which routines a restaurant has, its brand decides: a late answer must not exchange them. */
function* withoutStoreFlags(flags: TFeatureFlagConfig[]) {
  const isInStore = (yield* select(selectAssignedStoreId)) !== undefined;
  return flags.filter(
    ({ featureName }) => !isInStore || !STORE_FLAGS.some((name) => name === featureName),
  );
}

/** Asks until there is an answer: a start without a network has none. */
export function* fetchFeatureFlagConfigsSaga() {
  let failures = 1;
  while (true) {
    try {
      const flags = yield* call(fetchFeatureFlagConfig);
      if (!Array.isArray(flags)) throw new Error('The feature flags are no list');
      yield* put(
        fetchFeatureFlagConfigsSuccess(yield* call(withoutStoreFlags, flags.flatMap(readFlag))),
      );
      return;
    } catch (error) {
      const message = error instanceof Error ? error.message : '';
      crashReporter.addBreadcrumb({
        message: message || 'An unexpected error occurred while fetching feature flag configs',
      });
    }
    failures = yield* nextTrySaga(failures);
  }
}

function* toggleFeaturesSaga({ payload }: ReturnType<typeof toggleFeatures>) {
  yield* put(setNetworkOffline(createFeatureDecisions(payload).includeInternetBlocker()));
}

/** A logout sets every toggle back: the next user gets the back end's flags too. */
function* logOutSuccessSaga() {
  yield* put(fetchFeatureFlagConfigs());
}

export function* featureTogglesSaga() {
  yield onEvery(toggleFeatures, toggleFeaturesSaga);
  yield onLatest(fetchFeatureFlagConfigs, fetchFeatureFlagConfigsSaga);
  yield onEvery(logOutSuccess, logOutSuccessSaga);
}
