/*
 * Plays whole runs of the app against a fake server and a fake device, with a fake clock. One test
 * checks that tokens and codes reach no place but the secure store. The others kill the app at one
 * state change after another and expect the next start to lead to a usable screen. What a run
 * leaves on the device is what the next `startApp` finds, so `clearDevice` marks the border
 * between two stories.
 */
import { startFakeServer } from '@play/fakeServer';
import { clearDevice, databases, secrets } from '@play/platform';
import { makeIdToken } from '@play/tokens';
import { appLaunchValidation, getValidToken } from '@/auth/launch/actions';
import { selectIsAppLaunchInProgress } from '@/auth/launch/selectors';
import { logOut } from '@/auth/session/actions';
import { endSession } from '@/auth/session/endSession';
import { startLogin } from '@/auth/session/pendingLogin';
import { reset, resetWithinAppNavigator } from '@/navigation/service';
import { networkManager } from '@/network/networkManager';
import { requestLog } from '@/network/requestLog';
import { deepLinks } from '@/platform/deepLinks';
import { records } from '@/platform/records';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { HOUR_IN_MS } from '@/utils/time';
import { createStore } from './createStore';

jest.mock('@/navigation/service');

const HOME = 'AREA_COACH_HOME';
const LOGIN = 'AUTH_NAVIGATOR';

let screen: string | undefined;
jest.mocked(reset).mockImplementation(({ routes }) => {
  screen = routes[0]?.name;
});
jest.mocked(resetWithinAppNavigator).mockImplementation((name) => {
  screen = name;
});

/**
 * The asynchronous form also lets promises settle between timers, which the sagas and the storage
 * need to get on.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

const CODE = 'the-code';
const REFRESH_TOKEN = 'the-refresh-token';
const newIdToken = () => makeIdToken({ drovbot_user: JSON.stringify({ id: 1 }) });
const user = { id: 1, velmoraId: 'v1', visitsAccess: true, visitAccessBrands: ['DV'] };
/**
 * The server reads this at each request, so giving it a new value changes the token that the next
 * answer carries.
 */
let idToken: string;

beforeEach(async () => {
  jest.useFakeTimers();
  await clearDevice();
  idToken = newIdToken();
  startFakeServer({
    'POST oauth2/token': () => ({ body: { id_token: idToken, refresh_token: REFRESH_TOKEN } }),
    'GET v1/users/profile': () => ({ body: user }),
    'GET v1/wiki/content/brandFeature/custom': () => ({ body: {} }),
    'GET v1/feature-flags/platforms/mobile': () => ({ body: [] }),
    'POST logout': () => ({ status: 204 }),
  });
});
afterEach(() => jest.useRealTimers());

/** One run of the app, from its start until it is killed. */
async function startApp() {
  const { store, persistor, cancelTasks } = createStore();
  networkManager.setLogOutHandler(() => endSession(store));
  await pass(100);
  // Forgets the screen of the run before, so that what is checked later comes from this launch.
  screen = undefined;
  store.dispatch(appLaunchValidation());
  await pass(2000);
  return {
    store,
    kill() {
      persistor.pause();
      cancelTasks();
    },
    async signIn() {
      const page = new URL(await startLogin('http://login/authorize?client_id=local'));
      deepLinks.receive(`drovbot://login?code=${CODE}&state=${page.searchParams.get('state')}`);
      await pass(2000);
    },
  };
}

type TApp = Awaited<ReturnType<typeof startApp>>;

it('keeps tokens and codes to the secure store', async () => {
  requestLog.start();
  const app = await startApp();
  await app.signIn();
  expect(screen).toBe(HOME);
  // Without this the search at the end would also pass if the token had been kept nowhere.
  expect([...secrets.values()].join()).toContain(idToken);

  expect(records.tags.user).toBe('v1');
  const requests = requestLog.getRequests();
  const asksForProfile = ({ url }: { url: string }) => url.endsWith('v1/users/profile');
  expect(requests.some(asksForProfile)).toBe(true);
  app.store.dispatch(logOut());
  await pass(2000);
  expect(records.tags.user).toBe('');
  expect(requestLog.getRequests().some(asksForProfile)).toBe(false);
  expect(await storeNow(EReducerBasename.Profile)).toBe(true);
  app.kill();

  // The requests were read before the logout, which empties the log of them; the rest is as it
  // stands after it.
  const written = JSON.stringify([
    app.store.getState(),
    [...databases].map(([name, entries]) => [name, [...entries]]),
    records,
    requests,
  ]);
  for (const secret of [idToken, REFRESH_TOKEN, CODE]) expect(written).not.toContain(secret);
});

describe('killed at any moment, the app goes on at its next start', () => {
  /** Does something and kills the app at the given change of its state, if it comes to that. */
  async function interrupt(change: number, act: (app: TApp) => Promise<void>) {
    const app = await startApp();
    let changes = 0;
    let isKilled = false;
    // Counting starts after the launch, so change 1 is the first that `act` brings about.
    const unsubscribe = app.store.subscribe(() => {
      changes += 1;
      if (changes !== change) return;
      isKilled = true;
      app.kill();
    });
    await act(app);
    unsubscribe();
    app.kill();
    return isKilled;
  }

  const signIn = (app: TApp) => app.signIn();
  const signInAndOut = async (app: TApp) => {
    await app.signIn();
    app.store.dispatch(logOut());
    await pass(2000);
  };

  const signInAndRenew = async (app: TApp) => {
    await app.signIn();
    // Moves the clock without firing any timers, so the app finds an hour gone at once.
    jest.setSystemTime(Date.now() + HOUR_IN_MS);
    idToken = newIdToken();
    app.store.dispatch(getValidToken());
    await pass(2000);
  };

  it.each([
    ['a sign-in', signIn],
    ['a sign-in and the renewal of its token', signInAndRenew],
    ['a sign-in and a logout', signInAndOut],
  ])('%s', async (_, act) => {
    // Kills at change 1, then 2 and so on, each time from an empty device. If the act brings 12
    // changes, the attempt at 13 isn't killed and ends the loop.
    let change = 1;
    while (await interrupt(change, act)) {
      const next = await startApp();
      expect([HOME, LOGIN]).toContain(screen);
      expect(selectIsAppLaunchInProgress(next.store.getState())).toBe(false);
      if (screen === LOGIN) await next.signIn();
      expect(screen).toBe(HOME);
      expect(next.store.getState().profile.id).toBe(1);
      next.kill();
      await clearDevice();
      change += 1;
    }
    // Proves that at least ten kills took place; a loop that ended at once would have checked
    // nothing.
    expect(change).toBeGreaterThan(10);
  });
});
