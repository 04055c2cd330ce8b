/*
 * Exercises `NetworkManager` with `serve` in place of the axios adapter, so that everything above
 * the adapter runs for real. Each request is recorded in `requests`, and the `answer` that a test
 * has set decides what comes back, for token requests as well as for others. Tokens are kept in
 * `secureStore`, which is emptied before each test, and `logOut` shows whether the manager has
 * ended the session.
 */
import { makeIdToken } from '@play/tokens';
import axios, { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { isPendingLogin, startLogin, takeCodeVerifier } from '@/auth/session/pendingLogin';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { secureStore } from '@/platform/secureStore';
import { setClock } from '@/utils/clock';
import { NetworkManager } from './networkManager';
import { requestLog } from './requestLog';
import { EProblem } from './responseError';

/**
 * An object stands for an answer with that status, an `AxiosError` for a request that got no
 * answer at all.
 */
type TAnswer = { status: number; data?: unknown; headers?: Record<string, string> } | AxiosError;

let requests: { method: string; url: string; body: string; authorization: unknown }[];
/**
 * It may give a promise, which lets a test hold an answer back while something else happens.
 */
let answer: (request: (typeof requests)[number]) => TAnswer | Promise<TAnswer>;
let manager: NetworkManager;
const logOut = jest.fn();
/**
 * The claim is JSON inside the token's JSON, as `readTokenUser` expects; this one yields the user
 * id 7.
 */
const idToken = makeIdToken({ drovbot_user: '{"id":7}' });

async function serve(config: InternalAxiosRequestConfig) {
  const request = {
    method: config.method ?? '',
    url: axios.getUri(config),
    body: config.data,
    authorization: config.headers.get('Authorization'),
  };
  // Recorded before `answer` is asked, so `requests.length` already counts the request being
  // answered.
  requests.push(request);
  const result = await answer(request);
  if (result instanceof AxiosError) throw result;
  // The empty `headers` are needed because `send` looks up `content-type` and other names in them.
  // What the test gives comes last and replaces the defaults.
  const response = { data: '', statusText: '', headers: {}, config, ...result };
  // Axios leaves it to the adapter to reject a bad status, so this has to be done here. `send`
  // then finds the answer as the error's `response`.
  if (response.status < 300) return response;
  throw new AxiosError(`Status ${response.status}`, undefined, config, undefined, response);
}

const isTokenRequest = ({ url }: { url: string }) => url.endsWith('/oauth2/token');
/**
 * Null when nothing is stored, so that a test can tell this from stored tokens.
 */
const storedTokens = async () =>
  JSON.parse((await secureStore.getGenericPassword())?.password ?? 'null');

beforeEach(async () => {
  axios.defaults.adapter = serve;
  requests = [];
  // Fixes the time, because whether stored tokens are still good depends on it.
  setClock(() => Date.parse('2025-03-05T12:00:00Z'));
  await secureStore.resetGenericPassword();
  manager = new NetworkManager();
  manager.setApiConfig(getFinalApiConfig('dev'));
  // `mockReset` gives back the mock itself, so every manager starts with a count of zero.
  manager.setLogOutHandler(logOut.mockReset());
});
afterEach(() => setClock());

it('signs in with the code and the proof that the login was begun here', async () => {
  const page = new URL(await startLogin('http://login/oauth2/authorize?client_id=local'));
  expect(await isPendingLogin(page.searchParams.get('state') ?? undefined)).toBe(true);
  expect(await isPendingLogin('made up')).toBe(false);

  answer = () => ({ status: 200, data: { id_token: idToken, refresh_token: 'refresh' } });
  // The ampersand shows that the code is encoded: put into the form as it is, it would end the
  // field after `a`.
  await manager.retrieveToken('a&b', await takeCodeVerifier());

  const form = new URLSearchParams(requests[0]?.body);
  // The comparison is exact, so an additional field fails it as well as a missing one.
  expect([...form.keys()]).toEqual([
    'client_id',
    'code',
    'grant_type',
    'redirect_uri',
    'code_verifier',
  ]);
  expect(form.get('code')).toBe('a&b');
  expect(form.get('redirect_uri')).toBe('drovbot://login');
  expect(await manager.getTokens()).toMatchObject({ id_token: idToken, refresh_token: 'refresh' });
  // Taking the code verifier has used the login up: its state, valid above, no longer counts as
  // pending.
  expect(await isPendingLogin(page.searchParams.get('state') ?? undefined)).toBe(false);

  expect(manager.session.userId).toBe(7);
  await manager.get('v1/users/profile');
  expect(requests[1]).toMatchObject({
    url: 'http://localhost:4000/v1/users/profile',
    authorization: idToken,
  });
});

it('fails a sign-in whose answer holds no token', async () => {
  // In turn: a body that is mere text, an empty one, a token that is no string, and a string whose
  // middle part can't be decoded.
  for (const data of ['none', null, { id_token: 7 }, { id_token: 'a.b.c' }]) {
    answer = () => ({ status: 200, data });
    await expect(manager.retrieveToken('code')).rejects.toThrow('Unexpected Log in Error');
  }
  expect(await storedTokens()).toBeNull();
});

describe('a request refused with 401', () => {
  // The header is set by hand, so the first request goes out with `old` and is refused, while a
  // refresh token lies ready.
  beforeEach(async () => {
    await manager.saveTokens({ refresh_token: 'refresh', id_token: 'old' });
    manager.addAuthHeader('old');
  });

  it('goes out once more with a renewed token', async () => {
    answer = (request) => {
      if (isTokenRequest(request)) return { status: 200, data: { id_token: idToken } };
      return request.authorization === idToken ? { status: 200, data: 'ok' } : { status: 401 };
    };
    await expect(manager.put('items/1', { value: 4 })).resolves.toBe('ok');
    // The refused request, the renewal, and the same request again.
    expect(requests.map(({ method }) => method)).toEqual(['put', 'post', 'put']);
    // The renewal brought no new refresh token, so the one from before has to be kept.
    expect(await storedTokens()).toMatchObject({ id_token: idToken, refresh_token: 'refresh' });
  });

  it('is not tried a third time', async () => {
    answer = (request) =>
      isTokenRequest(request) ? { status: 200, data: { id_token: idToken } } : { status: 401 };
    await expect(manager.get('items')).rejects.toMatchObject({ status: 401 });
    // The request, one renewal and one repetition. The second 401 goes to the caller, and the
    // manager doesn't call the logout handler for it.
    expect(requests).toHaveLength(3);
    expect(logOut).not.toHaveBeenCalled();
  });

  it('ends the session when the token can’t be renewed, and fails with its own answer', async () => {
    // Here the token endpoint itself refuses, which does end the session. The caller still gets
    // the answer to its own request, not `invalid_grant`.
    answer = (request) =>
      isTokenRequest(request)
        ? { status: 400, data: { message: 'invalid_grant' } }
        : { status: 401, data: { message: 'Who are you?' } };
    await expect(manager.get('items')).rejects.toThrow('Who are you?');
    expect(logOut).toHaveBeenCalledTimes(1);
  });

  // None of these answers says that the refresh token is invalid, so they prove nothing about the
  // session.
  it.each([
    ['no answer', new AxiosError('Network Error', 'ERR_NETWORK'), EProblem.NETWORK_ERROR],
    ['too many requests', { status: 429 }, EProblem.CLIENT_ERROR],
    ['no token', { status: 200, data: { id_token: null } }, EProblem.UNEXPECTED_ANSWER],
  ])(
    'keeps the session, of which nobody has said that it is over: %s',
    async (_, given, problem) => {
      answer = (request) => (isTokenRequest(request) ? given : { status: 401 });
      const failure = await manager.get('items').catch((error: unknown) => error);
      expect(failure).toMatchObject({ problem });
      // The original 401 must not come through: `handleError` would take it as a reason to log
      // out.
      expect(failure).not.toMatchObject({ status: 401 });
      expect(logOut).not.toHaveBeenCalled();
    },
  );

  it('keeps the session while the device can’t tell whether there is one', async () => {
    answer = () => ({ status: 401 });
    const read = jest.spyOn(secureStore, 'getGenericPassword').mockRejectedValue(new Error('busy'));
    await expect(manager.get('items')).rejects.toThrow();
    read.mockRestore();
    expect(requests.filter(isTokenRequest)).toEqual([]);
    expect(logOut).not.toHaveBeenCalled();
  });

  it('is renewed once for all, also while the device can’t read its secrets', async () => {
    // Reads the tokens while the store still works. The renewal below relies on that; the previous
    // test leaves this step out and sees no token request.
    await manager.getTokens();
    answer = (request) => {
      if (isTokenRequest(request)) return { status: 200, data: { id_token: idToken } };
      return request.authorization === idToken ? { status: 200, data: 'ok' } : { status: 401 };
    };
    const read = jest.spyOn(secureStore, 'getGenericPassword').mockRejectedValue(new Error('busy'));
    await Promise.all([manager.get('items/1'), manager.get('items/2')]);
    read.mockRestore();
    const renewals = requests.filter(isTokenRequest).map(({ body }) => new URLSearchParams(body));
    // Both requests were refused with the old token, yet a single renewal serves the two of them.
    expect(renewals.map((form) => form.get('refresh_token'))).toEqual(['refresh']);
  });
});

describe('a request of a user who has left', () => {
  // It carries no `drovbot_user`, so `userIdOf` finds no id in it.
  const next = makeIdToken({ name: 'next' });

  // A read is dropped even if it succeeded, since its data belongs to the user before. A write
  // that succeeded has happened and is reported as done.
  it.each([
    ['what was asked for is dropped', 'get', 200, { problem: EProblem.SESSION_OVER }],
    ['what was written counts', 'put', 200, 'done'],
    ['a refusal is neither renewed nor repeated', 'put', 401, { problem: EProblem.SESSION_OVER }],
    ['other refusals are told', 'put', 422, { problem: EProblem.SESSION_OVER, status: 422 }],
  ] as const)('%s', async (_, method, status, result) => {
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    let token = idToken;
    answer = async (request) => {
      // Token requests pass the gate. If they waited for `arrival` too, neither sign-in would
      // finish and `arrive` would not be reached.
      if (isTokenRequest(request)) return { status: 200, data: { id_token: token } };
      await arrival;
      return { status, data: 'done' };
    };
    await manager.retrieveToken('code');
    // The `catch` turns a failure into a value at once, so it can be compared later and isn't
    // reported as unhandled meanwhile.
    const request = manager[method]('items').catch((error: unknown) => error);
    token = next;
    await manager.retrieveToken('code');
    arrive();
    if (typeof result === 'string') expect(await request).toBe(result);
    else expect(await request).toMatchObject(result);
    // One request with the first user's token: nothing was sent again under the name of the next
    // one.
    expect(requests.filter(({ url }) => url.endsWith('items'))).toMatchObject([
      { authorization: idToken },
    ]);
    expect(logOut).not.toHaveBeenCalled();
    expect(await storedTokens()).toMatchObject({ id_token: next });
  });
});

describe('a session goes on with its own user’s tokens', () => {
  const tokenOf = (id: number) => makeIdToken({ drovbot_user: JSON.stringify({ id }) });
  const refreshTokenOf = ({ body }: { body: string }) =>
    new URLSearchParams(body).get('refresh_token');

  /** Whose code, or whose refresh token, that is. */
  const serveUsers = () => {
    answer = (request) => {
      // Two sign-ins are requests one and two, so the `put` is the third and is refused. The
      // renewal is the fourth, and the repeated `put`, the fifth, gets 200.
      if (!isTokenRequest(request)) return { status: requests.length < 4 ? 401 : 200 };
      const form = new URLSearchParams(request.body);
      const id = Number(form.get('code') ?? form.get('refresh_token'));
      return { status: 200, data: { id_token: tokenOf(id), refresh_token: String(id) } };
    };
  };

  it('though another tab has stored somebody else’s', async () => {
    serveUsers();
    await manager.retrieveToken('7');
    const otherTab = new NetworkManager();
    otherTab.setApiConfig(getFinalApiConfig('dev'));
    await otherTab.retrieveToken('8');

    await manager.put('items/1');
    // The sign-ins send a code and no refresh token, hence the nulls. The renewal uses 7, the
    // manager's own, though the store holds 8 by then.
    expect(requests.filter(isTokenRequest).map(refreshTokenOf)).toEqual([null, null, '7']);
    expect(manager.session.userId).toBe(7);
    await manager.prolongSignIn();
    // Prolonging the first tab's session must leave the other user's stored tokens as they are.
    expect(await storedTokens()).toMatchObject({ refresh_token: '8', id_token: tokenOf(8) });
  });

  it('though they couldn’t be stored, and lets nobody else in at the next start', async () => {
    serveUsers();
    await manager.retrieveToken('7');
    const write = jest
      .spyOn(secureStore, 'setGenericPassword')
      .mockRejectedValue(new Error('full'));
    await manager.retrieveToken('8');
    await manager.put('items/1');
    // The tokens of user 7 must not stay behind when those of 8 can't be written, or the next
    // start would sign in the wrong user. The running session lives on from memory.
    expect(await storedTokens()).toBeNull();
    expect(await manager.getTokens()).toMatchObject({ refresh_token: '8', id_token: tokenOf(8) });

    write.mockRestore();
    // Once the store accepts writes again, this puts the tokens held in memory into it.
    await manager.prolongSignIn();
    expect(await storedTokens()).toMatchObject({ refresh_token: '8' });
  });
});

// Page type, page text and a page with a refusing status are tried. Were the 422 passed on,
// `isRefusal` would hold, though the back end has never seen the request.
it.each([
  [200, 'text/html', 'Back soon'],
  [200, 'text/plain', '<!DOCTYPE html><html>'],
  [422, 'text/html', 'Pay for your network'],
])('takes a page with status %d for no answer', async (status, type, data) => {
  answer = () => ({ status, data, headers: { 'content-type': type } });
  await expect(manager.put('items/1', {})).rejects.toMatchObject({
    status: 0,
    problem: EProblem.UNEXPECTED_ANSWER,
  });
});

it('gives up stored tokens two minutes before their day is over', async () => {
  const saveExpiring = (seconds: number) =>
    secureStore.setGenericPassword(
      'user',
      JSON.stringify({
        id_token: 'id',
        exp: new Date(Date.parse('2025-03-05T12:00:00Z') + seconds * 1000).toISOString(),
      }),
    );
  // Exactly two minutes are still enough; with 100 seconds left the tokens are given up and also
  // removed from the store.
  await saveExpiring(120);
  expect(await manager.getTokens()).toMatchObject({ id_token: 'id' });
  await saveExpiring(100);
  expect(await manager.getTokens()).toEqual({});
  expect(await storedTokens()).toBeNull();

  // An entry that can't be parsed counts as no tokens and doesn't make `getTokens` fail.
  await secureStore.setGenericPassword('user', 'not JSON');
  expect(await manager.getTokens()).toEqual({});
  expect(await secureStore.getGenericPassword()).toBeDefined();
});

// An empty `message` gives way to `errorMessage`. The 502 keeps its status although its body is a
// page, because only answers below 500 are checked for coming from elsewhere.
it.each([
  [{ status: 403, data: { message: 'No', description: 'why' } }, EProblem.CLIENT_ERROR, 'No'],
  [{ status: 422, data: { errorMessage: 'Bad' } }, EProblem.CLIENT_ERROR, 'Bad'],
  [{ status: 422, data: { message: '', errorMessage: 'Bad' } }, EProblem.CLIENT_ERROR, 'Bad'],
  [{ status: 502, data: '<html>Bad gateway' }, EProblem.SERVER_ERROR, 'Unexpected Error'],
  [new AxiosError('slow', 'ETIMEDOUT'), EProblem.TIMEOUT_ERROR, 'Unexpected Error'],
  [new AxiosError('Network Error', 'ERR_NETWORK'), EProblem.NETWORK_ERROR, 'Unexpected Error'],
])('tells failure %# by its kind and a message', async (result, problem, message) => {
  answer = () => result;
  await expect(manager.get('items')).rejects.toMatchObject({
    problem,
    message,
    status: result instanceof AxiosError ? 0 : result.status,
  });
});

it('cancels only the request that was prepared last', async () => {
  const first = manager.getCancelConfig();
  const second = manager.getCancelConfig();
  answer = () => ({ status: 200, data: 'found' });
  // Cancelled before either request is sent: the second fails on its aborted config, the first
  // goes through.
  manager.cancelRequest();
  await expect(manager.get('users', { name: 'a' }, first)).resolves.toBe('found');
  await expect(manager.get('users', { name: 'b' }, second)).rejects.toMatchObject({
    problem: EProblem.CANCEL_ERROR,
  });
});

it('keeps tokens and codes out of the request log', async () => {
  requestLog.start();
  answer = () => ({ status: 200, data: { id_token: idToken, refresh_token: 'secret-r' } });
  await manager.retrieveToken('secret-code');
  await manager.post('micro-apps', { name: 'Labels', password: 'secret' });
  await manager.get('/v1/tips', { page: 2 });
  await manager.head('/v1/tips');

  const log = requestLog.getRequests();
  // The newest comes first, and the `HEAD` request is left out although it was sent last.
  expect(log.map(({ method, url }) => `${method} ${url}`)).toEqual([
    'GET http://localhost:4000/v1/tips?page=2',
    'POST http://localhost:4000/micro-apps',
    'POST http://localhost:4000/oauth2/token',
  ]);
  expect(log[0]?.requestHeaders).toMatchObject({ Authorization: '•••' });
  expect(log[1]?.requestBody).toContain('Labels');
  // This one word covers the code, the refresh token and the posted password, while the harmless
  // field `Labels` stays readable.
  expect(JSON.stringify(log)).not.toContain('secret');
  expect(JSON.stringify(log)).not.toContain(idToken);
});
