import type { Browser, BrowserContext, Page } from '@playwright/test';
import { signIn, test } from '../e2e/app';

const appPort = Number(process.env.APP_PORT ?? 8081);
const bareApp = `http://localhost:${appPort + 1}`;
const ROUNDS = 9;

type TReading = { time: number; script: number };

/** Looks at every frame, in the page itself: asking from outside would cost more than a bare start. */
function watchFor(text: string) {
  const look = () => {
    const place = document.evaluate(`//*[text()="${text}"]`, document, null, 9).singleNodeValue;
    if (place instanceof Element && place.checkVisibility()) performance.mark('shown');
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** From opening the page until the text stands there, and the bytes of script that had come by then. */
async function open(page: Page, address: string): Promise<TReading> {
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
  return page.evaluate(() => {
    const time = performance.getEntriesByName('shown')[0]?.startTime ?? 0;
    const scripts = performance
      .getEntriesByType('resource')
      .filter((entry): entry is PerformanceResourceTiming => entry.name.endsWith('.js'))
      .filter(({ responseEnd }) => responseEnd <= time);
    return { time, script: scripts.reduce((sum, one) => sum + one.decodedBodySize, 0) };
  });
}

/** In a browser that has never seen the page. */
async function openAfresh(browser: Browser, address: string) {
  const context = await browser.newContext();
  await context.addInitScript(watchFor, 'Log In');
  const reading = await open(await context.newPage(), address);
  await context.close();
  return reading;
}

/**
 * The two take turns, and the best reading of each counts: what else the machine does only ever
 * makes them worse.
 */
async function compare(title: string, app: () => Promise<TReading>, bare: () => Promise<TReading>) {
  const readings: { app: TReading; bare: TReading }[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    readings.push({ bare: await bare(), app: await app() });
  }
  const best = (who: 'app' | 'bare', what: keyof TReading) =>
    Math.min(...readings.map((one) => one[who][what]));
  const say = (what: keyof TReading, name: string, unit: string, scale = 1) => {
    const [value, least] = [best('app', what) / scale, best('bare', what) / scale];
    const ratio = (value / least).toFixed(1);
    console.log(`  ${name}: ${value.toFixed()} ${unit}, ${ratio} × ${least.toFixed()} ${unit}`);
  };
  say('time', title, 'ms');
  say('script', '  script loaded by then', 'KB', 1024);
}

/** A page of a browser that has been here before. */
async function pageThatAwaits(context: BrowserContext, text: string) {
  const page = await context.newPage();
  await page.addInitScript(watchFor, text);
  return page;
}

const addressOf = (worldName: string) => `http://${worldName}.localhost:${appPort}`;

test('shows the login screen', async ({ browser, worldName }) => {
  await compare(
    'From opening the page to the login screen',
    () => openAfresh(browser, addressOf(worldName)),
    () => openAfresh(browser, bareApp),
  );
});

test('brings a signed-in user home', async ({ context, page, worldName }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await page.getByText('My Routines').first().waitFor();
  await page.close();
  const home = await pageThatAwaits(context, 'My Routines');
  const bare = await pageThatAwaits(context, 'Log In');
  await compare(
    'From the launch with stored tokens to the home',
    () => open(home, addressOf(worldName)),
    () => open(bare, bareApp),
  );
});
