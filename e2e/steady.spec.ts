import type { Page } from '@playwright/test';
import { expect, signIn, test } from './app';

/** What the browser itself counts: how much of the window has moved, times how far. One late card is 0.09. */
const MOST = 0.03;
/** What was asked for first, and stands above the rest, is answered last, after so many milliseconds. */
const LONGEST = 2000;
const STEP = 150;

const calls = `http://*.localhost:${process.env.BACKEND_PORT ?? '4000'}/**`;

function noteShifts() {
  const shifts: number[] = [];
  new PerformanceObserver((list) => {
    // Also those after a press: what is pressed next is what moves.
    for (const entry of list.getEntries()) if ('value' in entry) shifts.push(Number(entry.value));
  }).observe({ type: 'layout-shift', buffered: true });
  Object.assign(window, { takeShifts: () => shifts.splice(0).reduce((sum, one) => sum + one, 0) });
}

/** Holds each answer back a little less than the one before it. */
async function answerInTurn(page: Page) {
  let turn = 0;
  let waiting = 0;
  let lastAnswer = 0;
  await page.route(calls, async (route) => {
    if (/ping|log-?in/i.test(route.request().url())) return route.continue();
    waiting += 1;
    const delay = Math.max(STEP, LONGEST - turn * STEP);
    turn += 1;
    await new Promise((resolve) => setTimeout(resolve, delay));
    // The page may have left meanwhile.
    await route.continue().catch(() => {});
    waiting -= 1;
    lastAnswer = Date.now();
  });
  return {
    begin() {
      turn = 0;
      lastAnswer = Date.now();
    },
    /** Nothing has come for a while, and nothing more is asked for. */
    areAllThere: () => waiting === 0 && Date.now() - lastAnswer > 1000,
  };
}

test.beforeEach(({ page }) => page.addInitScript(noteShifts));

for (const { person, first, tabs } of [
  { person: 'Mia Hartley', first: 'feed', tabs: ['CHECKLISTS', 'DASHBOARD', 'OPPORTUNITIES'] },
  { person: 'Dale Morrow', first: 'feed', tabs: ['DASHBOARD'] },
  {
    person: 'Rosa Delgado',
    first: 'dashboard',
    tabs: ['Harbour Street', 'FEED', 'VISITS', 'Calendar'],
  },
  { person: 'Jonas Beck', first: 'feed', tabs: [] },
]) {
  test(`nothing moves under the finger of ${person} while answers come`, async ({ page }) => {
    const answers = await answerInTurn(page);
    const movedOn = async (screen: string) => {
      await expect.poll(answers.areAllThere).toBe(true);
      const moved = await page.evaluate<number>('takeShifts()');
      expect.soft(moved, `what moved on ${screen}`).toBeLessThan(MOST);
    };
    await page.goto('/');
    await signIn(page, person);
    await page.getByTestId('MORE_MENU').waitFor();
    answers.begin();
    await movedOn(first);
    for (const tab of tabs) {
      answers.begin();
      await page
        .getByTestId(tab)
        .or(page.getByRole('button', { name: tab }))
        .first()
        .click();
      await movedOn(tab);
    }
  });
}
