/*
 * Measures how long a page takes from opening until a press on a button acts and its answer shows,
 * and how much script it has loaded by then. Each test builds starts for three pages in a fixed
 * rotation (bare, least, app), has them measured in one browser profile, and prints the app's best
 * values beside those of the other two. The rotation is the contract between takeTurns and report:
 * a reading is told apart only by its place in the list.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { signIn, test } from '../e2e/app';
import { servePages, type TStart, type TStartReading } from './plainBrowser';

/**
 * One above the app's own port, so 8082 by default. Number() has to come before the addition,
 * since a port from the environment is a string and "8081" + 1 would be "80811".
 */
const PORT = Number(process.env.APP_PORT ?? 8081) + 1;
const ROUNDS = 12;
/** From the third time on the browser has a page's compiled script. */
const WARM_UP = 3;

const pageOf = (host: string) => `http://${host}.localhost:${PORT}/`;

/** The least that the toolchain can show. */
const bareAt = (host: string): TStart => ({
  url: pageOf(host),
  button: '//*[text()="Log In"]',
});

/** The best of each counts: what else the machine does only ever makes them worse. */
function report(readings: readonly TStartReading[], what: string) {
  // Relies on one reading for each start, in the same order: with three pages in turn, readings 0,
  // 3, 6 and so on belong to the bare page, and 2, 5, 8 to the app.
  const best = (turn: number, key: keyof TStartReading) =>
    Math.min(...readings.filter((_, index) => index % 3 === turn).map((one) => one[key]));
  const say = (title: string, key: keyof TStartReading, unit: string, scale = 1) => {
    const [reference = 0, least = 0, value = 0] = [0, 1, 2].map((turn) => best(turn, key) / scale);
    // Says how many times the other page's value the app's is: 300 ms against 200 ms prints as
    // "1.5 × 200 ms".
    const ratio = (to: number) => (value / to).toFixed(1);
    console.log(
      `  ${title}: ${value.toFixed()} ${unit}, ${ratio(reference)} × ${reference.toFixed()} ${unit}, ` +
        `${ratio(least)} × ${least.toFixed()} ${unit} with a store and empty screens`,
    );
  };
  say(`From opening the page until ${what} acts`, 'pressed', 'ms');
  say('  until its answer can be seen', 'answered', 'ms');
  say('  script loaded by then', 'script', 'KB', 1024);
}

type TStartOf = (round: number) => TStart;

/** The bare app, one with a store and empty screens, and the app take turns. */
const takeTurns = (...pages: [bare: TStartOf, least: TStartOf, app: TStartOf]) =>
  Array.from({ length: ROUNDS }, (_, round) => pages.map((startOf) => startOf(round))).flat();

test.describe('from opening the page', () => {
  let profile: string;
  let pages: ReturnType<typeof servePages>;
  test.beforeEach(async () => {
    profile = await mkdtemp(join(tmpdir(), 'bench-'));
    pages = servePages(PORT);
  });
  test.afterEach(async () => {
    pages.close();
    await rm(profile, { recursive: true, force: true, maxRetries: 5 });
  });

  test('to the login', async ({ launchOptions: { executablePath = '' }, worldName }) => {
    // Each to a browser that has never seen it.
    const starts = takeTurns(
      (round) => bareAt(`bare${round}`),
      (round) => ({
        url: pageOf(`least${round}`),
        button: '//*[text()="Log In"]',
        answer: '//*[text()="Next"]',
      }),
      (round) => ({
        url: pageOf(`${worldName}-${round}`),
        button: '//*[@data-testid="Auth_LoginButton"]',
        answer: '//*[text()="Velmora SSO"]',
      }),
    );
    const readings = await pages.measure(starts, executablePath, profile);
    report(readings, 'a press on "Log In"');
  });

  test('to a signed-in user’s home', async ({ launchOptions, worldName }) => {
    const url = pageOf(worldName);
    const context = await chromium.launchPersistentContext(profile, launchOptions);
    const page = await context.newPage();
    await page.goto(url);
    await signIn(page, 'Mia Hartley');
    await page
      .getByRole('button', { name: / comments$/ })
      .first()
      .waitFor();
    // Has to be closed before measuring starts, since Chromium lets only one running browser use a
    // profile directory. The sign-in stays behind in the profile, under the same origin that is
    // measured below.
    await context.close();

    const home: TStart = {
      url,
      button: '//*[@data-testid="CHECKLISTS"]',
      answer: '//*[text()="Line temperature check"]',
    };
    const least: TStart = {
      url: pageOf('least-home'),
      button: '//*[@data-testid="Routines"]',
      answer: '(//*[text()="Two"])[2]',
    };
    const { executablePath = '' } = launchOptions;
    const bare = bareAt('bare-home');
    // Nine starts, three of each page, whose readings are dropped.
    const warmUp = Array(WARM_UP).fill([bare, least, home]).flat();
    await pages.measure(warmUp, executablePath, profile);
    const starts = takeTurns(
      () => bare,
      () => least,
      () => home,
    );
    const readings = await pages.measure(starts, executablePath, profile);
    report(readings, 'a press on the routines’ tab');
  });
});
