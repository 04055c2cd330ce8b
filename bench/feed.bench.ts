/*
 * Measures a feed of 2,000 posts in the browser and prints the results: the work behind a press on
 * a heart, cards drawn again, blank frames while scrolling, and memory. Presses and the first
 * weighing come before the back end is slowed down, and the delay is lifted before the feed is
 * scrolled to its end. The figures have no limits to fail against.
 */
import { expect, signIn, test, visible } from '../e2e/app';
import {
  countBlankFrames,
  countRowsDrawn,
  measureWork,
  PIXELS_A_FRAME,
  watchDraws,
  weigh,
} from './meter';

const CARD = '[role=article]';
/** What a card is full of. */
const CONTENTS = '[dir=auto], img, svg, iframe';
const PRESSES = 8;
const FRAMES = 2000;
const POSTS = 2000;
const PAGE_SIZE = 20;

test('a feed of 2,000 posts', async ({ page, world }) => {
  await watchDraws(page);
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await visible(page, 'FEED').click();
  const hearts = page.locator(`${CARD} [aria-pressed]`).filter({ visible: true });
  await expect(hearts.nth(1)).toBeVisible();
  await page.waitForTimeout(3000);

  const heart = hearts.first();
  const readings: number[] = [];
  const cards: number[] = [];
  for (let round = 0; round < PRESSES; round += 1) {
    await heart.hover();
    cards.push(await countRowsDrawn(page, CARD, () => heart.click()));
    const isLiked = (await heart.getAttribute('aria-pressed')) === 'true';
    // Each round presses twice, once to count cards and once for the time. The mark ties the
    // selector to this heart, and its state must be the opposite of the one just read.
    await heart.evaluate((element) => element.setAttribute('data-heart', ''));
    const shown = `[data-heart][aria-pressed=${!isLiked}]`;
    readings.push(await measureWork(page, 'click', () => heart.click(), shown));
  }
  // Of eight sorted readings this takes index 4, the fifth.
  const work = readings.toSorted((one, other) => one - other)[PRESSES >> 1] ?? Number.NaN;
  console.log(`  A heart: ${work.toFixed(1)} ms; cards drawn again: ${Math.max(...cards)}`);

  const atFirst = await weigh(page);
  // A back end isn't next door.
  await world.disturb({
    method: 'GET',
    path: 'v2/activity-feeds/feeds',
    delay: 300,
    times: 'always',
  });
  const blank = await countBlankFrames(page, CARD, FRAMES, CONTENTS);
  const way = await page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('*')].map(({ scrollTop }) => scrollTop)),
  );
  // Frames that the distance scrolled doesn't account for: a way worth 1,900 frames leaves 100
  // that waited.
  const waited = Math.max(FRAMES - Math.round(way / PIXELS_A_FRAME), 0);
  console.log(
    `  … blank frames while scrolling: ${blank} of ${FRAMES}; frames that waited for a page: ${waited}`,
  );
  await world.clearFaults();

  const pages = async () => {
    await page.mouse.wheel(0, 1e6);
    return (await world.calls('GET', 'v2/activity-feeds/feeds')).length;
  };
  await page.mouse.move(200, 500);
  const atEnd = { timeout: 200_000, intervals: [10] };
  // 2,000 posts by 20 are 100 pages, so this waits for request 101.
  await expect.poll(pages, atEnd).toBeGreaterThan(POSTS / PAGE_SIZE);
  const atLast = await weigh(page);
  console.log(
    `  2,000 posts, all seen: ${atLast.megabytes.toFixed()} MB after ${atFirst.megabytes.toFixed()} MB; elements on the page: ${atLast.elements} after ${atFirst.elements}`,
  );
});
