import { call, put } from 'typed-redux-saga';
import { logOutSuccess } from '@/auth/session/actions';
import { setNetworkOffline } from '@/network/connectivity/actions';
import { crashReporter } from '@/platform/crashReporter';
import { onEvery } from '@/state/tasks';
import { fetchFeatureFlagConfigs, fetchFeatureFlagConfigsSuccess, toggleFeatures } from './actions';
import { fetchFeatureFlagConfig } from './api';
import { createFeatureDecisions } from './selectors';
import type { TFeatureFlagConfig } from './types';

/** Reads one flag of the back end; what isn't one gives nothing. */
function readFlag(flag: unknown): TFeatureFlagConfig[] {
  if (typeof flag !== 'object' || !flag || !('feature' in flag) || !('enabled' in flag)) return [];
  const { feature, enabled } = flag;
  return typeof feature === 'string' && typeof enabled === 'boolean'
    ? [{ featureName: feature, active: enabled }]
    : [];
}

export function* fetchFeatureFlagConfigsSaga() {
  try {
    const flags = yield* call(fetchFeatureFlagConfig);
    if (!Array.isArray(flags)) throw new Error('The feature flags are no list');
    yield* put(fetchFeatureFlagConfigsSuccess(flags.flatMap(readFlag)));
  } catch (error) {
    const message = error instanceof Error ? error.message : '';
    crashReporter.addBreadcrumb({
      message: message || 'An unexpected error occurred while fetching feature flag configs',
    });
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
  yield onEvery(fetchFeatureFlagConfigs, fetchFeatureFlagConfigsSaga);
  yield onEvery(logOutSuccess, logOutSuccessSaga);
}
