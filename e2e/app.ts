import { randomUUID } from 'node:crypto';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { createWorldClient, overHttp, type WorldClient } from '../backend/testing/client.ts';

const APP_PORT = process.env.APP_PORT ?? '8081';
const BACKEND_PORT = process.env.BACKEND_PORT ?? '4000';

/** The person whose name stands on the login page, and which tab of theirs to open. */
async function signIn(page: Page, person: string, tab?: string) {
  await page.getByTestId('Auth_LoginButton').click();
  await page
    .frameLocator('iframe')
    .getByRole('button', { name: new RegExp(`^${person}`) })
    .click();
  if (tab) await openTab(page, tab);
}

/** What shows on top: screens below the top of a stack stay mounted. */
const visible = (page: Page, testId: string) =>
  page.getByTestId(testId).filter({ visible: true }).first();

/** Until it has opened, the tab before it shows, where much has the same name. */
async function openTab(page: Page, testId: string) {
  const tab = visible(page, testId);
  await tab.click();
  await expect(tab).toHaveAttribute('aria-selected', 'true');
}

/** Presses them as a busy phone hands it on: all at once, with nothing drawn in between. */
async function pressAtOnce(...buttons: Locator[]) {
  for (const button of buttons) await button.click({ trial: true });
  const elements = await Promise.all(buttons.map((button) => button.elementHandle()));
  await elements[0]?.evaluate((_, all) => {
    for (const element of all) if (element instanceof HTMLElement) element.click();
  }, elements);
}

/**
 * Presses until that shows what it leads to: a press right after another one counts as a part of it.
 * What comes late is waited for, and not pressed away.
 */
const pressUntil = (button: Locator, next: Locator) =>
  expect(async () => {
    if (!(await next.isVisible())) await button.click({ timeout: 2000 });
    await expect(next).toBeVisible({ timeout: 2000 });
  }).toPass();

/**
 * A walk presses faster than a finger, and means each press: for the page there is a second between them, so
 * that none counts as the rest of a double tap.
 */
function pressDeliberately() {
  const { get } = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp') ?? {};
  let later = 0;
  const note = ({ detail }: MouseEvent) => {
    if (detail === 1) later += 1000;
  };
  addEventListener('mousedown', note, { capture: true });
  Object.defineProperty(Event.prototype, 'timeStamp', {
    get() {
      return get?.call(this) + later;
    },
  });
}

/** Each test has a back end's world of its own, and a browser storage of its own with it. */
export const test = base.extend<{ world: WorldClient; worldName: string }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names from the pattern.
  worldName: async ({}, use) => use(`t${randomUUID().slice(0, 8)}`),
  world: async ({ worldName }, use) => use(createWorldClient(overHttp(BACKEND_PORT, worldName))),
  context: async ({ context, hasTouch }, use) => {
    if (!hasTouch) await context.addInitScript(pressDeliberately);
    await use(context);
  },
  baseURL: async ({ worldName }, use) => use(`http://${worldName}.localhost:${APP_PORT}`),
});

export { expect, openTab, pressAtOnce, pressUntil, signIn, visible };
