/*
 * Checks the micro-app screens, the notification centre and placeIn with a mocked web view. What a
 * page says goes in through say, which calls onMessage; what the app injects in answer is run by
 * the mock and lands in mockPage.told. mockPage is shared and nothing resets it between tests, so
 * a test that counts answers has to start from a known state.
 */
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { selectModalName, selectModalParams } from '@/components/modals/selectors';
import type { TConfirmV2Params } from '@/components/modals/types';
import { NotificationCenter } from '@/features/Notifications/center/screens/NotificationCenter';
import { navigate } from '@/navigation/service';
import { makeSelectIsLoading } from '@/state/loading';
import { microAppAuthorization } from './actions';
import { placeIn } from './open';
import { MicroAppScreen } from './screens/MicroAppScreen';
import { selectMicroApps } from './selectors';
import type { TMicroApp } from './types';

/**
 * Ends without a slash, so text put behind it can change the host or port as well as the path.
 */
const HOME = 'https://prizes.example';

const microApp: TMicroApp = {
  mappId: 'prize-draw',
  mappLocation: `${HOME}/today`,
  nameTranslationKey: 'Prize draw',
  isAuthorizedByUser: true,
  isPremium: false,
  isHideAddressBar: true,
  vendorTools: [],
};

/** What a phone's web view shows now, and what that page has been told. */
const mockPage = { origin: '', told: [] as string[] };

// Jest lifts this call above the imports. The factory therefore gets its modules by requireActual,
// and from outside it may use only names that begin with mock, such as mockPage.
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  // Plays the page's side: the script finds the origin that the test has set last, so one that
  // looks at the origin before it speaks can be caught out on a page that has moved on.
  const run = (script: string) => {
    const window = {
      location: { origin: mockPage.origin },
      dispatchEvent: ({ data }: { data: string }) => mockPage.told.push(data),
    };
    const MessageEvent = function MessageEvent(_type: string, { data }: { data: string }) {
      return { data };
    };
    new Function('window', 'MessageEvent', script)(window, MessageEvent);
  };
  return {
    WebView: ({ ref, ...props }: { ref: unknown }) => {
      // The handle offers injectJavaScript alone. The other props land on a plain View, where the
      // tests read and call them by its testID.
      useImperativeHandle(ref, () => ({ injectJavaScript: run }));
      return <View {...props} />;
    },
  };
});

/**
 * The url is the page that a message claims to come from, apart from mockPage.origin, where the
 * answer arrives. Several messages go in back to back within one act, before any answer can come.
 */
const say = (url: string, ...messages: object[]) =>
  act(() => {
    const { onMessage } = screen.getByTestId('MicroAppPage').props;
    for (const message of messages) {
      onMessage({ nativeEvent: { url, data: JSON.stringify(message) } });
    }
  });
const authenticate = { type: 'AUTHENTICATE', payload: { mappId: 'prize-draw' } };

it('gives a token to the micro-app’s own page only', async () => {
  mockPage.origin = HOME;
  const { world, getState } = await openScreen(MicroAppScreen, { params: microApp });
  const requests = () => world.calls('POST', 'v1/mapp/authorize');

  // Each differs from HOME in its origin: by another or a longer host, by HOME standing as a mere
  // user name before the @, by port, by scheme, or by having no web origin at all.
  for (const url of [
    'https://thief.example/today',
    `${HOME}.thief.example/today`,
    `${HOME}@thief.example/today`,
    `${HOME}\\@thief.example/today`,
    `${HOME}:8443/today`,
    'http://prizes.example/today',
    'about:blank',
    '',
  ]) {
    await say(url, authenticate);
  }
  // The right page, but the message has no type, so it asks for nothing.
  await say(`${HOME}/today`, { event: 'AUTHENTICATE' });

  // Another path of the same origin is still the micro-app's own page.
  await say(`${HOME}/tomorrow`, authenticate);
  await waitFor(() => expect(mockPage.told).toHaveLength(1));
  expect(JSON.parse(mockPage.told[0] ?? '')).toMatchObject({
    data: { brand: 'DV' },
    event: 'ReceivedRedeemableToken',
  });
  // The one request is that of /tomorrow; the eight addresses and the message without a type have
  // made none.
  expect(await requests()).toHaveLength(1);

  // It has gone to another page by the time that its token is there.
  await say(`${HOME}/today`, authenticate);
  mockPage.origin = `${HOME}.thief.example`;
  await waitFor(async () => expect(await requests()).toHaveLength(2));
  // Waits until the answer has been dealt with. Without this, the count below would hold merely
  // because nothing had come yet.
  await waitFor(() => expect(makeSelectIsLoading(microAppAuthorization)(getState())).toBe(false));
  expect(mockPage.told).toHaveLength(1);
  mockPage.origin = HOME;
  // One that asks on and on is told once.
  await say(`${HOME}/today`, authenticate, authenticate, authenticate);
  await waitFor(() => expect(mockPage.told).toHaveLength(2));
  // Two requests from before and a single one for the three messages make three.
  expect(await requests()).toHaveLength(3);
});

it('can be closed though its page is at work and says nothing', async () => {
  const app = await openScreen(MicroAppScreen, { params: microApp });
  await say(`${HOME}/today`, { type: 'PROGRESS_UPDATE', payload: 'PROCESSING' });
  const close = screen.getByLabelText('Close, Prize draw');
  await fireEvent.press(close);
  // The first press only passes the word to the page; the second, with no message from the page in
  // between, brings the question.
  expect(selectModalName(app.getState())).toBeUndefined();
  await fireEvent.press(close);
  expect(selectModalParams<TConfirmV2Params>(app.getState()).cancelButtonText).toBe(
    'mobile.common.unsavedChanges.leave',
  );
});

it('asks only once whether a micro-app may know the user, who lends it no camera before', async () => {
  mockPage.origin = HOME;
  // The first test leaves its messages here, and the counts below start from none.
  mockPage.told = [];
  const params = { ...microApp, mappId: 'stock-orders', isAuthorizedByUser: false };
  const app = await openScreen(MicroAppScreen, { params });
  // A confirmation marks the micro-app in this list, so the list has to be there before the user
  // agrees.
  await waitFor(() => expect(selectMicroApps(app.getState())).toBeDefined());
  const camera = () => screen.getByTestId('MicroAppPage').props.mediaCapturePermissionGrantType;

  await say(`${HOME}/today`, authenticate);
  await waitFor(() => expect(selectModalName(app.getState())).toBe('AUTHORIZE_MAPP'));
  expect(camera()).toBe('deny');
  await app.confirm();
  await waitFor(() => expect(mockPage.told).toHaveLength(1));
  expect(camera()).toBe('prompt');

  await say(`${HOME}/today`, authenticate);
  await waitFor(() => expect(mockPage.told).toHaveLength(2));
  expect(selectModalName(app.getState())).toBeUndefined();
});

it('asks before a notification leads a page at work elsewhere', async () => {
  const app = await openScreen(MicroAppScreen, { params: microApp });
  const address = () => screen.getByTestId('MicroAppPage').props.source.uri;
  const lead = (place: string) =>
    act(() => navigate('TESTED_SCREEN', { ...microApp, mappLocation: `${HOME}/${place}` }));
  // The page is idle, so it is led on without a question.
  await lead('rules');
  expect(address()).toBe(`${HOME}/rules`);

  await say(`${HOME}/rules`, { type: 'PROGRESS_UPDATE', payload: 'PROCESSING' });
  await lead('today');
  expect(address()).toBe(`${HOME}/rules`);
  // The question's cancel button is the one that leaves, as its text in the closing test shows.
  const { onCancel } = selectModalParams<TConfirmV2Params>(app.getState());
  await act(() => onCancel?.());
  expect(address()).toBe(`${HOME}/today`);
});

it('shows where the page is, and brings back one that the system has ended', async () => {
  await openScreen(MicroAppScreen, { params: { ...microApp, isHideAddressBar: false } });
  const page = () => screen.getByTestId('MicroAppPage').props;
  expect(page().mediaCapturePermissionGrantType).toBe('prompt');
  // The host is what follows the @, so this page is at thief.example however much it looks like
  // HOME.
  await act(() =>
    page().onNavigationStateChange({ url: `${HOME}@thief.example/`, title: '', loading: false }),
  );
  expect(screen.getByText('thief.example')).toBeVisible();
  expect(page().mediaCapturePermissionGrantType).toBe('deny');

  await act(() => page().onContentProcessDidTerminate());
  expect(screen.queryByTestId('MicroAppPage')).toBeNull();
  await fireEvent.press(screen.getByText('Try again'));
  // It starts again at the micro-app's own address, not at the one to which it had strayed.
  expect(page().source.uri).toBe(microApp.mappLocation);
});

it('brings up what a micro-app of the user has to say, whatever others say to nobody', async () => {
  const app = await openScreen(NotificationCenter, {
    prepare: async ({ notify }) => {
      // The user doesn't have the second micro-app. Its notification must neither come up nor keep
      // back the other one.
      for (const mappId of ['stock-orders', 'of-another-team']) {
        await notify({
          to: 'mia.hartley',
          title: `From ${mappId}`,
          body: { notificationTarget: { mappId }, notificationProps: { pronounced: true } },
        });
      }
    },
  });
  await waitFor(() => expect(selectModalName(app.getState())).toBe('MAPP_PRONOUNCED_NOTIFICATION'));
  expect(selectModalParams(app.getState())).toMatchObject({ mapp: { mappId: 'stock-orders' } });
});

it('tells its own pages only where the user works', async () => {
  await openScreen(MicroAppScreen, { params: microApp });
  const mappAt = (origin: string) => {
    const window: { location: object; mapp?: object } = { location: { origin } };
    const { injectedJavaScriptBeforeContentLoaded } = screen.getByTestId('MicroAppPage').props;
    // Runs the script as a page would before its content, with a window that has only a location.
    // What the script puts there as mapp is all that the page learns.
    new Function('window', injectedJavaScriptBeforeContentLoaded)(window);
    return window.mapp;
  };
  // The script is read from the props anew at each try, so one that was rebuilt after the store
  // had loaded is found too.
  await waitFor(() =>
    expect(mappAt(HOME)).toMatchObject({
      info: { client: 'DrovBot', version: '1.0' },
      ar: { supported: false },
      userInfo: { currentStore: { id: '1101', countryIsoCode: 'GBR', primaryBrand: 'DV' } },
    }),
  );
  expect(mappAt(`${HOME}.thief.example`)).toBeUndefined();
});

it('opens a link of a notification inside the micro-app, or the micro-app itself', () => {
  const inside = ['/prizes?id=2#top', '?id=2', '//won', '@home'];
  // These follow HOME without a slash and would reach into the host or port: .thief.example makes
  // it prizes.example.thief.example. URL parsers drop a tab, so the last one would lengthen the
  // host as well.
  const outside = ['@thief.example/', '.thief.example', ':8443/', '\\@thief.example', '\t.example'];
  const at = (mappLocation: string, target: string) =>
    placeIn({ ...microApp, mappLocation }, target);
  for (const target of inside) expect(at(`${HOME}/`, target)).toBe(`${HOME}/${target}`);
  for (const target of outside) expect(at(HOME, target)).toBe(HOME);
});
