import type { Browser, Page } from '@playwright/test';
import { signIn, test } from '../e2e/app';

const appPort = Number(process.env.APP_PORT ?? 8081);
const barePort = appPort + 1;
const ROUNDS = 9;

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? 0;

/** From opening the page until the text stands there, and the bytes of script that it took. */
async function open(page: Page, address: string, text: string) {
  const started = performance.now();
  await page.goto(address, { waitUntil: 'commit' });
  await page.getByText(text).first().waitFor();
  const time = performance.now() - started;
  const script = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.endsWith('.js'))
      .reduce((sum, entry) => sum + Reflect.get(entry, 'decodedBodySize'), 0),
  );
  return { time, script };
}

/** A browser that has never seen the page. */
async function openAfresh(browser: Browser, address: string) {
  const context = await browser.newContext();
  const reading = await open(await context.newPage(), address, 'Log In');
  await context.close();
  return reading;
}

test('starts', async ({ browser, page, worldName }) => {
  const baseURL = `http://${worldName}.localhost:${appPort}`;
  const app: { time: number; script: number }[] = [];
  const bare: typeof app = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    bare.push(await openAfresh(browser, `http://localhost:${barePort}`));
    app.push(await openAfresh(browser, baseURL));
  }
  for (const [key, title, unit] of [
    ['time', 'From opening the page to the login screen', 'ms'],
    ['script', 'Script loaded by then', 'KB'],
  ] as const) {
    const [value, least] = [app, bare].map(
      (readings) => median(readings.map((one) => one[key])) / (key === 'script' ? 1024 : 1),
    );
    const ratio = ((value ?? 0) / (least ?? 1)).toFixed(1);
    console.log(`  ${title}: ${value?.toFixed()} ${unit}, ${ratio} × ${least?.toFixed()} ${unit}`);
  }

  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  await page.getByText('My Routines').first().waitFor();
  const launches: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    launches.push((await open(page, baseURL, 'My Routines')).time);
  }
  const least = median(bare.map(({ time }) => time));
  const time = median(launches);
  console.log(
    `  From the launch with stored tokens to the home: ${time.toFixed()} ms, ${(time / least).toFixed(1)} × the bare app's start`,
  );
});
