import { createAction } from '@reduxjs/toolkit';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TFeatureFlagConfig, TFeatureToggles } from './types';

const DOMAIN = EReducerBasename.FeatureToggles.toUpperCase();

/** A developer flips toggles: the entries replace those of the same names. */
export const toggleFeatures = createAction<TFeatureToggles>('TOGGLE_FEATURES');

/** Asks the back end for its flags; what it says about a feature is put into the toggles. */
export const {
  request: fetchFeatureFlagConfigs,
  success: fetchFeatureFlagConfigsSuccess,
  actionBaseName: FETCH_FEATURE_FLAG_CONFIGS,
} = makeApiActions<undefined, readonly TFeatureFlagConfig[]>('FETCH_FEATURE_FLAG_CONFIGS', DOMAIN);
