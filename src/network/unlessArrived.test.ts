/*
 * Feeds `unlessArrived` a request that always fails and a scripted row of looks, on fake timers.
 * Each case gives the status of the failure, what the looks bring one after the other, and how the
 * whole thing ends.
 */
import { runSaga } from 'redux-saga';
import { ResponseError } from './responseError';
import { unlessArrived } from './unlessArrived';

beforeEach(() => jest.useFakeTimers());

it.each([
  ['is found at once', 500, ['there'], 'there'],
  ['isn’t there', 500, [undefined, 'there'], 'failed'],
  ['is done after its request was given up', 504, [undefined, false, undefined, 'there'], 'there'],
  ['is never done', 504, [], 'failed'],
  ['is found though a look has failed', 504, [new Error('Offline'), 'there'], 'there'],
  ['is refused', 422, ['there'], 'failed'],
])('a change whose answer got lost %s', async (_, status, looks, end) => {
  const failure = new ResponseError('failed', status);
  const remaining = [...looks];
  const task = runSaga(
    {},
    unlessArrived<unknown>,
    () => Promise.reject(failure),
    async () => {
      const found = remaining.shift();
      if (found instanceof Error) throw found;
      return found;
    },
  );
  const outcome = task.toPromise().catch((error) => error.message);
  // The pauses of 0, 2, 4 and 8 seconds add up to 14, so 20 seconds cover the last look.
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await outcome).toBe(end);
});
