/*
 * Runs the whole sign-in against a back end in the same process. The world client makes the app's
 * calls, while `submitLogin` posts the login form directly, so that tests can look at the raw
 * page, status and redirect. Both reach the same world, which is reset before each test.
 */
import { createHash } from 'node:crypto';
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { HOUR, MINUTE } from '../time.ts';
import { CLIENT_ID } from './held.ts';

/**
 * Months count from zero, so this is 4 March 2026. The clock stands still, and time passes only
 * where a test moves it.
 */
const startOfDay = Date.UTC(2026, 2, 4, 9, 30);
const backend = createBackend({ clock: () => startOfDay });
/**
 * The name has to match the host header in `submitLogin`, as the host picks the world.
 */
const world = createWorldClient(inProcess(backend, 'signin'));
const profile = (token: string) => world.ask('GET', '/v1/users/profile', undefined, token);

beforeEach(() => world.reset());
afterAll(() => backend.close());

const asked = {
  response_type: 'code',
  client_id: CLIENT_ID,
  redirect_uri: 'qvrconnect://login',
  state: 's1',
};
/**
 * Fields of the form given by a test replace the defaults, as they are spread last.
 */
const submitLogin = (form: Record<string, string>, query: Record<string, string> = asked) =>
  backend.inject({
    method: 'POST',
    url: '/oauth2/authorize',
    query,
    headers: {
      host: 'signin.localhost:4000',
      'content-type': 'application/x-www-form-urlencoded',
    },
    payload: new URLSearchParams({
      userId: 'mia.hartley',
      password: 'restaurant',
      parentOrigin: '',
      ...form,
    }).toString(),
  });

it('signs a person in, and takes the id token until it expires', async () => {
  const { idToken, refreshToken } = await world.signIn('mia.hartley');
  expect(await profile(idToken)).toMatchObject({ status: 200, body: { firstName: 'Mia' } });
  // The guard takes the token bare; with a prefix the signed content is a different one and the
  // signature no longer fits.
  expect(await profile(`Bearer ${idToken}`)).toMatchObject({ status: 401 });

  // An hour is the full life of an id token, and a token that expires exactly now is already
  // refused.
  await world.moveClock(HOUR);
  expect(await profile(idToken)).toMatchObject({ status: 401 });
  const grant = { client_id: asked.client_id, grant_type: 'refresh_token' };
  const refresh = (values: Record<string, string>) =>
    world.ask('POST', '/oauth2/token', new URLSearchParams({ ...grant, ...values }));
  const refreshed = await refresh({ refresh_token: refreshToken });
  expect(await profile(refreshed.body.id_token)).toMatchObject({ status: 200 });
  expect(await refresh({})).toMatchObject({ status: 400 });
  // An id token has a good signature, but its `use` is not `refresh`.
  expect(await refresh({ refresh_token: idToken })).toMatchObject({ status: 400 });
});

it.each([
  ['an unknown client', { client_id: 'somebodyelse' }],
  ['a foreign redirect address', { redirect_uri: 'https://example.com/login' }],
  ['another path of the app', { redirect_uri: 'qvrconnect://viewMicroApp' }],
  ['a plain code challenge', { code_challenge: 'abc', code_challenge_method: 'plain' }],
])('never leaves the login page for %s', async (_case, wrong) => {
  const answer = await submitLogin({}, { ...asked, ...wrong });
  expect(answer.statusCode).toBe(400);
  // Without a location header nothing is sent to the address that was asked for.
  expect(answer.headers.location).toBeUndefined();
});

it('says on the page that a password is wrong, and keeps the user name as text', async () => {
  // The name tries to close the value attribute and to start a script. The page has a script of
  // its own, so the check looks for this one's beginning.
  const answer = await submitLogin({ userId: '"><script>alert(1)</script>' });
  expect(answer.statusCode).toBe(401);
  expect(answer.body).toContain('role="alert"');
  expect(answer.body).not.toContain('<script>alert');
});

it('sends the reason back to the app when a person is refused', async () => {
  const answer = await submitLogin({ userId: 'victor.hale' });
  const link = new URL(String(answer.headers.location));
  expect(link.protocol).toBe('qvrconnect:');
  expect(link.searchParams.get('error_description')).toBe('PreAuth failed [User is blocked]');
  expect(link.searchParams.get('state')).toBe('s1');
  expect(link.searchParams.get('code')).toBeNull();
});

it('hands the result only to a page of the same host', async () => {
  const framed = await submitLogin({ parentOrigin: 'http://signin.localhost:8081' });
  expect(framed.statusCode).toBe(200);
  // The port differs from the one in the host header, which is allowed.
  expect(framed.body).toMatch(/postMessage\("qvrconnect:\/\/login\?code=[^"]+", "http:\/\/signin/);

  const foreign = await submitLogin({ parentOrigin: 'http://other.localhost:8081' });
  expect(foreign.statusCode).toBe(403);
  expect(foreign.body).not.toContain('code=');
});

it('gives tokens for a code once, in time, and only to who asked for it', async () => {
  // Each call signs in anew, with a challenge made from the verifier `right`.
  const newCode = async () => {
    const answer = await submitLogin(
      {},
      {
        ...asked,
        code_challenge: createHash('sha256').update('right').digest('base64url'),
        code_challenge_method: 'S256',
      },
    );
    return new URL(String(answer.headers.location)).searchParams.get('code') ?? '';
  };
  const exchange = (values: Record<string, string>) =>
    world.ask(
      'POST',
      '/oauth2/token',
      new URLSearchParams({
        client_id: asked.client_id,
        grant_type: 'authorization_code',
        redirect_uri: asked.redirect_uri,
        code_verifier: 'right',
        ...values,
      }),
    );

  const code = await newCode();
  expect(await exchange({ code })).toMatchObject({ status: 200 });
  // The first exchange has removed the code.
  expect(await exchange({ code })).toMatchObject({ status: 400 });
  // A fresh code makes sure that the verifier is the reason for the refusal, not an earlier use.
  expect(await exchange({ code: await newCode(), code_verifier: 'wrong' })).toMatchObject({
    status: 400,
  });
  const lateCode = await newCode();
  // Codes last five minutes, so six are enough to miss the time.
  await world.moveClock(6 * MINUTE);
  expect(await exchange({ code: lateCode })).toMatchObject({ status: 400 });
});
