import type { ExpoConfig } from 'expo/config';
import { DEFAULT_FLAVOUR, type FlavourName, flavours } from './src/config/flavours.ts';

const name = process.env.EXPO_PUBLIC_FLAVOUR ?? DEFAULT_FLAVOUR;
if (!(name in flavours)) {
  throw new Error(
    `Unknown flavour "${name}" in EXPO_PUBLIC_FLAVOUR: use one of ${Object.keys(flavours).join(', ')}.`,
  );
}
const flavour = flavours[name as FlavourName];
const assets = `./assets/${name}`;

export default (): ExpoConfig => ({
  name: flavour.appName,
  slug: name,
  version: '1.0.0',
  scheme: flavour.scheme,
  icon: `${assets}/icon.png`,
  orientation: 'default',
  platforms: ['ios', 'android', 'web'],
  ios: { bundleIdentifier: flavour.bundleId, supportsTablet: true },
  android: {
    package: flavour.bundleId,
    adaptiveIcon: {
      foregroundImage: `${assets}/adaptive-icon.png`,
      monochromeImage: `${assets}/monochrome-icon.png`,
      backgroundColor: flavour.iconGround,
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: `${assets}/favicon.png` },
  plugins: [
    [
      'expo-splash-screen',
      { image: `${assets}/splash.png`, imageWidth: 160, backgroundColor: flavour.splashGround },
    ],
  ],
});
