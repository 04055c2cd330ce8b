/*
 * Tests the login screens, the auto-login script and the careers search. pressLogIn renders the
 * navigator over a store with real reducers, sets what the browser and the network report, and
 * presses the login button; the tests that use it then check where that led. The last two need no
 * screen: one runs the script against a fake document, the other answers requests through an axios
 * adapter.
 */
import { startStore } from '@play/startStore';
import { NavigationContainer } from '@react-navigation/native';
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import axios, { type InternalAxiosRequestConfig } from 'axios';
import { Provider } from 'react-redux';
import { configReducer } from '@/config/apiConfig/reducer';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { browserSession } from '@/platform/browserSession';
import { checkConnection } from '@/platform/connectivity';
import { openURL } from '@/platform/urlOpener';
import { unsentWorkChange, unsentWorkReducer } from '@/state/unsentWork';
import { AuthNavigator } from './AuthNavigator';
import { createAutoLoginScript } from './autoLoginScript';
import { getQVRCareers } from './careers/api';
import { summarize } from './careers/CareerItem';

const link = 'drovbot://login?code=1&state=2';

const reducer = combineReducers({
  config: configReducer,
  featureToggles: featureToggleReducer,
  network: networkReducer,
  unsentWork: unsentWorkReducer,
});

/**
 * By default all is there for the system's browser; a test switches off the one condition it is
 * about. The store is returned so that a test can change the connection later.
 */
async function pressLogIn({ hasBrowser = true, isInAppBrowserOn = true, isOnline = true } = {}) {
  const name = EFeatureToggleNames.DEV_AUTH_WEBAUTHN;
  const store = startStore(reducer);
  store.dispatch(toggleFeatures({ [name]: { name, isEnabled: isInAppBrowserOn } }));
  // One entry with both kinds of work, so that the two differently worded lines can be checked
  // below.
  store.dispatch(
    unsentWorkChange([{ userId: '7', userName: 'Mia Hartley', routines: 2, attempts: 1 }]),
  );
  jest.mocked(checkConnection).mockResolvedValue(isOnline);
  jest.spyOn(browserSession, 'isAvailable').mockResolvedValue(hasBrowser);
  // The mock keeps its calls between two logins of one test; cleared, it counts only this one's.
  jest.mocked(openURL).mockClear();
  await render(
    <Provider store={store.store}>
      <NavigationContainer>
        <AuthNavigator />
      </NavigationContainer>
    </Provider>,
  );
  expect(screen.getByText(/^Mia Hartley: 2 routines. Sent when/)).toBeOnTheScreen();
  expect(screen.getByText(/^Mia Hartley: 1 failed visit attempt. Not submitted/)).toBeOnTheScreen();
  await fireEvent.press(screen.getByTestId('Auth_LoginButton'));
  return store;
}

it('hands the result of the system’s browser back to the app, once', async () => {
  const open = jest.spyOn(browserSession, 'open');
  open.mockResolvedValue({ type: 'success', url: link });
  await pressLogIn();
  await waitFor(() => expect(jest.mocked(openURL).mock.calls).toEqual([[link]]));
  // State and challenge are checked by form, not by value; S256 names the hashed kind of PKCE
  // challenge.
  expect(open.mock.lastCall?.[0]).toMatch(
    /&state=\w+&code_challenge=[\w-]+&code_challenge_method=S256$/,
  );

  // A cancelled login is an end of its own: no link goes to the app, and the web view doesn't step
  // in.
  open.mockResolvedValue({ type: 'cancel' });
  await pressLogIn();
  expect(openURL).not.toHaveBeenCalled();
  expect(screen.queryByTestId('Auth_WebView')).toBeNull();
});

// Either lack is enough: no usable browser, or the feature switched off.
it.each([{ hasBrowser: false }, { isInAppBrowserOn: false }])(
  'opens the login page inside the app otherwise: %j',
  async (options) => {
    await pressLogIn(options);
    expect(await screen.findByTestId('Auth_WebView')).toBeOnTheScreen();
    expect(screen.getByText('Velmora SSO')).toBeOnTheScreen();
  },
);

it('says that signing in needs a network, and goes on when there is one', async () => {
  const { dispatch } = await pressLogIn({ isOnline: false });
  expect(await screen.findByText('You’re offline')).toBeOnTheScreen();
  expect(screen.queryByTestId('Auth_WebView')).toBeNull();

  jest.mocked(checkConnection).mockResolvedValue(true);
  // No second press: the new connection alone carries the waiting login on.
  await act(() => void dispatch(connectionChange(true)));
  expect(await screen.findByTestId('Auth_WebView')).toBeOnTheScreen();
  // Nothing typed there may be lost.
  await act(() => void dispatch(connectionChange(false)));
  expect(screen.getByTestId('Auth_WebView')).toBeOnTheScreen();
});

it('fills the login form with exactly what was stored', () => {
  const fields: Record<string, { value?: string; click: jest.Mock }> = {};
  const querySelector = (id: string) => {
    // The same object comes back for the same selector, so what the script writes can be read
    // afterwards.
    fields[id] ??= { click: jest.fn() };
    return fields[id];
  };
  // Quotes of both kinds, a backslash and a placeholder: pasted into the script unescaped, they
  // would break it or change the password.
  const password = `a"b\\c'd\${e}`;
  new Function('document', createAutoLoginScript('mia', password))({ body: { querySelector } });
  expect(fields['#userId']?.value).toBe('mia');
  expect(fields['#password']?.value).toBe(password);
  expect(fields['#submit']?.click).toHaveBeenCalled();
});

it('searches openings page by page, and tells the hiring platform nothing about the user', async () => {
  const requests: InternalAxiosRequestConfig[] = [];
  // A number, a slash in an id, a null and two absent fields: each has to come through as text.
  const found = { clientId: 7, jobId: '../x', positionType: 'Cook', description: null };
  axios.defaults.adapter = async (config) => {
    requests.push(config);
    const data = { hits: { hits: [{ _source: found }] } };
    return { data, status: 200, statusText: '', headers: {}, config };
  };
  // Set first, or the missing Authorization header below would prove nothing.
  networkManager.addAuthHeader('token');

  expect(await getQVRCareers(1)).toEqual([
    {
      url: expect.stringMatching(/\/clients\/7\/posting\/..%2Fx\/en$/),
      positionType: 'Cook',
      locationName: '',
      description: '',
      internalOrExternal: '',
    },
  ]);
  // Page 1 is the second page: 1 times 10 hits are skipped.
  expect(JSON.parse(requests[0]?.data)).toMatchObject({ from: 10, size: 10 });
  expect(requests[0]?.headers.get('Authorization')).toBeUndefined();
  expect(summarize('<p>Cook</p>')).toBe('Cook...');
});
