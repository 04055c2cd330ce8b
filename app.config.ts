import type { ExpoConfig } from 'expo/config';
import {
  type ConfigPlugin,
  withAppDelegate,
  withMainActivity,
  withMainApplication,
  withPodfileProperties,
} from 'expo/config-plugins';
import { DEFAULT_FLAVOUR, type FlavourName, flavours } from './src/config/flavours.ts';

const name = process.env.EXPO_PUBLIC_FLAVOUR ?? DEFAULT_FLAVOUR;
if (!(name in flavours)) {
  throw new Error(
    `Unknown flavour "${name}" in EXPO_PUBLIC_FLAVOUR: use one of ${Object.keys(flavours).join(', ')}.`,
  );
}
const environment = process.env.EXPO_PUBLIC_API_ENVIRONMENT ?? 'prod';
if (!['dev', 'staging', 'prod'].includes(environment)) {
  throw new Error(
    `Unknown environment "${environment}" in EXPO_PUBLIC_API_ENVIRONMENT: use dev, staging or prod.`,
  );
}
if (environment !== 'dev') {
  const missing = ['BASE_URL', 'LOGIN_BASE_URL', 'CLIENT_ID']
    .map((setting) => `EXPO_PUBLIC_${environment.toUpperCase()}_${setting}`)
    .filter((setting) => !process.env[setting]);
  if (missing.length > 0) {
    console.warn(
      `This app will find no servers: ${missing.join(', ')} not set (see .env.example).`,
    );
  }
}
// What Gradle and Xcode ask for when they build a release.
const isRelease = process.argv.includes('export:embed');
if (isRelease && environment === 'dev' && !process.env.EXPO_PUBLIC_DEV_BASE_URL) {
  throw new Error(
    'A release build needs real servers: only debug builds reach the local back end. Set EXPO_PUBLIC_API_ENVIRONMENT and its addresses in .env (see .env.example).',
  );
}
const { EXPO_PUBLIC_THERMOMETER_COMPANY: company, EXPO_PUBLIC_THERMOMETER_KEY: key } = process.env;
if ((company && !/^[ -~]{10}$/.test(company)) || (key && !/^[\da-f]{32}$/i.test(key))) {
  throw new Error('No thermometer takes this EXPO_PUBLIC_THERMOMETER_… setting: see .env.example.');
}
const CAMERA_USE =
  'Take photos for routines, audits and posts, and read the code of a restaurant’s tablet.';
const MICROPHONE_USE = 'Record videos in the apps that open inside this one.';
// Its name until the script had to know of it, too.
if (process.env.GOOGLE_MAPS_API_KEY) {
  process.env.EXPO_PUBLIC_GOOGLE_MAPS_API_KEY ||= process.env.GOOGLE_MAPS_API_KEY;
}
const mapKey = process.env.EXPO_PUBLIC_GOOGLE_MAPS_API_KEY;
const sourceMaps = {
  url: process.env.SENTRY_URL,
  organization: process.env.SENTRY_ORG,
  project: process.env.SENTRY_PROJECT,
};
const flavour = flavours[name as FlavourName];
const assets = `./assets/${name}`;

/**
 * The app has no dark colours. On Android that must be said before the first window comes: it would be
 * black, and the system's keys and pickers white on white.
 */
const withLightStyle: ConfigPlugin = (config) =>
  withMainApplication(config, ({ modResults, ...rest }) => {
    const start = 'super.onCreate()';
    if (!modResults.contents.includes(start)) throw new Error('The template has another start.');
    const delegate = 'androidx.appcompat.app.AppCompatDelegate';
    const contents = modResults.contents.replace(
      start,
      `${start}\n    ${delegate}.setDefaultNightMode(${delegate}.MODE_NIGHT_NO)`,
    );
    return { ...rest, modResults: { ...modResults, contents } };
  });

/**
 * Android ends the app while it is put away, and makes it anew with what once opened it: a message or a link
 * that was followed long ago. What opens it now comes right after that, and is asked for later.
 */
const withFreshIntent: ConfigPlugin = (config) =>
  withMainActivity(config, ({ modResults, ...rest }) => {
    const start = '  override fun onCreate(savedInstanceState: Bundle?) {\n';
    if (!modResults.contents.includes(start)) throw new Error('The template has another start.');
    const hearNew = `  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

`;
    const contents = modResults.contents
      .replace(
        'import android.os.Build\n',
        'import android.content.Intent\nimport android.os.Build\n',
      )
      .replace(
        start,
        `${hearNew}${start}    if (savedInstanceState != null) setIntent(Intent())\n`,
      );
    return { ...rest, modResults: { ...modResults, contents } };
  });

/** Where an iPhone's app begins to set itself up. */
const APPLE_START = '    let delegate = ReactNativeDelegate()\n';

/**
 * A restored copy would send answers again that have been sent, over newer ones. An iPhone is told so for each
 * folder; there is no switch as on Android.
 */
const withoutBackup: ConfigPlugin = (config) =>
  withAppDelegate(config, ({ modResults, ...rest }) => {
    if (!modResults.contents.includes(APPLE_START)) {
      throw new Error('The template has another start.');
    }
    const exclude = `    let files = FileManager.default
    let documents = URL.documentsDirectory
    try? files.createDirectory(at: documents.appending(path: "SQLite"), withIntermediateDirectories: true)
    let inside = try? files.contentsOfDirectory(at: documents, includingPropertiesForKeys: nil)
    for var url in [documents] + (inside ?? []) {
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try? url.setResourceValues(values)
    }

`;
    const contents = modResults.contents.replace(APPLE_START, exclude + APPLE_START);
    return { ...rest, modResults: { ...modResults, contents } };
  });

/** The push service's package for iPhones wants to be started, and is made of frameworks. */
const withPushService: ConfigPlugin = (config) => {
  if (!config.ios?.googleServicesFile) return config;
  const withStart = withAppDelegate(config, ({ modResults, ...rest }) => {
    const contents = modResults.contents
      .replace('import React\n', 'import FirebaseCore\nimport React\n')
      .replace(APPLE_START, `    FirebaseApp.configure()\n${APPLE_START}`);
    return { ...rest, modResults: { ...modResults, contents } };
  });
  return withPodfileProperties(withStart, ({ modResults, ...rest }) => ({
    ...rest,
    modResults: { ...modResults, 'ios.useFrameworks': 'dynamic' },
  }));
};

const createConfig = (): ExpoConfig => ({
  name: flavour.appName,
  slug: name,
  version: '1.0.0',
  scheme: flavour.scheme,
  icon: `${assets}/icon.png`,
  orientation: 'default',
  platforms: ['ios', 'android', 'web'],
  ios: {
    bundleIdentifier: flavour.bundleId,
    appleTeamId: process.env.APPLE_TEAM_ID,
    googleServicesFile: process.env.GOOGLE_SERVICE_INFO_FILE,
    supportsTablet: true,
    userInterfaceStyle: 'light',
    infoPlist: {
      // Without a list, even an empty one, the package for serial connections ends the app.
      UISupportedExternalAccessoryProtocols: process.env.ACCESSORY_PROTOCOLS?.split(',') ?? [],
      // A web page's pictures can be kept: a finger that stays on one offers it.
      NSPhotoLibraryAddUsageDescription: 'Keep pictures of the pages that open inside this app.',
    },
  },
  android: {
    package: flavour.bundleId,
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    allowBackup: false,
    // Put in by the template and by packages, for things that the app doesn't do.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'com.google.android.gms.permission.AD_ID',
    ],
    adaptiveIcon: {
      foregroundImage: `${assets}/adaptive-icon.png`,
      monochromeImage: `${assets}/monochrome-icon.png`,
      backgroundColor: flavour.iconGround,
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: `${assets}/favicon.png` },
  experiments: { chunking: { mode: 'granular' } },
  plugins: [
    // Sends each release build's source maps to where its crash reports go.
    ...(sourceMaps.project ? [['@sentry/react-native/expo', sourceMaps] as [string, object]] : []),
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-sqlite',
    'expo-localization',
    [
      'expo-notifications',
      { icon: `${assets}/notification-icon.png`, color: flavour.splashGround },
    ],
    'expo-web-browser',
    [
      'expo-camera',
      {
        cameraPermission: CAMERA_USE,
        microphonePermission: MICROPHONE_USE,
        recordAudioAndroid: false,
      },
    ],
    [
      'expo-image-picker',
      {
        cameraPermission: CAMERA_USE,
        photosPermission: 'Add photos to routines, audits and posts.',
        microphonePermission: false,
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission:
          'Find the restaurants near you, and tell where a routine was submitted.',
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'Help us to find faults and to see which features are used.' },
    ],
    ['react-native-ble-plx', { bluetoothAlwaysPermission: 'Read thermometers and print labels.' }],
    [
      'react-native-maps',
      {
        androidGoogleMapsApiKey: mapKey,
        iosGoogleMapsApiKey: mapKey,
      },
    ],
    [
      'expo-splash-screen',
      { image: `${assets}/splash.png`, imageWidth: 160, backgroundColor: flavour.splashGround },
    ],
  ],
});

export default () =>
  withPushService(withoutBackup(withFreshIntent(withLightStyle(createConfig()))));
