/*
 * Drives the app with raw touch events, plain taps and a mouse press, and checks that a gesture
 * has no more effects than it should. A test signs in, brings up a screen and aims either at a
 * fixed point or at the middle of a located button; both ways end in tapTwice. The outcome is read
 * from the screen and, in two tests, from the requests that the world fixture reports.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, signIn, test, visible } from './app';

test.use({ hasTouch: true });

const PRESSABLE = '[role=button], [role=radio]';

/**
 * A hurried finger taps twice at one place: the second time, what the first tap has opened lies under it.
 * However long that took, for the finger it was a fifth of a second.
 */
async function tapTwice(page: Page, x: number, y: number) {
  // Playwright's own taps take no timestamp, so the events go through a DevTools session, which
  // only Chromium offers.
  const finger = await page.context().newCDPSession(page);
  const tap = async (timestamp: number) => {
    const touchPoints = [{ x, y }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  const place = { x, y, pressable: PRESSABLE };
  // Kept as a handle, so that the later comparison is between nodes of the page. It has to be
  // taken before the first tap, which may replace what lies here.
  const first = await page.evaluateHandle(
    ({ x, y, pressable }) => document.elementFromPoint(x, y)?.closest(pressable),
    place,
  );
  // The protocol counts in seconds, Date.now() in milliseconds.
  const start = Date.now() / 1000;
  await tap(start);
  await page.waitForFunction(
    ({ x, y, pressable, first }) => {
      const next = document.elementFromPoint(x, y)?.closest(pressable);
      // If the first tap brings nothing else that can be pressed to this point, the wait times out
      // and the test fails.
      return next && next !== first;
    },
    { ...place, first },
  );
  // Whoever is in a hurry goes on for longer than a double tap takes.
  for (const later of [0.2, 0.4, 0.6]) await tap(start + later);
}

async function tapTwiceOn(page: Page, target: Locator) {
  // A trial tap waits until the target is visible, still and scrolled into view, but doesn't touch
  // it. Measured earlier, the box could be out of date by the first tap.
  await target.tap({ trial: true });
  const { x, y, width, height } = (await target.boundingBox()) ?? {
    x: 0,
    y: 0,
    width: 0,
    height: 0,
  };
  await tapTwice(page, x + width / 2, y + height / 2);
}

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true });
const text = (page: Page, words: string) => page.getByText(words).filter({ visible: true }).first();

test('a double tap on a restaurant doesn’t take its shift', async ({ page, world }) => {
  // At this height "Yes" lies where this restaurant was.
  await page.setViewportSize({ width: 400, height: 720 });
  await page.goto('/');
  await signIn(page, 'Ben Okafor');
  await visible(page, 'StoreListItemNative_1102').waitFor();
  await tapTwice(page, 200, 395);
  await page.getByText('Restaurant Selection').filter({ visible: true }).tap();
  await visible(page, 'StoreListItemNative_1101').tap();
  await expect(text(page, 'Mia Hartley is already leading')).toBeVisible();
  expect(await world.calls('POST', 'stores/*/shift-assignments')).toEqual([]);
});

test('a double tap on a routine answers nothing; quick taps on its answers all count', async ({
  page,
  world,
}) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'CHECKLISTS');
  await button(page, /^Weekly deep clean/).waitFor();
  const answers = page.getByRole('radio', { checked: true });
  await tapTwice(page, 75, 600);
  await expect(answers).toHaveCount(0);

  await page.touchscreen.tap(75, 306);
  await page.touchscreen.tap(75, 455);
  await page.touchscreen.tap(200, 604);
  await expect(answers).toHaveText(['Yes', 'Yes', 'No']);
  // The answers are saved by separate calls that may lag behind the screen, hence the polling;
  // sorting makes their order irrelevant.
  await expect
    .poll(async () => {
      const answers = (await world.calls('PUT')).flatMap(({ body }) => body);
      return answers.map((answer) => Object(answer).value).toSorted();
    })
    .toEqual(['no', 'yes', 'yes']);
});

test('a double tap opens the composer, and sends a comment, and does no more', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley', 'FEED');
  await button(page, 'Create Tools').tap();
  await tapTwiceOn(page, page.getByRole('dialog').getByRole('button', { name: 'Post' }));
  await expect(button(page, 'Add photos')).toBeVisible();
  await button(page, /^Close/).tap();

  await text(page, 'ok').tap();
  await button(page, 'Add comment').tap();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('Hello');
  await tapTwiceOn(page, button(page, 'Save'));
  await expect(button(page, 'Save')).toHaveCount(0);
});

test('a press counts though the icon under the finger is drawn anew', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  const bell = visible(page, 'NotificationCenterIcon');
  await bell.hover();
  await page.mouse.down();
  // Appending a child that is already there moves it: the pressed node leaves the document and
  // returns before the button is released.
  await bell.locator('svg').evaluate((drawing) => drawing.parentElement?.append(drawing));
  await page.mouse.up();
  await expect(page.getByTestId('MarkAllAsRead')).toBeVisible();
});
