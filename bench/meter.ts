import type { Page } from '@playwright/test';

/** What the page's main thread was like for a while, in milliseconds. */
export type TReading = {
  /** The longest time without a new frame. */
  longestFrame: number;
  /** From the first to the last of the requests whose address matches. */
  requests: number;
};

/** Watches the frames of a page while something happens in it. */
export async function measure(page: Page, what: () => Promise<unknown>): Promise<TReading> {
  await page.evaluate(() => {
    const meter = { longest: 0, isOn: true };
    Object.assign(window, { meter });
    performance.clearResourceTimings();
    performance.setResourceTimingBufferSize(5000);
    let last = performance.now();
    const tick = (now: number) => {
      meter.longest = Math.max(meter.longest, now - last);
      last = now;
      if (meter.isOn) requestAnimationFrame(tick);
    };
    requestAnimationFrame(tick);
  });
  await what();
  return page.evaluate(() => {
    const { meter } = window as unknown as { meter: { longest: number; isOn: boolean } };
    meter.isOn = false;
    const sent = performance
      .getEntriesByType('resource')
      .filter((entry): entry is PerformanceResourceTiming =>
        /checklists\/\d+\/items/.test(entry.name),
      );
    const start = Math.min(...sent.map(({ startTime }) => startTime));
    const end = Math.max(...sent.map(({ responseEnd }) => responseEnd));
    return { longestFrame: meter.longest, requests: sent.length > 0 ? end - start : 0 };
  });
}

const round = (value: number) => (value < 10 ? value.toFixed(1) : Math.round(value));

/**
 * Says what the app needs, and how many times the least that would do. The best reading of each
 * counts: what else the machine does only ever makes them worse.
 */
export function report(
  title: string,
  readings: readonly TReading[],
  least: readonly TReading[],
  key: keyof TReading,
) {
  const [value, reference] = [readings, least].map((all) =>
    Math.min(...all.map((one) => one[key])),
  );
  if (!value || !reference) throw new Error(`Nothing was measured for "${title}"`);
  console.log(
    `  ${title}: ${round(value)} ms, ${(value / reference).toFixed(1)} × ${round(reference)} ms`,
  );
}

/** Puts a slice into the app's storage, as a run before this one would have left it. */
export const storeSlice = (page: Page, name: string, state: object) =>
  page.evaluate(
    ([key, text]) =>
      new Promise<void>((resolve, reject) => {
        const opening = indexedDB.open('app-state');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const change = opening.result.transaction('entries', 'readwrite');
          change.objectStore('entries').put(text, key);
          change.oncomplete = () => {
            opening.result.close();
            resolve();
          };
          change.onerror = () => reject(change.error);
        };
      }),
    [
      `persist:${name}`,
      `=${JSON.stringify({ ...state, _persist: { version: -1, rehydrated: true } })}`,
    ] as const,
  );
