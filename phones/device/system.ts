/*
 * Answers what the app asks native modules about the device, its settings and its permissions,
 * with fixed values for the most part. One call builds two tables, React Native's modules and
 * Expo's, and isAndroid chooses the shape or value wherever the platforms differ. What has to
 * reach the outside goes through the callbacks: emit for opened links, report for a dialog that
 * would appear, onCrashReport for crash envelopes.
 */
import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import type { Emit, Facility } from './native.ts';
import { COMPUTER } from './network.ts';
import { INSETS } from './views.ts';

/**
 * Sizes come in as points, so a width of 400 becomes 800 physical pixels. densityDpi has to change
 * along with this, since Android counts 160 dpi as scale 1, and 2 × 160 is 320.
 */
const PIXELS_PER_POINT = 2;

const ANDROID = {
  Version: 36,
  Release: '16',
  Serial: '',
  Fingerprint: '',
  Model: 'Phone',
  Brand: 'phone',
  Manufacturer: 'phone',
  uiMode: 'normal',
  ServerHost: '',
};
const IOS = {
  forceTouchAvailable: false,
  osVersion: '19.0',
  systemName: 'iOS',
  interfaceIdiom: 'phone',
  isMacCatalyst: false,
};

const granted = async () => ({
  status: 'granted',
  granted: true,
  canAskAgain: true,
  expires: 'never',
});

type Options = {
  isAndroid: boolean;
  size: { width: number; height: number };
  emit: Emit;
  report: (problem: string) => void;
  /** Takes what the app sends to the crash service. */
  onCrashReport: (envelope: string) => void;
};

/** What the app asks about the device and the system, and what the user has allowed. */
export function system({ isAndroid, size, emit, report, onCrashReport }: Options): Facility {
  const points = { ...size, scale: PIXELS_PER_POINT, fontScale: 1 };
  // The spread has to come first, so that the multiplied width and height replace those in points.
  const pixels = {
    ...points,
    width: size.width * PIXELS_PER_POINT,
    height: size.height * PIXELS_PER_POINT,
    densityDpi: 320,
  };
  const links = {
    getInitialURL: async () => null,
    canOpenURL: async () => true,
    // The address comes back to the app as a 'url' event. The timer puts that off until the
    // caller's promise has settled, so code awaiting openURL goes on before the event arrives.
    openURL: async (url: string) => void setTimeout(emit, 0, 'url', { url }),
  };
  // Kept as an object because the platforms differ below: Android gets it as JSON text, an iPhone
  // as it is.
  const manifest = { name: 'App', slug: 'app' };
  return {
    modules: {
      NativeDOMCxx: { getBoundingClientRect: () => [0, 0, size.width, size.height] },
      PlatformConstants: {
        getConstants: () => ({
          isTesting: false,
          isDisableAnimations: false,
          reactNativeVersion: { major: 0, minor: 0, patch: 0, prerelease: null },
          ...(isAndroid ? ANDROID : IOS),
        }),
      },
      DeviceInfo: {
        // React Native divides the physical pixels by their scale itself, so 800 at scale 2 is 400
        // again. Points under the Android keys would halve the layout.
        getConstants: () => ({
          Dimensions: isAndroid
            ? { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels }
            : { window: points, screen: points },
          isEdgeToEdge: true,
        }),
      },
      RNCSafeAreaContext: {
        // The same insets and full-window frame that views.ts sends with topInsetsChange, so the
        // first drawing and the later event agree.
        getConstants: () => ({
          initialWindowMetrics: { insets: INSETS, frame: { x: 0, y: 0, ...size } },
        }),
      },
      I18nManager: {
        getConstants: () => ({
          isRTL: false,
          doLeftAndRightSwapInRTL: true,
          localeIdentifier: 'en_US',
        }),
      },
      SourceCode: {
        getConstants: () => ({ scriptURL: `http://${COMPUTER}:8081/index.bundle` }),
      },
      StatusBarManager: { getConstants: () => ({ HEIGHT: 40, DEFAULT_BACKGROUND_COLOR: 0 }) },
      AppState: {
        getConstants: () => ({ initialAppState: 'active' }),
        getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: 'active' }),
      },
      Appearance: { getColorScheme: () => 'light' },
      BlobModule: { getConstants: () => ({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }) },
      IntentAndroid: links,
      LinkingManager: links,
      PermissionsAndroid: {
        // A check answers with a boolean but a request with a status word, which the app compares
        // with 'granted'.
        checkPermission: async () => true,
        requestPermission: async () => 'granted',
      },
      AccessibilityInfo: {
        isReduceMotionEnabled: (tell: (is: boolean) => void) => tell(false),
        isTouchExplorationEnabled: (tell: (is: boolean) => void) => tell(false),
      },
      NativePerformanceCxx: { now: () => performance.now() },
      NativeMicrotasksCxx: { queueMicrotask },
      RNSentry: {
        initNativeSdk: async () => true,
        // The envelope arrives as base64 and is passed on as UTF-8 text, so 'aGk=' becomes 'hi'.
        // Binary content wouldn't survive this.
        captureEnvelope: async (bytes: string) => {
          onCrashReport(Buffer.from(bytes, 'base64').toString());
          return true;
        },
      },
    },
    expoModules: {
      ExponentConstants: {
        manifest: isAndroid ? JSON.stringify(manifest) : manifest,
        executionEnvironment: 'bare',
        statusBarHeight: 40,
      },
      ExpoLocalization: {
        getLocales: () => [
          { languageTag: 'en-US', languageCode: 'en', regionCode: 'US', textDirection: 'ltr' },
        ],
        getCalendars: () => [
          { calendar: 'gregory', timeZone: 'UTC', uses24hourClock: false, firstWeekday: 1 },
        ],
      },
      ExpoDevice: { deviceType: 1, osName: isAndroid ? 'Android' : 'iOS', isDevice: true },
      ExpoApplication: { nativeApplicationVersion: '1.0.0', nativeBuildVersion: '1' },
      ExpoFontLoader: { getLoadedFonts: () => [] },
      ExpoAsset: { downloadAsync: async (url: string) => url },
      ExpoNotificationPermissionsModule: {
        getPermissionsAsync: granted,
        requestPermissionsAsync: granted,
      },
      ExpoLocation: {
        getForegroundPermissionsAsync: granted,
        // An option left out counts as true, so on Android a caller has to pass false to avoid the
        // report. The position is returned either way.
        async getCurrentPositionAsync({ mayShowUserSettingsDialog = true }) {
          if (isAndroid && mayShowUserSettingsDialog) {
            report('With the position switched off, a dialog would ask for it.');
          }
          return { coords: { latitude: 51.38, longitude: -2.36 } };
        },
      },
      ExpoTrackingTransparency: { getPermissionsAsync: granted, requestPermissionsAsync: granted },
      ExpoCrypto: {
        // Fills the caller's own array and returns nothing.
        getRandomValues: (array: Uint8Array) => void randomFillSync(array),
        randomUUID,
        // Hashes with SHA-256 whichever algorithm is named; the result has 64 characters in hex
        // and 44 in base64.
        digestStringAsync: async (
          _name: string,
          text: string,
          { encoding }: { encoding: 'hex' | 'base64' },
        ) => createHash('sha256').update(text).digest(encoding),
      },
    },
  };
}
