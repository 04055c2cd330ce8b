import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { createStore } from '@/app/createStore';
import { appLaunchValidation } from '@/auth/launch/actions';
import { endSession } from '@/auth/session/endSession';
import { startLogin } from '@/auth/session/pendingLogin';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { selectWebViewAuthUrl } from '@/config/apiConfig/selectors';
import { fetchFeatureFlagConfigs } from '@/config/featureToggles/actions';
import { reset, resetWithinAppNavigator } from '@/navigation/service';
import { NetworkManager, networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { deepLinks } from '@/platform/deepLinks';
import { followServerTime, now } from '@/utils/clock';
import { createBackend } from '../backend/app.ts';
import { PASSWORD } from '../backend/people/data.ts';
import { backendAdapter } from '../backend/testing/axiosAdapter.ts';
import { createWorldClient, inProcess } from '../backend/testing/client.ts';
import { clearDevice } from './platform';
import { fakeTime, pass, settle, standStill } from './time';

export { pass };

/**
 * For unit tests: one device on which the app runs without screens, is ended and started again, while its
 * calls fare as a test has it. Time passes as fast as the work allows. A test that uses it begins with
 *
 *     jest.mock('@/navigation/service');
 *     jest.mock('@/config/build', () => ({
 *       ...jest.requireActual('@/config/build'),
 *       API_ENVIRONMENT: 'dev',
 *     }));
 */

const backend = createBackend({ clock: () => Date.now() });
const send = inProcess(backend);
export const world = createWorldClient(send);
const ask = backendAdapter(backend);

export type TCall = { name: string; deliver: () => Promise<AxiosResponse> };
/** What becomes of the app's calls on their way. */
type TCarry = (call: TCall, config: InternalAxiosRequestConfig) => Promise<AxiosResponse>;

export const asUsual: TCarry = ({ deliver }) => deliver();
export const network = { carry: asUsual };

/** Where the app has led its user in this run. */
export const screens: string[] = [];
let killed: Promise<void>;
let endRun = async () => {};
/** Ends the run of the app, if there is one. */
export const kill = () => endRun();

beforeEach(async () => {
  fakeTime();
  await clearDevice();
  await world.reset();
  network.carry = asUsual;
  jest.mocked(checkConnection).mockImplementation(async () => {
    followServerTime(now(), now());
    return true;
  });
  axios.defaults.adapter = (config) => {
    const { pathname } = new URL(axios.getUri(config));
    const deliver = () => standStill(ask(config));
    return network.carry({ name: `${config.method?.toUpperCase()} ${pathname}`, deliver }, config);
  };
  jest.mocked(reset).mockImplementation(({ routes }) => {
    screens.push(routes[0]?.name ?? '');
  });
  jest.mocked(resetWithinAppNavigator).mockImplementation((name) => {
    screens.push(name);
  });
});
afterEach(async () => {
  await kill();
  jest.useRealTimers();
});

/** Goes through the login page. Gives the link with which that sends the user back to the app. */
export async function logIn(userId: string) {
  const config = { apiEnvironment: 'dev', apiConfig: getFinalApiConfig('dev') };
  const page = new URL(await startLogin(selectWebViewAuthUrl({ config })));
  const body = new URLSearchParams({ userId, password: PASSWORD, parentOrigin: '' });
  const { headers } = await send({ method: 'POST', path: page.pathname + page.search, body });
  return String(headers.location);
}

/** One run of the app; the one before is killed. */
export async function startApp() {
  await kill();
  screens.length = 0;
  let end = () => {};
  killed = new Promise((resolve) => {
    end = resolve;
  });
  // What it knew of its session went with the run before.
  Object.assign(networkManager, new NetworkManager());
  const { store, persistor, cancelTasks } = createStore();
  networkManager.setLogOutHandler(() => endSession(store));
  await pass(100);
  store.dispatch(fetchFeatureFlagConfigs());
  store.dispatch(appLaunchValidation());
  await pass(3000);
  endRun = async () => {
    persistor.pause();
    cancelTasks();
    end();
    await settle();
  };
  return {
    ...store,
    async signIn(userId: string) {
      deepLinks.receive(await logIn(userId));
      await pass(3000);
    },
  };
}

export type TApp = Awaited<ReturnType<typeof startApp>>;

export const answerWith =
  (status: number, data: unknown, type = 'application/json') =>
  async (_: TCall, config: InternalAxiosRequestConfig): Promise<AxiosResponse> => {
    const response = { status, data, statusText: '', headers: { 'content-type': type }, config };
    if (status < 300) return response;
    throw new AxiosError(`Status ${status}`, undefined, config, undefined, response);
  };

export const breakOff: TCarry = async (_: TCall, config: InternalAxiosRequestConfig) => {
  throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
};

export const FAULTS = {
  'an error': answerWith(503, '{"message":"Busy"}'),
  'no connection': breakOff,
  'no answer': (call: TCall, config: InternalAxiosRequestConfig) =>
    killed.then(() => breakOff(call, config)),
  'another record': answerWith(200, '{}'),
  'half an answer': answerWith(200, '{"id": 2'),
  'a page': answerWith(200, '<!DOCTYPE html><title>Back soon</title>', 'text/html'),
};
