import type { ExpoConfig } from 'expo/config';
import { DEFAULT_FLAVOUR, type FlavourName, flavours } from './src/config/flavours.ts';

const name = process.env.EXPO_PUBLIC_FLAVOUR ?? DEFAULT_FLAVOUR;
if (!(name in flavours)) {
  throw new Error(
    `Unknown flavour "${name}" in EXPO_PUBLIC_FLAVOUR: use one of ${Object.keys(flavours).join(', ')}.`,
  );
}
const flavour = flavours[name as FlavourName];

export default (): ExpoConfig => ({
  name: flavour.appName,
  slug: name,
  version: '1.0.0',
  scheme: flavour.scheme,
  orientation: 'default',
  platforms: ['ios', 'android', 'web'],
  ios: { bundleIdentifier: flavour.bundleId, supportsTablet: true },
  android: { package: flavour.bundleId },
  web: { bundler: 'metro', output: 'single' },
});
