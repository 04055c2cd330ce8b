/*
 * Runs the retries on fake timers, so that the growing waits take no real time and can be measured
 * exactly.
 */
import { retryAsyncFunction } from './retry';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('waits longer before each attempt, and then gives up', async () => {
  const start = Date.now();
  const attempts: number[] = [];
  // The error is caught right here, because the promise rejects while the timers run, before
  // anything awaits it.
  const result = retryAsyncFunction(async () => {
    attempts.push(Date.now() - start);
    throw new Error('no answer');
  }).catch((error: Error) => error.message);
  await jest.runAllTimersAsync();
  // The waits are 0, 500, 1000 and 1500.
  expect(attempts).toEqual([0, 500, 1500, 3000]);
  expect(await result).toBe('maximum retries exceeded');
});

it('gives the result of the attempt that succeeds', async () => {
  let failures = 2;
  const result = retryAsyncFunction(async () => {
    if (failures-- > 0) throw new Error('no answer');
    return 'reading';
  });
  await jest.runAllTimersAsync();
  expect(await result).toBe('reading');
});
