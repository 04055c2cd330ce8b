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
          const entries = change.objectStore('entries');
          entries.put(text, key);
          // Without marks it counts as written before there were any, and nothing of it is left out.
          entries.delete(IDBKeyRange.bound(`marks/${key}/`, `marks/${key}/\uffff`));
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

/** What the app has stored of a slice, put together from its pieces, as one text. */
export const readSlice = (page: Page, name: string) =>
  page.evaluate(async (slice) => {
    const opening = indexedDB.open('app-state');
    await new Promise((resolve) => {
      opening.onsuccess = resolve;
    });
    const entries = opening.result.transaction('entries').objectStore('entries');
    const [keys, values] = [entries.getAllKeys(), entries.getAll()];
    await new Promise((resolve) => {
      values.onsuccess = resolve;
    });
    opening.result.close();
    const texts = new Map(keys.result.map((key, index) => [key, values.result[index]]));
    const read = (piece: string): unknown => {
      const text: string = texts.get(piece);
      if (text.startsWith('=')) return JSON.parse(text.slice(1));
      const buckets = Array.from({ length: Number(text.slice(1)) }, (_, index) => {
        const bucket = `${piece}/${index}`;
        const written: [key: string, value?: unknown][] = JSON.parse(texts.get(bucket));
        return written.map(([key, ...value]) => [
          key,
          value.length > 0 ? value[0] : read(`${bucket}/${encodeURIComponent(key)}`),
        ]);
      });
      const all = buckets.flat();
      return text.startsWith('[') ? all.map((entry) => entry[1]) : Object.fromEntries(all);
    };
    return JSON.stringify(read(`persist:${slice}`));
  }, name);

/** From an event until what it asks for can be seen, in milliseconds of the page's own work. */
export async function measureWork(
  page: Page,
  event: 'click' | 'input' | 'wheel',
  act: () => Promise<unknown>,
  selector: string,
): Promise<number> {
  await page.evaluate(
    ([type, wanted]) => {
      let isAsked = false;
      const ask = () => {
        isAsked = true;
        performance.mark('asked');
      };
      addEventListener(type, ask, { capture: true, once: true });
      const isThere = () =>
        [...document.querySelectorAll(wanted)].some((element) => element.checkVisibility());
      const shown = new Promise<void>((resolve) => {
        const observer = new MutationObserver(() => {
          if (!isAsked || !isThere()) return;
          observer.disconnect();
          // Where everything goes is a part of the work.
          document.body.getBoundingClientRect();
          performance.mark('shown');
          resolve();
        });
        observer.observe(document.body, { subtree: true, childList: true, attributes: true });
      });
      Object.assign(window, { shown });
    },
    [event, selector] as const,
  );
  // A trace has the thread's own clock: it stands still while other programs have the processor.
  const browser = await page.context().browser()?.newBrowserCDPSession();
  if (!browser) throw new Error('Only a browser of its own can be traced');
  const clock = new Map<string, number>();
  browser.on('Tracing.dataCollected', ({ value }) => {
    for (const { name = '', tts } of value) clock.set(name, Number(tts));
  });
  await browser.send('Tracing.start', {
    traceConfig: { includedCategories: ['blink.user_timing'], excludedCategories: ['*'] },
  });
  await act();
  await page.evaluate(() => Reflect.get(window, 'shown'));
  const traced = new Promise((resolve) => browser.once('Tracing.tracingComplete', resolve));
  await browser.send('Tracing.end');
  await traced;
  await browser.detach();
  return ((clock.get('shown') ?? Number.NaN) - (clock.get('asked') ?? Number.NaN)) / 1000;
}

/** What the page holds, once nothing is left lying about. */
export async function weigh(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return { megabytes: usedSize / 1e6, elements: await page.locator('*').count() };
}

type TFiber = {
  tag: number;
  flags: number;
  stateNode: unknown;
  alternate: TFiber | null;
  child: TFiber | null;
  sibling: TFiber | null;
};

/** React tells its developer tools what it draws. This listens in their place, from the next page on. */
export const watchDraws = (page: Page) =>
  page.addInitScript(() => {
    const HOST = 5;
    const COMPONENTS = [0, 1, 11, 14, 15];
    const DRAWN = 1;
    const drawn = new Set<Element>();
    const elementOf = (fiber: TFiber | null): Element | undefined => {
      if (fiber?.tag !== HOST) return fiber ? elementOf(fiber.child) : undefined;
      return fiber.stateNode instanceof Element ? fiber.stateNode : undefined;
    };
    const visit = (fiber: TFiber) => {
      const isDrawn = !fiber.alternate || fiber.flags & DRAWN;
      const element = isDrawn && COMPONENTS.includes(fiber.tag) && elementOf(fiber);
      if (element) drawn.add(element);
      if (fiber.child === fiber.alternate?.child) return;
      for (let child = fiber.child; child; child = child.sibling) visit(child);
    };
    const watch = { isOn: false, drawn };
    Object.assign(window, {
      watch,
      __REACT_DEVTOOLS_GLOBAL_HOOK__: {
        supportsFiber: true,
        inject: () => 1,
        onCommitFiberRoot: (_id: number, root: { current: TFiber }) => {
          if (watch.isOn) visit(root.current);
        },
        onCommitFiberUnmount: () => {},
      },
    });
  });

/** In how many rows something was drawn meanwhile. Each row holds one element of this selector. */
export async function countRowsDrawn(page: Page, row: string, act: () => Promise<unknown>) {
  await page.evaluate(() => {
    // A row that loses the focus to another shows that, too.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  });
  await page.waitForTimeout(300);
  await page.evaluate(() => {
    const watch = Reflect.get(window, 'watch');
    watch.isOn = true;
    watch.drawn.clear();
  });
  await act();
  await page.waitForTimeout(500);
  return page.evaluate((selector) => {
    const watch: { isOn: boolean; drawn: Set<Element> } = Reflect.get(window, 'watch');
    watch.isOn = false;
    const rows = new Set<Element>();
    for (const element of watch.drawn) {
      const within = element.closest(selector);
      const around = element.querySelectorAll(selector);
      if (within) rows.add(within);
      else if (around.length === 1 && around[0]) rows.add(around[0]);
    }
    return rows.size;
  }, row);
}

export const PIXELS_A_FRAME = 50;

/**
 * Scrolls on quickly through the list that this row is in, and counts the frames with a hole in them.
 * Rows may be full of other things than texts.
 */
export const countBlankFrames = (
  page: Page,
  row: string,
  frames: number,
  contents = '[dir=auto]',
) =>
  page.evaluate(
    async ([selector, count, filling, step]) => {
      /** Texts of a full list are never so far apart. */
      const HOLE = 150;
      const isScrolled = (element: Element) =>
        element.scrollHeight > element.clientHeight + 1 &&
        /auto|scroll/.test(getComputedStyle(element).overflowY);
      let list = document.querySelector(selector)?.parentElement;
      while (list && !isScrolled(list)) list = list.parentElement;
      if (!list) throw new Error('There is no list that scrolls');
      let blank = 0;
      for (let frame = 0; frame < count; frame += 1) {
        await new Promise(requestAnimationFrame);
        list.scrollTop += step;
        // What is there now is what this frame shows: the list hears of the scroll in the next one.
        const { top, bottom } = list.getBoundingClientRect();
        const texts = [...list.querySelectorAll(filling)]
          .map((element) => element.getBoundingClientRect())
          .filter((rect) => rect.bottom > top && rect.top < bottom)
          .sort((one, other) => one.top - other.top);
        const starts = [...texts.map((rect) => rect.top), bottom];
        const ends = [top, ...texts.map((rect) => rect.bottom)];
        if (starts.some((start, index) => start - (ends[index] ?? start) > HOLE)) blank += 1;
      }
      return blank;
    },
    [row, frames, contents, PIXELS_A_FRAME] as const,
  );
