/** By name. The back end may name features that this version of the app doesn't know. */
export type TFeatureToggles = Readonly<Record<string, { name: string; isEnabled: boolean }>>;

export type TFeatureFlagConfig = { featureName: string; active: boolean };
