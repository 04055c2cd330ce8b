import type { UnknownAction } from '@reduxjs/toolkit';
import { logOutSuccess } from '@/auth/session/actions';
import { fetchFeatureFlagConfigsSuccess, type TFeatureFlagConfig, toggleFeatures } from './actions';
import { DEV_PREFIX, EFeatureToggleNames } from './constants';

/** By name. The back end may name features that this version of the app doesn't know. */
export type TFeatureToggles = Readonly<Record<string, { name: string; isEnabled: boolean }>>;

const togglesOf = (entries: readonly TFeatureFlagConfig[]): TFeatureToggles =>
  Object.fromEntries(
    entries.map(({ featureName: name, active: isEnabled }) => [name, { name, isEnabled }]),
  );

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
    return { ...state, ...togglesOf(withDevTwins(action.payload)) };
  }
  if (toggleFeatures.match(action)) return { ...state, ...action.payload };
  return logOutSuccess.match(action) ? featureTogglesInitialState : state;
}
