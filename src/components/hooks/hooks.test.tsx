/*
 * Runs four hooks through `renderHook` and checks what they return or call across rerenders,
 * waiting and unmounting. The icon tests share one spy on the global `fetch`, and each sets its
 * own answer or clears the call count as needed. Icons that have loaded stay in a map of the
 * `useIconLoaded` module from test to test, so each case that downloads uses an address of its
 * own.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useCallOnce } from './useCallOnce';
import { useIconLoaded } from './useIconLoaded';
import { useIsInitialLoaded } from './useIsInitialLoaded';
import { useThrottledChange } from './useThrottledChange';

it('tells the first load from later ones', async () => {
  const follow = async (flags: boolean[]) => {
    const { result, rerender } = await renderHook(useIsInitialLoaded, {
      initialProps: flags[0] ?? false,
    });
    const seen = [result.current];
    for (const flag of flags.slice(1)) {
      await rerender(flag);
      seen.push(result.current);
    }
    return seen;
  };
  // The end of the first load sets `hasLoaded`, so the second load no longer brings back false.
  expect(await follow([true, false, true])).toEqual([false, true, true]);
  // Starting idle gives true without counting as a load: the first real one still turns it to
  // false, and only its end makes true last.
  expect(await follow([false, true, false, true])).toEqual([true, false, true, true]);
});

it('calls only the first function, once', async () => {
  const callbacks = [jest.fn(), jest.fn()] as const;
  const { rerender } = await renderHook(useCallOnce, { initialProps: callbacks[0] });
  await rerender(callbacks[1]);
  expect(callbacks.map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
});

describe('an icon', () => {
  const SVG = '<?xml version="1.0"?><svg viewBox="0 0 1 1"><path d="M0 0"/></svg>';
  // Makes a new `Response` for each call, since a body can be read only once.
  const answer =
    (text: string, status = 200) =>
    async () =>
      new Response(text, { status });
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  afterAll(() => fetchSpy.mockRestore());

  // The 404 carries a valid SVG, so only the check of `response.ok` can turn it down; the page
  // arrives well but its root isn't `svg`.
  it.each([
    ['an icon', answer(SVG), SVG],
    ['a page', answer('<html></html>'), ''],
    ['an error', answer(SVG, 404), ''],
    ['nothing', () => Promise.reject(new Error('offline')), ''],
  ])('behind an address that gives %s', async (name, respond, xml) => {
    fetchSpy.mockImplementation(respond);
    const address = `https://icons.example/${name}`;
    const { result } = await renderHook(useIconLoaded, { initialProps: address });
    await waitFor(() => expect(result.current.imageLoaded).toBe(true));
    expect(result.current).toEqual({ xml, imageLoaded: true, imageLoadedFailed: !xml });
  });

  it('is fetched once for all who show it, also those who come later, and again after a failure', async () => {
    fetchSpy.mockClear();
    const address = 'https://icons.example/once';
    const show = () => renderHook(useIconLoaded, { initialProps: address });

    fetchSpy.mockImplementation(answer('', 503));
    const failed = await show();
    await waitFor(() => expect(failed.result.current.imageLoadedFailed).toBe(true));

    fetchSpy.mockImplementation(answer(SVG));
    const [first, second] = [await show(), await show()];
    // One reader leaving must not end the download for the other: `follow` aborts only when its
    // count reaches zero.
    await first.unmount();
    await waitFor(() => expect(second.result.current.xml).toBe(SVG));
    // No waiting here: a latecomer finds the icon in the map.
    expect((await show()).result.current.xml).toBe(SVG);
    // One request failed and wasn't kept; the second served all three later readers.
    expect(fetchSpy).toHaveBeenCalledTimes(2);
  });

  it('is no longer loaded when nobody shows it any more', async () => {
    // Never settles, so the download is still under way when its only reader goes.
    fetchSpy.mockImplementation(() => new Promise(() => {}));
    const { unmount } = await renderHook(useIconLoaded, {
      initialProps: 'https://icons.example/left',
    });
    await unmount();
    expect(fetchSpy.mock.lastCall?.[1]?.signal?.aborted).toBe(true);
  });

  it('given as text needs no request', async () => {
    fetchSpy.mockClear();
    const { result } = await renderHook(useIconLoaded, { initialProps: SVG });
    expect(result.current.xml).toBe(SVG);
    expect(fetchSpy).not.toHaveBeenCalled();
  });
});

it('loses neither a field’s last word nor the press that took its focus', async () => {
  jest.useFakeTimers();
  const sent: string[] = [];
  const { result, unmount } = await renderHook(() =>
    useThrottledChange((answer: string) => void sent.push(answer), 200),
  );
  // The first goes out at once; of the two that follow within 200 ms, the last replaces the other.
  for (const answer of ['blur', 'double tap', 'not available']) result.current(answer);
  expect(sent).toEqual(['blur']);
  await act(() => jest.advanceTimersByTime(200));
  expect(sent).toEqual(['blur', 'not available']);

  for (const answer of ['typed', 'corrected']) result.current(answer);
  // No time passes after "corrected", so only the flush on unmounting can send it.
  await unmount();
  expect(sent.slice(2)).toEqual(['typed', 'corrected']);
  jest.useRealTimers();
});
