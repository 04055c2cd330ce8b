/*
 * Tests the controls that tests have over a world: changing what it holds, resetting it,
 * disturbing its calls and reading its log. Both clients talk to one backend in the same process
 * and differ only in the world they name, so whatever leaks between worlds would show in `other`.
 */
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';

const backend = createBackend();
const world = createWorldClient(inProcess(backend, 'w1'));
const other = createWorldClient(inProcess(backend, 'w2'));

// The backend outlives the single test, so changes, faults and logged calls would otherwise reach
// the next one.
beforeEach(async () => {
  await world.reset();
  await other.reset();
});
afterAll(() => backend.close());

const flags = '/v1/feature-flags/platforms/mobile';

it('keeps worlds apart, and starts one afresh on request', async () => {
  // Null takes a flag away altogether, so it is missing from the answer and not merely false.
  await world.change('content', { flags: { AppForceUpdate: true, TeamMemberAppVendorTool: null } });
  const changed = (await world.ask('GET', flags)).body;
  expect(changed).toContainEqual({ feature: 'AppForceUpdate', enabled: true });
  expect(JSON.stringify(changed)).not.toContain('TeamMemberAppVendorTool');
  const untouched = await other.ask('GET', flags);
  expect(untouched.body).toContainEqual({ feature: 'AppForceUpdate', enabled: false });
  await world.change('restaurants', { 1101: { site: { brand: 'FRC' } } });
  expect((await other.held('restaurants'))[1101]?.site.brand).toBe('DV');

  // The token comes from the first world, so the second one must not know it.
  const { idToken } = await world.signIn('mia.hartley');
  expect(await other.ask('GET', '/my-current-shift', undefined, idToken)).toMatchObject({
    status: 401,
  });
  // The world that was never changed serves as the measure of a fresh one.
  await world.reset();
  expect((await world.ask('GET', flags)).body).toEqual(untouched.body);
});

it('refuses calls that don’t fit, with the reason', async () => {
  const { idToken } = await world.signIn('mia.hartley');
  // Gives only the message, as each refusal below has to name the field, or the call, that didn't
  // fit.
  const refused = async (method: 'GET' | 'POST', path: string, body?: unknown) =>
    (await world.ask(method, path, body, idToken)).body.message;

  expect(await refused('GET', '/stores/undefined/shifts')).toMatch(/storeId/);
  expect(await refused('GET', '/v1/users/profile?excludeStores=true')).toMatch(/excludeStores/);
  expect(await refused('POST', '/stores/1101/shift-assignments', { shift: 1 })).toMatch(/shiftId/);
  expect(await refused('GET', '/v1/shifts')).toMatch(/no call GET/);
});

it('fails, delays and loses the calls that a test names, as often as it says', async () => {
  const status = async () => (await world.ask('GET', flags)).status;

  // The pattern may lack the slash at the start. The fault is used up after two calls, so the
  // third gets the real answer.
  await world.disturb({ path: 'v1/feature-flags/**', status: 503, times: 2 });
  expect([await status(), await status(), await status()]).toEqual([503, 503, 200]);

  // The star stands for the one step `feature-flags`. Without `times` the fault meets a single
  // call.
  await world.disturb({ method: 'GET', path: '/v1/*/platforms/mobile', lose: 'answer' });
  await expect(status()).rejects.toThrow();

  // This one is never counted down and meets `/ping` as well, so it has to be cleared before the
  // next step.
  await world.disturb({ path: '**', lose: 'request', times: 'always' });
  await expect(status()).rejects.toThrow();
  await expect(world.ask('GET', '/ping')).rejects.toThrow();
  await world.clearFaults();

  await world.disturb({ path: flags, delay: 80 });
  const started = performance.now();
  expect(await status()).toBe(200);
  // The bound is a little under the 80 ms of the delay, since a timer and `performance.now()`
  // needn't agree to the millisecond.
  expect(performance.now() - started).toBeGreaterThanOrEqual(75);
});

it('logs who called what, without secrets', async () => {
  const { idToken, refreshToken } = await world.signIn('ben.okafor');
  await world.ask('GET', '/v1/users/profile', undefined, idToken);

  expect(await world.calls('GET', '/v1/users/*')).toMatchObject([
    { path: '/v1/users/profile', person: 'ben.okafor', status: 200 },
  ]);
  // Searches the whole log as text, so a secret would be found in whatever field it stood. The
  // last one is sought with its quotes and so counts only as a complete JSON string.
  const log = JSON.stringify(await world.calls());
  for (const secret of [idToken, refreshToken, '"restaurant"']) expect(log).not.toContain(secret);
});
