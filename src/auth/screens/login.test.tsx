import { NavigationContainer } from '@react-navigation/native';
import { combineReducers } from '@reduxjs/toolkit';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import axios, { type InternalAxiosRequestConfig } from 'axios';
import { Provider } from 'react-redux';
import { configReducer } from '@/config/apiConfig/reducer';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { networkManager } from '@/network/networkManager';
import { browserSession } from '@/platform/browserSession';
import { openURL } from '@/platform/urlOpener';
import { startStore } from '@/state/testing/startStore';
import { AuthNavigator } from './AuthNavigator';
import { createAutoLoginScript } from './autoLoginScript';
import { getQVRCareers } from './careers/api';
import { summarize } from './careers/CareerItem';

const link = 'drovbot://login?code=1&state=2';

async function pressLogIn({ hasBrowser = true, isInAppBrowserOn = true } = {}) {
  const name = EFeatureToggleNames.DEV_AUTH_WEBAUTHN;
  const store = startStore(
    combineReducers({ config: configReducer, featureToggles: featureToggleReducer }),
  );
  store.dispatch(toggleFeatures({ [name]: { name, isEnabled: isInAppBrowserOn } }));
  jest.spyOn(browserSession, 'isAvailable').mockResolvedValue(hasBrowser);
  jest.mocked(openURL).mockClear();
  await render(
    <Provider store={store.store}>
      <NavigationContainer>
        <AuthNavigator />
      </NavigationContainer>
    </Provider>,
  );
  await fireEvent.press(screen.getByTestId('Auth_LoginButton'));
}

it('hands the result of the system’s browser back to the app, once', async () => {
  const open = jest.spyOn(browserSession, 'open');
  open.mockResolvedValue({ type: 'success', url: link });
  await pressLogIn();
  await waitFor(() => expect(jest.mocked(openURL).mock.calls).toEqual([[link]]));
  expect(open.mock.lastCall?.[0]).toMatch(
    /&state=\w+&code_challenge=[\w-]+&code_challenge_method=S256$/,
  );

  open.mockResolvedValue({ type: 'cancel' });
  await pressLogIn();
  expect(openURL).not.toHaveBeenCalled();
  expect(screen.queryByTestId('Auth_WebView')).toBeNull();
});

it.each([{ hasBrowser: false }, { isInAppBrowserOn: false }])(
  'opens the login page inside the app otherwise: %j',
  async (options) => {
    await pressLogIn(options);
    expect(await screen.findByTestId('Auth_WebView')).toBeOnTheScreen();
    expect(screen.getByText('Velmora SSO')).toBeOnTheScreen();
  },
);

it('fills the login form with exactly what was stored', () => {
  const fields: Record<string, { value?: string; click: jest.Mock }> = {};
  const querySelector = (id: string) => {
    fields[id] ??= { click: jest.fn() };
    return fields[id];
  };
  const password = `a"b\\c'd\${e}`;
  new Function('document', createAutoLoginScript('mia', password))({ body: { querySelector } });
  expect(fields['#userId']?.value).toBe('mia');
  expect(fields['#password']?.value).toBe(password);
  expect(fields['#submit']?.click).toHaveBeenCalled();
});

it('searches openings page by page, and tells the hiring platform nothing about the user', async () => {
  const requests: InternalAxiosRequestConfig[] = [];
  const found = { clientId: 7, jobId: '../x', positionType: 'Cook', description: null };
  axios.defaults.adapter = async (config) => {
    requests.push(config);
    const data = { hits: { hits: [{ _source: found }] } };
    return { data, status: 200, statusText: '', headers: {}, config };
  };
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
  expect(JSON.parse(requests[0]?.data)).toMatchObject({ from: 10, size: 10 });
  expect(requests[0]?.headers.get('Authorization')).toBeUndefined();
  expect(summarize('<p>Cook</p>')).toBe('Cook...');
});
