/*
 * Prepares each test file before its tests run: native packages and the app's device facilities
 * give way to versions that work in Node. Babel lifts jest.mock above the imports, so it also
 * holds for what these load, while jest.doMock takes effect where it stands and only for modules
 * required later. A lifted factory may not read variables of this file, which is why those fetch
 * what they need with requireActual.
 */
import 'react-native-gesture-handler/jestSetup';
// Tests see the English texts.
import '@/app/texts';

// The preset's clock remembers each call, and React asks it all the time.
performance.now = Date.now;

// The Jest configuration deletes settings with this prefix, so a value must be given here.
process.env.EXPO_PUBLIC_GOOGLE_MAPS_API_KEY = 'a key';

// On a busy machine an answer takes its time. What never comes is told all the same.
jest.doMock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  // Well below the 180 seconds a test may take, so a failed wait reports what it was waiting for
  // before the test itself times out.
  library.configure({ asyncUtilTimeout: 20_000 });
  return library;
});

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('react-native-keyboard-controller', () =>
  jest.requireActual('react-native-keyboard-controller/jest'),
);
// Its sheets always show what they hold, and rise and go at once.
jest.mock('@gorhom/bottom-sheet', () => {
  const kit = jest.requireActual('@gorhom/bottom-sheet/mock');
  class BottomSheetModal extends kit.BottomSheetModal {
    /**
     * Reports index 0, the first height a sheet can rest at, as if it had finished rising.
     */
    present() {
      this.props.onChange?.(0);
    }
    dismiss() {
      this.props.onDismiss?.();
    }
  }
  return { ...kit, BottomSheetModal };
});
// The real hook still runs; only its isNeeded is forced, so a sheet's content is rendered before
// anyone opens it.
jest.doMock('@/components/bottomSheet/useSheet', () => {
  const { useSheet } = jest.requireActual('@/components/bottomSheet/useSheet');
  return { useSheet: (...ref: unknown[]) => ({ ...useSheet(...ref), isNeeded: true }) };
});
jest.mock('@gorhom/portal', () => {
  // Children render where they are written, so a query on the screen finds them without a host
  // elsewhere in the tree.
  const inPlace = ({ children }: { children: unknown }) => children;
  return { Portal: inPlace, PortalProvider: inPlace };
});
jest.mock('react-native-webview', () => ({ WebView: jest.requireActual('react-native').View }));
jest.mock('react-native-maps', () => {
  const { View } = jest.requireActual('react-native');
  // Without __esModule a default import could yield the whole object instead of the view.
  return { __esModule: true, default: View, Marker: View };
});

// The app's own device facilities. Storage is kept in memory, where a test can look at it and
// clear it (@play/platform); what would be reported is recorded (@/platform/records).
jest.doMock('idb-keyval', () => jest.requireActual('./play/platform/indexedDb'));
jest.doMock('@/platform/secureStore', () => jest.requireActual('@/platform/secureStore/memory'));
jest.doMock('@/platform/backKey', () => jest.requireActual('@/platform/backKey/stack'));
for (const facility of [
  'analyticsService',
  'bluetoothLowEnergy',
  'bluetoothSerial',
  'browserSession',
  'cookies',
  'crashReporter',
  'deepLinks',
  'device',
  'files',
  'keyValueStore',
  'performance',
  'push',
  'tracking',
]) {
  jest.doMock(`@/platform/${facility}`, () =>
    jest.requireActual(`@/platform/${facility}/index.web`),
  );
}
// What the device answers: a test gives its own answer with jest.mocked(…).mockReturnValue.
jest.doMock('@/platform/alert', () => ({ showAlert: jest.fn(), AlertHost: () => null }));
// Subscribing returns a function, as effects call it to unsubscribe when they are cleaned up.
jest.doMock('@/platform/appState', () => ({
  isInForeground: () => true,
  subscribeToAppState: jest.fn(() => jest.fn()),
}));
jest.doMock('@/platform/connectivity', () => ({
  followRequest: jest.fn(() => jest.fn()),
  setPingAddress: jest.fn(),
  checkConnection: jest.fn(async () => true),
  subscribeToNetworkChanges: jest.fn(() => jest.fn()),
  useConnectionType: jest.fn(() => 'wifi'),
}));
// The spread comes first, so that the two functions below it win over any of the same name.
jest.doMock('@/platform/documents', () => ({
  ...jest.requireActual('@/platform/documents/download'),
  openDocument: jest.fn(async () => {}),
  removeOpenedDocuments: jest.fn(async () => {}),
}));
const americanEnglish = { languageTag: 'en-US', languageCode: 'en', countryCode: 'US' };
jest.doMock('@/platform/locale', () => ({
  getDeviceLocale: jest.fn(() => americanEnglish),
  getDeviceLocales: jest.fn(() => [americanEnglish]),
  uses24HourClock: jest.fn(() => false),
}));
jest.doMock('@/platform/permissions', () => ({
  checkPermission: jest.fn(async () => 'granted'),
  requestPermission: jest.fn(async () => 'granted'),
}));
jest.doMock('@/platform/photos', () => ({
  takePhoto: jest.fn(async () => ({})),
  pickPhotos: jest.fn(async () => ({})),
  resizePhoto: jest.fn(),
  getImageSize: jest.fn(async () => ({ width: 1280, height: 720 })),
}));
jest.doMock('@/platform/position', () => ({
  readPosition: jest.fn(async () => ({ latitude: 51.5, longitude: -0.12 })),
}));
// All but the placing of the caret stays real.
jest.doMock('@/platform/StyledTextInput', () => ({
  ...jest.requireActual('@/platform/StyledTextInput'),
  placeCaret: jest.fn(),
}));
jest.doMock('@/platform/urlOpener', () => ({
  canOpenURL: jest.fn(async () => true),
  openURL: jest.fn(async () => {}),
  openAppSettings: jest.fn(async () => {}),
}));
// Digests and random values are real, made by Node. SHA256 therefore holds the name Node's
// createHash knows, and the digest is base64 whatever encoding is asked for.
jest.mock('expo-crypto', () => {
  const { createHash, randomUUID, webcrypto } =
    jest.requireActual<typeof import('node:crypto')>('node:crypto');
  return {
    CryptoDigestAlgorithm: { SHA256: 'sha256' },
    CryptoEncoding: { BASE64: 'base64' },
    digestStringAsync: async (algorithm: string, text: string) =>
      createHash(algorithm).update(text).digest('base64'),
    // Wrapped, because the method fails when it is called apart from webcrypto.
    getRandomValues: (bytes: Uint8Array) => webcrypto.getRandomValues(bytes),
    randomUUID,
  };
});
