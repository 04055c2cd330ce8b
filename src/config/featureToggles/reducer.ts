/*
 * Holds the state of the toggles, a map from a feature's name to whether it is on. It starts from
 * the known names, takes over the back end's flags once they arrive and then the changes made by
 * hand. Both are merged into the map, so what they don't mention stays as it was. A logout brings
 * back the initial map.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { logOutSuccess } from '@/auth/session/actions';
import { fetchFeatureFlagConfigsSuccess, toggleFeatures } from './actions';
import { DEV_PREFIX, EFeatureToggleNames } from './constants';
import type { TFeatureFlagConfig, TFeatureToggles } from './types';

/**
 * Of two entries with the same name the later one wins, which is what lets the twins below beat a
 * flag that was sent.
 */
const togglesOf = (entries: readonly TFeatureFlagConfig[]): TFeatureToggles =>
  Object.fromEntries(
    entries.map(({ featureName: name, active: isEnabled }) => [name, { name, isEnabled }]),
  );

/**
 * 'TeamTraining' starts on, 'dev_Tools' off. A logout returns this same object.
 */
export const featureTogglesInitialState = togglesOf(
  Object.values(EFeatureToggleNames).map((featureName) => ({
    featureName,
    active: !featureName.includes(DEV_PREFIX),
  })),
);

/** A flag also sets the toggle of its name with "dev_" in front, and that wins over one sent. */
const withDevTwins = (flags: readonly TFeatureFlagConfig[]) => [
  ...flags,
  ...flags
    .filter(({ featureName }) => !featureName.startsWith(DEV_PREFIX))
    .map((flag) => ({ ...flag, featureName: DEV_PREFIX + flag.featureName })),
];

export function featureToggleReducer(
  state: TFeatureToggles = featureTogglesInitialState,
  action: UnknownAction,
): TFeatureToggles {
  if (fetchFeatureFlagConfigsSuccess.match(action)) {
    // With DynamicRoutines on and dev_DynamicRoutines off, the twin comes last and
    // dev_DynamicRoutines ends up on.
    return { ...state, ...togglesOf(withDevTwins(action.payload)) };
  }
  if (toggleFeatures.match(action)) return { ...state, ...action.payload };
  // Other actions get the same object back, so the memoized decisions stay valid.
  return logOutSuccess.match(action) ? featureTogglesInitialState : state;
}
