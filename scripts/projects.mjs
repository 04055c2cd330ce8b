// The check of the native projects: what Gradle and Xcode build holds what the app relies on, with the
// optional settings and without.
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { environment, root, run } from './setup.mjs';

/** Settings that the scripts themselves make or switch, which no build has. */
const OWN = /_(BENCH|STORY_BOOK|BACKEND_PORT|NO_DOTENV)$/;

const MANIFEST = 'android/app/src/main/AndroidManifest.xml';
const JAVA = 'android/app/src/main/java';
/**
 * The keys are paths in which APP and MAIN stand for names that differ from app to app;
 * findMissing fills them in. The values are texts that the file has to contain word for word.
 */
const ALWAYS = {
  [MANIFEST]: ['android:allowBackup="false"'],
  [`${JAVA}/MAIN`]: [
    'import android.content.Intent',
    'if (savedInstanceState != null) setIntent(Intent())',
  ],
  'ios/APP/AppDelegate.swift': ['isExcludedFromBackup = true'],
  // Without its text, the first use of such a thing ends the app.
  'ios/APP/Info.plist': [
    'NSBluetoothAlwaysUsageDescription',
    'NSCameraUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSMicrophoneUsageDescription',
    'NSPhotoLibraryAddUsageDescription',
    'NSPhotoLibraryUsageDescription',
    'NSUserTrackingUsageDescription',
    'UISupportedExternalAccessoryProtocols',
  ],
};
/**
 * Looked for on top of the others, and only in projects made with the optional settings.
 */
const WITH_SETTINGS = {
  [MANIFEST]: ['com.google.android.geo.API_KEY'],
  'android/app/build.gradle': ['com.google.gms.google-services'],
  'ios/APP/AppDelegate.swift': ['FirebaseApp.configure()', 'GMSServices.provideAPIKey'],
  'ios/APP/GoogleService-Info.plist': ['plist'],
  'ios/Podfile': ["pod 'react-native-maps/Google'"],
  'ios/Podfile.properties.json': ['"ios.useFrameworks": "dynamic"'],
};

/**
 * A file that isn't there reads as empty, so its texts are reported as missing one by one and the
 * check goes on.
 */
const read = (path) => {
  try {
    return readFileSync(join(root, path), 'utf8');
  } catch {
    return '';
  }
};

/**
 * Needs the projects on disk, as listing an absent folder throws. The app's name comes from its
 * Xcode project: with Some.xcodeproj, ios/APP/Info.plist becomes ios/Some/Info.plist.
 * MainActivity.kt is searched for at any depth.
 */
function findMissing(expected) {
  const project = readdirSync(join(root, 'ios')).find((name) => name.endsWith('.xcodeproj')) ?? '';
  const app = project.replace('.xcodeproj', '');
  const sources = readdirSync(join(root, JAVA), { recursive: true });
  const main = sources.find((name) => name.endsWith('MainActivity.kt')) ?? '';
  return Object.entries(expected).flatMap(([file, texts]) => {
    const path = file.replace('APP', app).replace('MAIN', main);
    const content = read(path);
    return texts.filter((text) => !content.includes(text)).map((text) => `${path}: ${text}`);
  });
}

/** Parts of pods that the Podfile names, and the installed package hasn't got. */
const findMissingPods = () =>
  [...read('ios/Podfile').matchAll(/pod '([^'/]+)\/(\w+)'/g)]
    .filter(([, name, part]) => !read(`node_modules/${name}/${name}.podspec`).includes(`'${part}'`))
    .map(([pod]) => `node_modules: ${pod}`);

/** Packages with native code that Xcode finds, as the Podfile asks for them. */
const isLinked = async (name, env) => {
  // Runs in a process of its own, so that the autolinking and the configuration it loads see the
  // settings of this check. The exit code carries the answer: 0 when the package is among the
  // dependencies.
  const script = `
    const { execFileSync } = require('node:child_process');
    const bin = require.resolve('expo-modules-autolinking/bin/expo-modules-autolinking.js');
    const args = [bin, 'react-native-config', '--platform', 'ios', '--json'];
    process.exit(${JSON.stringify(name)} in JSON.parse(execFileSync('node', args)).dependencies ? 0 : 1);`;
  return (await run('node', ['-e', script], { env })) === 0;
};

/**
 * Compares the settings that the build's code reads with those the example names. A
 * process.env.SOME_NAME without "SOME_NAME=" in the example is reported, once however often it is
 * read.
 */
const findUntold = () => {
  const example = read('.env.example');
  const sources = ['app.config.ts', 'react-native.config.js', 'src/config/build.ts'].map(read);
  const names = sources.join().matchAll(/process\.env\.([A-Z_]*[A-Z])\b/g);
  return [...new Set([...names].map(([, name]) => name))]
    .filter((name) => !OWN.test(name) && !example.includes(`${name}=`))
    .map((name) => `.env.example: ${name}`);
};

/**
 * Makes both native folders anew, so two checks must not run at the same time, and what is on disk
 * afterwards belongs to the last one.
 */
async function check(settings, expected) {
  const env = { ...environment, CI: '1', ...settings };
  const code = await run('expo', ['prebuild', '--clean', '--no-install'], { env });
  // Without finished projects the other searches would say nothing useful, so the failed command
  // is the only finding.
  if (code !== 0) return ['expo prebuild'];
  const hasService = settings.GOOGLE_SERVICE_INFO_FILE !== undefined;
  // Wrong in both directions: the package has to be linked when the service file is set, and left
  // out when it isn't.
  const isRight = (await isLinked('@react-native-firebase/messaging', env)) === hasService;
  return [
    ...findMissing(expected),
    ...findMissingPods(),
    ...(isRight
      ? []
      : [`react-native.config.js: push service ${hasService ? 'missing' : 'linked'}`]),
  ];
}

export async function checkProjects() {
  const folder = mkdtempSync(join(tmpdir(), 'services-'));
  const write = (name, text) => {
    writeFileSync(join(folder, name), text);
    return join(folder, name);
  };
  // write gives back the path of the file it made, which is what these settings hold. Next to
  // empty contents do, as the search looks only for "plist" in the copied file.
  const settings = {
    EXPO_PUBLIC_FLAVOUR: 'drovbot',
    EXPO_PUBLIC_GOOGLE_MAPS_API_KEY: 'a key',
    GOOGLE_SERVICES_FILE: write('google-services.json', '{}'),
    GOOGLE_SERVICE_INFO_FILE: write('Info.plist', '<plist version="1.0"><dict></dict></plist>'),
  };
  try {
    // The order matters: the entries are awaited one after another, and the last search reads the
    // projects that the check with all settings has just left behind.
    const missing = [
      ...findUntold(),
      ...(await check({ EXPO_PUBLIC_FLAVOUR: 'qvr' }, ALWAYS)),
      ...(await check(settings, ALWAYS)),
      ...findMissing(WITH_SETTINGS),
    ];
    for (const each of missing) console.error(`Missing: ${each}`);
    return missing.length > 0 ? 1 : 0;
  } finally {
    // Runs after a thrown error, too, but not before the prebuilds have read the service files.
    rmSync(folder, { recursive: true });
  }
}
