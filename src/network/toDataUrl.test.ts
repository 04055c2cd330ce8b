/*
 * Checks that `toDataUrl` rejects once its time limit aborts the fetch.
 */
import { toDataUrl } from './toDataUrl';

it('gives up a picture that doesn’t come', async () => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')));
      }),
  );
  // Attached before the clock moves, or the rejection would come with nobody handling it.
  const outcome = expect(toDataUrl('https://velmora.example/tip.png')).rejects.toThrow('Aborted');
  await jest.advanceTimersByTimeAsync(15_000);
  await outcome;
});
