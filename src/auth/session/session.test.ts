/*
 * Runs the session's sagas against a fake server and fake timers, and judges them by what they
 * leave behind: the screens opened, the modal, the profile, the stored tokens and the requests
 * sent. A test sets its routes and spies, starts a session, feeds it links or actions, and lets
 * time pass before it looks. The order matters, since a spy or route that comes too late misses
 * the call it is meant for. Routes are looked up by name in `server.routes`, so a test can change
 * an answer between two steps.
 */
import { startFakeServer, type TAnswer } from '@play/fakeServer';
import { startSession } from '@play/startSession';
import { makeIdToken } from '@play/tokens';
import { EVendorTool } from '@/auth/profile/constants';
import type { TUserProfile } from '@/auth/profile/types';
import { handleNotificationNavigation } from '@/features/Notifications/actions';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import type { TShift } from '@/features/stores/types';
import { isShown } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import * as cookies from '@/platform/cookies';
import { deepLinks } from '@/platform/deepLinks';
import { keyValueStore } from '@/platform/keyValueStore';
import { secureStore } from '@/platform/secureStore';
import { unsentWorkChange } from '@/state/unsentWork';
import { setClock } from '@/utils/clock';
import {
  authFail,
  fetchToken,
  fetchTokenSuccess,
  leaveLogin,
  logOut,
  logOutFail,
  logOutSuccess,
  softLogout,
} from './actions';
import { transformAuthErrorMessage } from './errorMessage';
import { noteLeaving, readLeaving } from './leaveShift';
import { startLogin } from './pendingLogin';

// With the service mocked, a test can say through `isShown` whether the login page is open, which
// decides what `linkingSaga` does with a link that doesn't match.
jest.mock('@/navigation/service');

/**
 * Her id 1 comes back in the id token, in the profile answer and, as the string '1', in the unsent
 * work. The visit fields give her a role: the last test answers without them, and the user is
 * refused.
 */
const ann: TUserProfile = {
  id: 1,
  velmoraId: 'v1',
  firstName: 'Ann',
  userPrimaryBrand: 'DV',
  visitsAccess: true,
  visitAccessBrands: ['DV'],
};
/**
 * Its ids return in the logout request as {"shiftId":70,"storeId":5}. The clock of the tests
 * stands at 12:00, between its start at 08:00 and its end at 16:00.
 */
const shift: TShift = {
  id: 70,
  storeId: 5,
  shiftType: 'DAY',
  startTimestamp: '2025-03-05T08:00:00Z',
  endTimestamp: '2025-03-05T16:00:00Z',
};
/**
 * The user is a JSON string inside the token. `JSON.stringify` drops an undefined id, so a user
 * without one gets a token that names them by `velmoraId` alone.
 */
const idTokenOf = ({ id, velmoraId, vendorTools }: TUserProfile) =>
  makeIdToken({
    drovbot_user: JSON.stringify({ id, vendorTools }),
    identities: [{ userId: velmoraId }],
  });

/**
 * The async variant lets promises settle between timers. That is why `pass(0)` is enough for
 * answers that wait for no timer.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/**
 * Made anew before each test, so that a route which one test replaces or deletes is back for the
 * next.
 */
let server: ReturnType<typeof startFakeServer>;

beforeEach(() => {
  // The timers are faked before any session starts, or the delays of its sagas would run on real
  // time and `pass` couldn't move them.
  jest.useFakeTimers({ now: Date.parse('2025-03-05T12:00:00Z') });
  // Reads `Date.now()` at each call, so the app's clock moves along with the fake timers.
  setClock(() => Date.now());
  // With these answers any code signs Ann in, and a logout succeeds. Tests override single routes
  // from here.
  server = startFakeServer({
    'POST oauth2/token': () => ({ body: { id_token: idTokenOf(ann), refresh_token: 'refresh' } }),
    'GET v1/users/profile': () => ({ body: ann }),
    'GET v1/wiki/content/brandFeature/custom': () => ({ body: {} }),
    'POST logout': () => ({ status: 204 }),
  });
});
afterEach(() => {
  jest.useRealTimers();
  setClock();
});

/** The app on its login screens, and the link that ends the sign-in begun there. */
async function startLoginScreens() {
  // No tokens are given, so the launch ends on the login screens. The second that passes lets it
  // get there: `authSaga` takes no link before the launch and a `connectionChange`.
  const session = await startSession();
  session.launch();
  await pass(1000);
  // This is the real `startLogin`, so the state it stores is the one that `isPendingLogin`
  // compares later. It appends `&state=`, hence the address must already have a query.
  const page = new URL(await startLogin('http://login/oauth2/authorize?client_id=local'));
  // The state is fixed when the helper runs. Another `startLogin` replaces the stored one, and
  // links made here are then foreign.
  const link = (query: string) =>
    `drovbot://login?${query}&state=${page.searchParams.get('state')}`;
  return { ...session, link };
}

describe('a link to the app', () => {
  it('ends the sign-in that was begun here, and no other', async () => {
    const { screens, link, payloadsOf } = await startLoginScreens();
    // A link without a state is foreign too: `isPendingLogin` compares undefined with the stored
    // string. As the login page doesn't count as shown, `linkingSaga` drops all three without a
    // modal.
    deepLinks.receive('drovbot://login?code=of-a-stranger');
    deepLinks.receive('drovbot://login?code=of-a-stranger&state=guessed');
    deepLinks.receive('drovbot://login?error_description=[Call%20this%20number]');
    await pass(1000);
    expect(server.requestsTo('POST oauth2/token')).toEqual([]);
    expect(screens).toEqual(['AUTH_NAVIGATOR']);

    // The `%26` is decoded only after the query has been split at `&`, so the code arrives whole
    // as `a&b`.
    deepLinks.receive(link('code=a%26b'));
    await pass(0);
    expect(payloadsOf(fetchToken)).toEqual(['a&b']);
    expect(payloadsOf(fetchTokenSuccess)).toEqual([{ idToken: idTokenOf(ann) }]);
    expect(screens).toEqual(['AUTH_NAVIGATOR', 'AREA_COACH_HOME']);
  });

  it('ends it also on a device that is full', async () => {
    // Must come before `startLoginScreens`, which calls `startLogin`. The failed write makes
    // `pendingLogin` keep state and verifier in memory.
    jest.spyOn(secureStore, 'setServerCredentials').mockRejectedValueOnce(new Error('full'));
    const { screens, link } = await startLoginScreens();
    deepLinks.receive(link('code=c'));
    await pass(1000);
    // The verifier in the request shows that the copy in memory serves both steps: matching the
    // state, and proving the exchange.
    expect(server.requestsTo('POST oauth2/token')[0]?.body).toContain('code_verifier=');
    expect(screens).toEqual(['AUTH_NAVIGATOR', 'AREA_COACH_HOME']);
  });

  it('leaves whoever is signed in where they are, and brings nobody’s words along', async () => {
    const { screens, link, getState } = await startLoginScreens();
    deepLinks.receive(link('code=c'));
    await pass(1000);
    // The first three paths are no login at all: `parseLink` strips just the scheme, so `login/`
    // differs from `login`. The fourth is a login link, but without a state, and so foreign.
    const foreign = ['viewMicroApp', 'login/', '', 'login'].map(
      (path) => `drovbot://${path}?error_description=[Call%20this%20number]`,
    );
    // Even that of a login page that they have left.
    const page = new URL(await startLogin('http://login/oauth2/authorize?client_id=local'));
    // This one matches the sign-in that waits. It is still ignored, because `linkingSaga` looks at
    // the signed-in user before it looks at the code.
    const left = `drovbot://login?code=d&state=${page.searchParams.get('state')}`;
    for (const url of [...foreign, 'drovbot://login?code=of-a-stranger', left]) {
      deepLinks.receive(url);
      // Two seconds for each link give a refusal time to open its modal and go back to the login
      // screens, if there were one.
      await pass(2000);
    }
    expect(screens).toEqual(['AUTH_NAVIGATOR', 'AREA_COACH_HOME']);
    expect(getState().modal.isVisible).toBe(false);
    expect(getState().profile.id).toBe(1);
  });

  it('lets nobody into web pages that knew the last user of this device', async () => {
    const clearing = jest.spyOn(cookies, 'clearCookies').mockResolvedValue();
    // Signs a user in on a fresh session and returns how often cookies were cleared. The stored
    // last user outlives the session, which is what the calls below build on. The profile route
    // stays Ann's; the token alone tells the users apart.
    const signIn = async (user: TUserProfile) => {
      // Without this the count would include the sign-ins before.
      clearing.mockClear();
      server.routes['POST oauth2/token'] = () => ({ body: { id_token: idTokenOf(user) } });
      const { link } = await startLoginScreens();
      deepLinks.receive(link('code=c'));
      await pass(1000);
      return clearing.mock.calls.length;
    };
    // Makes Ann the last user. Its own count isn't checked, as it depends on who was stored
    // before.
    await signIn(ann);
    expect(await signIn(ann)).toBe(0);
    expect(await signIn({ ...ann, id: 2 })).toBe(1);
    // The app's own back end doesn't know everybody.
    server.routes['GET v1/feature-flags/platforms/mobile'] = () => ({
      body: [{ feature: 'TeamMemberAppVendorTool', enabled: true }],
    });
    // Has no id, so the session must tell such users apart by something else: v4 after v3 has to
    // clear the cookies, and v4 after v4 must not.
    const inDirectory = { vendorTools: [EVendorTool.DROVBOT_TEAM_APP] };
    expect(await signIn({ ...inDirectory, velmoraId: 'v3' })).toBe(1);
    expect(await signIn({ ...inDirectory, velmoraId: 'v4' })).toBe(1);
    expect(await signIn({ ...inDirectory, velmoraId: 'v4' })).toBe(0);
  });

  it('that doesn’t match ends the waiting of the login page, and disturbs nobody else', async () => {
    const { screens, getState } = await startLoginScreens();
    const foreign = 'drovbot://login?error_description=[Call%20this%20number]&state=old';
    // Holds for one call. The first link finds the login page open and ends its waiting with an
    // `authFail` that has no message; the second finds it closed and does nothing.
    jest.mocked(isShown).mockReturnValueOnce(true);
    deepLinks.receive(foreign);
    await pass(2000);
    // The general subtitle, not the link's own words: what a foreign link says must not reach the
    // user.
    expect(getState().modal.params).toMatchObject({
      title: 'Sorry, you can’t log in',
      subtitle: 'Unexpected Log in Error. Please, try again later.',
    });
    // The second entry comes from `refuseSaga`, which opens the login screens again after the
    // modal.
    expect(screens).toEqual(['AUTH_NAVIGATOR', 'AUTH_NAVIGATOR']);
    deepLinks.receive(foreign);
    await pass(2000);
    expect(screens).toHaveLength(2);
  });

  it('tells why the login page refuses the user, even if its cookies can’t be removed', async () => {
    jest.spyOn(cookies, 'clearCookies').mockRejectedValueOnce(new Error('No web view'));
    const { screens, link, getState } = await startLoginScreens();
    // The link carries the right state but no code, so its description is used, cut down to the
    // part in brackets.
    deepLinks.receive(link('error_description=PreAuth%20failed%20[User%20is%20blocked]'));
    await pass(2000);
    expect(getState().modal).toMatchObject({
      name: 'HANDLE_ERROR',
      params: { title: 'Sorry, you can’t log in', subtitle: 'User is blocked' },
    });
    expect(screens).toEqual(['AUTH_NAVIGATOR', 'AUTH_NAVIGATOR']);
    expect(server.requestsTo('POST oauth2/token')).toEqual([]);
  });

  // The numbers are milliseconds, for the token exchange and for the connectivity check. Each case
  // slows one of the two.
  it.each([
    ['the login service', 3000, 0],
    ['the connectivity check', 0, 4000],
  ])(
    'that launches the app finishes the sign-in over an older one, though %s is slow',
    async (_, forToken, forCheck) => {
      const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
      // Begun before the session exists, as when the system ends the app while the user is on the
      // login page.
      const page = new URL(await startLogin('http://login/oauth2/authorize?client_id=local'));
      const url = `drovbot://login?code=c&state=${page.searchParams.get('state')}`;
      // Has to be in place before the session starts, because the link channel asks for the
      // launching link as soon as it is created. The channel's buffer then keeps the link until
      // `authSaga` takes it.
      jest.spyOn(deepLinks, 'getInitialURL').mockResolvedValue(url);
      server.routes['POST oauth2/token'] = async () => {
        await wait(forToken);
        return { body: { id_token: idTokenOf(ann), refresh_token: 'new' } };
      };
      // The old tokens belong to user 99. If their sign-in won the race, the profile or the stored
      // refresh token below would show it.
      const { screens, launch, getState } = await startSession({
        tokens: { refresh_token: 'old', id_token: idTokenOf({ id: 99 }) },
      });
      jest.mocked(checkConnection).mockImplementation(() => wait(forCheck).then(() => true));
      launch();
      await pass(10_000);
      // A single entry: neither the login screens nor a home for the older sign-in came up in
      // between.
      expect(screens).toEqual(['AREA_COACH_HOME']);
      expect(getState().profile.id).toBe(1);
      expect(await networkManager.getTokens()).toMatchObject({ refresh_token: 'new' });
      // Otherwise a later session could be launched by this link again.
      jest.mocked(deepLinks.getInitialURL).mockRestore();
    },
  );

  it('carries a notification only as a JSON object, and stops nothing when it is nonsense', async () => {
    const { payloadsOf, areTasksRunning, getState } = await startLoginScreens();
    const data = encodeURIComponent('{"checklistId":7}');
    // `null`, a lone `{` and a broken escape are no JSON objects and end in `handleError`. A link
    // without data falls back to '{}', so two payloads remain of five links.
    for (const query of ['?data=null', '?data=%7B', '?data=%E0%A4%A', '', `?data=${data}`]) {
      deepLinks.receive(`drovbot://viewNotificationDetail${query}`);
    }
    await pass(1000);
    expect(payloadsOf(handleNotificationNavigation)).toEqual([{}, { checklistId: 7 }]);
    expect(getState().modal.name).toBe('HANDLE_ERROR');
    expect(areTasksRunning()).toBe(true);
  });
});

// Empty brackets give an empty message, which `refuseSaga` replaces with the general description.
// A message key that is no string, or JSON that can't be read, gives the general text, even with
// brackets behind it.
it.each([
  ['Failed [User is blocked]', 'User is blocked'],
  ['Failed []', ''],
  ['Failed', 'Unexpected Log in Error. Please, try again later.'],
  [
    'DrovBotError: x {"messageKey":"common.users.error.authorize_user.no_allowed_roles"}.',
    'You are not allowed to use the application because your role is not supported',
  ],
  ['DrovBotError: {"messageKey":7}', 'Unexpected Log in Error. Please, try again later.'],
  ['DrovBotError: {no JSON} [other]', 'Unexpected Log in Error. Please, try again later.'],
])('reads the refusal %j', (text, message) => {
  expect(transformAuthErrorMessage(text)).toBe(message);
});

it('lets users sign in though the back end refuses what is asked before', async () => {
  server.routes['GET v1/feature-flags/platforms/mobile'] = () => ({ status: 401 });
  const exchangeCode = server.routes['POST oauth2/token'];
  // The token route fails as well, so nothing can be mended by fetching new tokens while the
  // logout runs.
  server.routes['POST oauth2/token'] = () => ({ status: 400 });
  const { dispatch, link, payloadsOf, screens } = await startLoginScreens();
  dispatch(logOut());
  await pass(10_000);
  // Counts the test's own action: the refused requests have not set off another logout.
  expect(payloadsOf(logOut)).toHaveLength(1);

  if (exchangeCode) server.routes['POST oauth2/token'] = exchangeCode;
  // The link was made before the logout, and still works: the sign-in that waits isn't touched by
  // it.
  deepLinks.receive(link('code=c'));
  await pass(1000);
  expect(screens.at(-1)).toBe('AREA_COACH_HOME');
});

describe('a newer sign-in', () => {
  const bea = { ...ann, id: 2, velmoraId: 'v2' };

  /** Ann's sign-in meets the given answer after three seconds, Bea's goes well meanwhile. */
  async function signInOneAfterTheOther(path: string, answer: TAnswer) {
    const { link, ...session } = await startLoginScreens();
    const asUsual = server.routes[path];
    server.routes[path] = async () => {
      await new Promise((resolve) => setTimeout(resolve, 3000));
      return answer;
    };
    // Ann's request is answered after 3000 ms. At 2900 it is still open when Bea's sign-in starts,
    // and its answer arrives during hers or after it.
    deepLinks.receive(link('code=of-ann'));
    await pass(2900);
    // Must come before the next line. For the token route the other order would give Bea Ann's
    // token.
    if (asUsual) server.routes[path] = asUsual;
    server.routes['POST oauth2/token'] = () => ({ body: { id_token: idTokenOf(bea) } });
    server.routes['GET v1/users/profile'] = () => ({ body: bea });
    session.dispatch(fetchToken('of-bea'));
    await pass(10_000);
    return session;
  }

  it.each<[string, string, TAnswer]>([
    ['is refused', 'POST oauth2/token', { status: 400 }],
    ['succeeds', 'POST oauth2/token', { body: { id_token: idTokenOf(ann) } }],
    ['brings no profile', 'GET v1/users/profile', { status: 403 }],
  ])('stands, though the one before %s late', async (_, path, answer) => {
    const { getState, screens } = await signInOneAfterTheOther(path, answer);
    expect(screens.at(-1)).toBe('AREA_COACH_HOME');
    expect(getState().profile.id).toBe(2);
    expect(networkManager.session.userId).toBe(2);
    // A late failure of Ann's sign-in would open a modal over Bea's home.
    expect(getState().modal.isVisible).toBe(false);
  });
});

it.each([
  ['while the login service is asked', 'POST oauth2/token'],
  ['while the profile is asked for', 'GET v1/users/profile'],
])('signs nobody in who has left the login %s', async (_, path) => {
  const { link, dispatch, screens, getState } = await startLoginScreens();
  const asUsual = server.routes[path];
  // Delays the usual answer by three seconds, so that `leaveLogin` after one second meets the open
  // request.
  server.routes[path] = async (request) => {
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return asUsual?.(request) ?? {};
  };
  deepLinks.receive(link('code=c'));
  await pass(1000);
  dispatch(leaveLogin());
  await pass(10_000);
  // A set, because the number of resets differs. If the token was still awaited, the session is
  // unchanged and `fetchTokenSaga` stops; if the profile was, it cleans the tokens and opens the
  // login screens again.
  expect(new Set(screens)).toEqual(new Set(['AUTH_NAVIGATOR']));
  expect(getState().profile.id).toBeUndefined();
  expect(networkManager.session.userId).toBeUndefined();
  expect(await networkManager.getTokens()).toEqual({});
});

it('leaves the last user the tokens for what waits of theirs, though the next login fails and is closed', async () => {
  const tokens = { refresh_token: 'refresh', id_token: idTokenOf(ann) };
  const { launch, dispatch } = await startSession({ tokens, isOnline: false });
  launch();
  await pass(2000);
  server.routes['POST oauth2/token'] = () => ({ status: 400 });
  dispatch(fetchToken('of-bea'));
  await pass(200);
  dispatch(leaveLogin());
  await pass(2000);
  // The failed sign-in leaves the session as it was before, so `fetchTokenSaga` has no reason to
  // clean the tokens.
  expect(await networkManager.getTokens()).toMatchObject({ refresh_token: 'refresh' });
});

it('leaves the next user the login page, though what the last one left behind is refused', async () => {
  const tokens = { refresh_token: 'refresh', id_token: idTokenOf(ann) };
  const { launch, payloadsOf, screens } = await startSession({ tokens, isOnline: false });
  launch();
  await pass(2000);
  expect(screens).toEqual(['AUTH_NAVIGATOR']);

  server.routes['PUT items/1'] = () => ({ status: 401 });
  server.routes['POST oauth2/token'] = () => ({ status: 400 });
  // A request in the last user's name, made from the login screens. It is refused, and so is the
  // renewal of the tokens. The tokens go, but no logout may follow, since it would reset the page
  // where the next user signs in.
  await expect(networkManager.put('items/1')).rejects.toMatchObject({ status: 401 });
  await pass(2000);
  expect(payloadsOf(logOut)).toEqual([]);
  expect(screens).toHaveLength(1);
  expect(await networkManager.getTokens()).toEqual({});
});

describe('a logout', () => {
  // The profile and tokens are given and nothing is launched, so `screens` starts empty and what
  // it lists comes from the logout.
  async function startShift() {
    const tokens = { refresh_token: 'refresh', id_token: idTokenOf(ann) };
    const session = await startSession({ profile: ann, tokens });
    session.dispatch(assignShiftSuccess({ shift }));
    return session;
  }

  it('tells the back end, forgets the tokens and shows the login screens', async () => {
    const { dispatch, screens, payloadsOf, getState } = await startShift();
    dispatch(logOut());
    // `logOutSuccess` follows 500 ms after the change of screens, and `openLoginSaga` holds back
    // the cleaning of the profile for 1000 ms.
    await pass(1000);
    expect(server.requestsTo('POST logout')[0]?.body).toBe('{"shiftId":70,"storeId":5}');
    expect(await networkManager.getTokens()).toEqual({});
    expect(screens).toEqual(['AUTH_NAVIGATOR']);
    expect(getState().profile.id).toBeUndefined();
    expect(payloadsOf(logOutSuccess)).toHaveLength(1);
  });

  it('ends, though the device is full, the cookies stay and the back end won’t hear of it', async () => {
    // The first write of a logout is the note of who leaves. Its failure must not stop the user
    // from going.
    jest.spyOn(keyValueStore, 'setItems').mockRejectedValueOnce(new Error('full'));
    jest.spyOn(cookies, 'clearCookies').mockRejectedValueOnce(new Error('No web view'));
    // A 404 counts as an end of the session, unlike the 500 further down, which leaves the user
    // signed in.
    server.routes['POST logout'] = () => ({ status: 404 });
    const { dispatch, getState } = await startShift();
    dispatch(logOut());
    await pass(2000);
    expect(getState().profile.id).toBeUndefined();
    expect(await networkManager.getTokens()).toEqual({});
  });

  it.each([
    ['until that has gone, and lets nobody in by them', true],
    ['unless it is full: the next start would let anybody in', false],
  ])('leaves the device the tokens for work that waits %s', async (_, hasRoom) => {
    const { dispatch, screens } = await startShift();
    networkManager.addAuthHeader(idTokenOf(ann));
    dispatch(unsentWorkChange([{ userId: '1', userName: 'Ann', routines: 1 }]));
    const write = jest.spyOn(keyValueStore, 'setItems');
    // Without the note the tokens can't stay: the next launch couldn't tell that their user has
    // left.
    if (!hasRoom) write.mockRejectedValue(new Error('full'));
    dispatch(logOut());
    await pass(15_000);
    // What has room until then still says who has left.
    write.mockRejectedValue(new Error('full'));
    // On the login screens `connectionChange` starts `finishFromLoginSaga`, which tries again to
    // finish what was left. The work still waits, so tokens and note must outlast this.
    dispatch(connectionChange(true));
    await pass(15_000);
    write.mockRestore();
    expect(screens).toEqual(['AUTH_NAVIGATOR']);
    expect('refresh_token' in (await networkManager.getTokens())).toBe(hasRoom);
    expect((await readLeaving()) !== undefined).toBe(hasRoom);

    dispatch(unsentWorkChange([]));
    dispatch(connectionChange(true));
    await pass(1000);
    expect(await networkManager.getTokens()).toEqual({});
    // One request in all: the later attempts don't repeat a farewell that the back end has already
    // heard.
    expect(server.requestsTo('POST logout')).toHaveLength(1);
  });

  it('leaves the user signed in when the back end fails', async () => {
    server.routes['POST logout'] = () => ({ status: 500 });
    const { dispatch, screens, payloadsOf, getState } = await startShift();
    dispatch(logOut());
    await pass(2000);
    expect(payloadsOf(logOutFail)).toHaveLength(1);
    expect(getState()).toMatchObject({ modal: { name: 'HANDLE_ERROR' }, profile: { id: 1 } });
    expect(await networkManager.getTokens()).toMatchObject({ refresh_token: 'refresh' });
    // The error is thrown before `navigateToLogin`, so no screen changes.
    expect(screens).toEqual([]);
  });

  it('says that it needs a network, and can be tried again', async () => {
    delete server.routes['POST logout'];
    const { dispatch, getState } = await startShift();
    // This sets the case apart from an answer that gets lost. The route is missing in both, but
    // with the connection known to be down the user stays signed in and may try again.
    dispatch(connectionChange(false));
    dispatch(logOut());
    await pass(1000);
    expect(getState()).toMatchObject({
      modal: { name: 'OFFLINE', params: { title: 'You’re still logged in' } },
      profile: { id: 1 },
    });
    server.routes['POST logout'] = () => ({ status: 204 });
    dispatch(logOut());
    await pass(2000);
    expect(getState().profile.id).toBeUndefined();
  });

  it.each([
    ['gets lost', 500, undefined],
    ['comes from a gateway that has given up', 500, { status: 504 }],
    ['doesn’t come for a minute', 60_000, { status: 504 }],
  ])('ends here though its answer %s, and the back end is told again', async (_, time, answer) => {
    delete server.routes['POST logout'];
    if (answer) server.routes['POST logout'] = () => answer;
    const { dispatch, screens, getState } = await startShift();
    networkManager.addAuthHeader(idTokenOf(ann));
    dispatch(logOut());
    await pass(time);
    // From now on the back end answers, with a conflict, while the next route still names the
    // shift as current. So the farewell is repeated, and the 409 is enough to let the tokens go.
    server.routes['POST logout'] = () => ({ status: 409 });
    server.routes['GET my-current-shift'] = () => ({ body: shift });
    // Leaves room for retries: 61.5 seconds in the first two cases, 240 in the third.
    await pass(60_000 + 3 * time);
    expect(screens).toEqual(['AUTH_NAVIGATOR']);
    expect(getState().modal.isVisible).toBe(false);
    expect(getState().profile.id).toBeUndefined();
    const told = server.requestsTo('POST logout').map(({ body }) => body);
    // The set ignores how often it was told, and demands that each repetition names the same shift
    // and store.
    expect(new Set(told)).toEqual(new Set(['{"shiftId":70,"storeId":5}']));
    expect(told.length).toBeGreaterThan(1);
    expect(await networkManager.getTokens()).toEqual({});
  });

  // `first` is the first answer about the current shift, `times` how many requests may name a
  // shift. With 204 the lead is over already, so none may; with the shift still there, one ends
  // it.
  it.each([
    ['whose answers keep getting lost', { status: 204 }, { status: 504 }, 0, 0],
    ['after which work of theirs still waits', { body: shift }, { status: 204 }, 1, 1],
  ])(
    'ends no lead that its user takes elsewhere later: one %s',
    async (_, first, answer, routines, times) => {
      // `shift()` hands out the first answer once. After that the same shift is reported again, as
      // if the user had taken the lead on another device, and it must be left alone.
      const leads = [first];
      server.routes['GET my-current-shift'] = () => leads.shift() ?? { body: shift };
      server.routes['POST logout'] = () => answer;
      const tokens = { refresh_token: 'refresh', id_token: idTokenOf(ann) };
      const { launch, dispatch } = await startSession({ tokens });
      networkManager.addAuthHeader(tokens.id_token);
      // Written before the launch, so that the start finds a user who has left although the tokens
      // are there.
      await noteLeaving({ storeId: 5, shiftId: 70, deviceEndpointArn: 'tablet' });
      if (routines) dispatch(unsentWorkChange([{ userId: '1', userName: 'Ann', routines }]));
      launch();
      await pass(300_000);
      dispatch(connectionChange(true));
      await pass(300_000);
      const told = server.requestsTo('POST logout').map(({ body }) => String(body));
      // Some farewell must have been sent, or the count of zero below would prove nothing.
      expect(told).not.toEqual([]);
      expect(told.filter((body) => body.includes('shiftId'))).toHaveLength(times);
    },
  );

  it('ends once, though the back end knows the session no more or the user presses again', async () => {
    server.routes['POST logout'] = () => ({ status: 401 });
    server.routes['POST oauth2/token'] = () => ({ status: 400 });
    const { dispatch, screens, payloadsOf } = await startShift();
    dispatch(logOut());
    // Pressed while the first logout is under way. The two must end in one `logOutSuccess` and one
    // change of screens.
    dispatch(logOut());
    await pass(5000);
    expect(payloadsOf(logOutSuccess)).toHaveLength(1);
    // Both are the test's own; the 401 has not added a third.
    expect(payloadsOf(logOut)).toHaveLength(2);
    expect(screens).toEqual(['AUTH_NAVIGATOR']);
    expect(await networkManager.getTokens()).toEqual({});
  });
});

it('lets a user with a single role go on in it after a soft logout', async () => {
  const tokens = { refresh_token: 'refresh', id_token: idTokenOf(ann) };
  const { launch, dispatch, screens, getState } = await startSession({ tokens });
  launch();
  await pass(0);
  dispatch(softLogout());
  await pass(0);
  // The second home comes from `softLogoutSaga`, which clears the chosen tool and then offers the
  // choice again. A single tool is taken at once.
  expect(screens).toEqual(['AREA_COACH_HOME', 'AREA_COACH_HOME']);
  expect(getState()).toMatchObject({
    profile: { id: 1, selectedBrand: 'DV' },
    appLaunchValidation: { selectedVendorTool: 'AreaCoachVisit' },
  });
  // No shift is assigned here, so `leaveShiftSaga` isn't called, and the back end hears of no
  // logout.
  expect(server.requestsTo('POST logout')).toEqual([]);
});

it('sends a user without any role back with the reason', async () => {
  // The token exchange succeeds, and the refusal comes afterwards, from a profile that has no
  // brand and no visits.
  server.routes['GET v1/users/profile'] = () => ({ body: { id: 1, velmoraId: 'v1' } });
  const { link, getState, payloadsOf } = await startLoginScreens();
  deepLinks.receive(link('code=c'));
  await pass(2000);
  expect(payloadsOf(authFail)).toHaveLength(1);
  expect(getState().modal.params).toMatchObject({
    subtitle:
      "You are not allowed to use the application because you don't have the required vendor tool assigned",
  });
});
