/*
 * Checks what `ping` concludes from answers, silence and the app's own requests, and how the
 * server's date corrects the clock. `fetch` is replaced throughout, and `setClock` gives the
 * device a wrong time where a case needs one. The last group runs on fake timers, because its
 * results depend on limits of 4, 5 and 12 seconds. Both modules keep their state between calls, so
 * each case depends on the resets around it.
 */
import {
  followServerTime,
  getKnownClock,
  noteForeground,
  now,
  setClock,
  setKnownClock,
} from '@/utils/clock';
import { DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS, SEC_IN_MS } from '@/utils/time';
import { followRequest, forgetAnswers, ping, setPingAddress } from './ping';

const SERVER_TIME = Date.parse('2025-03-05T12:00:00Z');

type TAnswer = { status?: number; url?: string; headers?: Record<string, string> };

/** The back end's address answers this, or in one case nothing. */
function answer(given?: TAnswer) {
  const { status = 204, url = '', headers = {} } = given ?? {};
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    if (!given) throw new TypeError('Network request failed');
    const response = new Response(null, { status, headers });
    // A `Response` made by hand has an empty, read-only `url`; defining the property on the object
    // itself lets a case claim that another host has answered.
    return Object.defineProperty(response, 'url', { value: url });
  });
}

beforeEach(() => {
  // Without this, an answer heard in one case would count as fresh in the next, and `ping` would
  // return true without a request.
  forgetAnswers();
  setPingAddress('https://api.test/ping');
});
afterEach(() => setClock());

const page = { 'content-type': 'text/html; charset=utf-8' };

// A page counts as foreign only with a status of success: the same HTML header gives true with 404
// and false with 200.
it.each<[string, boolean, TAnswer | undefined]>([
  ['an answer', true, { url: 'https://api.test/ping?at=1' }],
  ['an error', true, { status: 503, headers: { 'content-type': 'application/json' } }],
  ['a gateway’s page about an error', true, { status: 404, headers: page }],
  ['a page', false, { status: 200, headers: page }],
  ['another host', false, { url: 'https://hotel.test/login' }],
  ['nothing', false, undefined],
])('%s means that the back end can be reached: %s', async (_, isReached, given) => {
  answer(given);
  expect(await ping()).toBe(isReached);
});

it.each([
  ['a day ahead', DAY_IN_MS, 0],
  ['a day behind', -DAY_IN_MS, 0],
  ['a few seconds off, which is left alone', 20 * SEC_IN_MS, 20 * SEC_IN_MS],
])('goes by the server’s time with a clock %s', async (_, off, left) => {
  setClock(() => SERVER_TIME + off);
  answer({ headers: { date: new Date(SERVER_TIME).toUTCString() } });
  // Both pings read the clock before either answer is in, so the second correction arrives with a
  // time taken before the first. It must not shift the clock twice.
  await Promise.all([ping(), ping()]);
  expect(Math.abs(now() - SERVER_TIME - left)).toBeLessThan(SEC_IN_MS);
});

it.each([
  ['a day ahead', DAY_IN_MS],
  ['a day behind', -DAY_IN_MS],
])('keeps the time when a clock %s is put right without a network', async (_, wrong) => {
  let off = wrong;
  let passed = 0;
  let slept = 0;
  // The second function counts the time passed but not the eight hours slept, as a counter that
  // stands still during sleep. When the clock is put right, the first one falls from 32 to 9 hours
  // after `SERVER_TIME` while the second gains an hour; the right time is then 9 hours after.
  setClock(
    () => SERVER_TIME + off + passed + slept,
    () => passed,
  );
  answer({ headers: { date: new Date(SERVER_TIME).toUTCString() } });
  await ping();
  slept = 8 * HOUR_IN_MS;
  const isRight = () => Math.abs(now() - SERVER_TIME - passed - slept) < SEC_IN_MS;
  expect(isRight()).toBe(true);
  passed = HOUR_IN_MS;
  off = 0;
  expect(isRight()).toBe(true);
});

it.each([
  ['is put right', 0],
  ['stays as it is', DAY_IN_MS],
])(
  'knows the time without a network when a clock a day ahead %s between two runs',
  async (_, off) => {
    setClock(() => SERVER_TIME + DAY_IN_MS);
    answer({ headers: { date: new Date(SERVER_TIME).toUTCString() } });
    await ping();
    const lastRun = getKnownClock();
    const later = SERVER_TIME + HOUR_IN_MS;
    setClock(() => later + off);
    // Only what `getKnownClock` gave is carried into the second run. Whether the clock then shows
    // 13:00 of the same day or of the next, `now` has to say 13:00 of the same day.
    setKnownClock(lastRun);
    expect(Math.abs(now() - later)).toBeLessThan(SEC_IN_MS);
  },
);

it.each([
  ['was set ahead by mistake', 0, 3 * HOUR_IN_MS, false],
  ['was behind when the app was started', -5 * HOUR_IN_MS, -5 * HOUR_IN_MS, true],
])('shows the time when a clock is put right by hand that %s', (_, atFirst, wrong, isInUse) => {
  let off = atFirst;
  setClock(
    () => SERVER_TIME + off,
    () => 0,
  );
  if (!isInUse) followServerTime(SERVER_TIME, now());
  noteForeground(isInUse);
  off = wrong;
  // The result doesn't matter: the call lets the clock be read while it is wrong, before it is put
  // right to within 40 seconds.
  now();
  off = 40 * SEC_IN_MS;
  expect(Math.abs(now() - SERVER_TIME)).toBeLessThan(MIN_IN_MS);
});

describe('beside the app’s own requests', () => {
  const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  it('isn’t needed for some seconds after an answer, unless the next one fails', async () => {
    // Every request fails here, so a true can come only from what `followRequest` has noted.
    answer();
    jest.mocked(fetch).mockClear();
    followRequest()(true);
    expect(await ping()).toBe(true);
    expect(fetch).not.toHaveBeenCalled();

    jest.mocked(fetch).mockRejectedValue(new TypeError('Network request failed'));
    followRequest()(false);
    expect(await ping()).toBe(false);
    followRequest()(true);
    // Whoever gives up a request learns nothing from it.
    followRequest()();
    expect(await ping()).toBe(true);
    // An answer is fresh for less than 5000 ms, so at exactly that age `ping` asks again.
    await pass(5000);
    expect(await ping()).toBe(false);
  });

  it('waits behind them while the back end is slow, and hears of their answers', async () => {
    jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
    const told = jest.fn();
    const end = followRequest();
    void ping().then(told);
    // After 4 seconds the ping finds a request under way and waits 8 more, so at 8 seconds it has
    // said nothing yet.
    await pass(8000);
    expect(told).not.toHaveBeenCalled();
    end(true);
    await pass(0);
    expect(told).toHaveBeenCalledWith(true);

    // Nobody answers any more, whoever asks.
    await pass(6000);
    const endLast = followRequest();
    void ping().then(told);
    await pass(12_000);
    expect(told).toHaveBeenLastCalledWith(false);
    // With no request left under way, the next ping gives up after 4 seconds again instead of 12.
    endLast();
    void ping().then(told);
    await pass(4000);
    expect(told).toHaveBeenCalledTimes(3);
  });

  it('takes a back end that needs ten seconds for a connection, but no answer of another network', async () => {
    jest
      .spyOn(globalThis, 'fetch')
      .mockImplementation(
        () => new Promise((resolve) => setTimeout(() => resolve(new Response(null)), 10_000)),
      );
    const told = jest.fn();
    const ask = () => void ping().then(told);
    ask();
    await pass(4000);
    expect(told).toHaveBeenLastCalledWith(false);
    // The answer comes 10 seconds after the question. Too late for the first caller, it still
    // counts as heard and marks the back end as slow, so the next ping is true at once.
    await pass(6000);
    ask();
    await pass(0);
    expect(told).toHaveBeenLastCalledWith(true);

    // One request that gets no answer doesn't change that.
    followRequest()(false);
    ask();
    // The failed request took away the fresh answer but not the mark of slowness: this ping
    // doesn't give up at 4 seconds and gets its answer at 10.
    await pass(9000);
    expect(told).toHaveBeenCalledTimes(2);
    await pass(1000);
    expect(told).toHaveBeenLastCalledWith(true);

    forgetAnswers();
    ask();
    await pass(5000);
    expect(told).toHaveBeenLastCalledWith(false);
    // The network changes 5 seconds into a ping whose answer comes at 10. That answer belongs to
    // the network before and must count neither as heard nor as slow.
    forgetAnswers();
    await pass(6000);
    ask();
    await pass(5000);
    expect(told).toHaveBeenLastCalledWith(false);
  });
});
