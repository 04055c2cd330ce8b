// `npm run gallery`: takes pictures of every component in every state, and shows what has changed
// since the last ones. Nothing fails on a difference; it is there to be looked at. Names of areas on
// the command line take only those.
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import pixelmatch from 'pixelmatch';
import { PNG } from 'pngjs';
import { ensureBrowser, environment, root, run, say } from './setup.mjs';

const flavour = process.env.EXPO_PUBLIC_FLAVOUR ?? 'drovbot';
const build = join(root, 'dist/gallery');
const folder = join(root, '.work/gallery', flavour);
const [now, before, changes] = ['now', 'before', 'changes'].map((name) => join(folder, name));

const FIRST_BRAND = 'DV';
const OTHER_BRANDS = ['QVR', 'FRC', 'VMX', 'TRK'];
const AT_ONCE = 4;
const WIDTHS = [360, 400, 1024];
/**
 * An area gets seven pictures: the first brand at three widths, and the four other brands at 400
 * only.
 */
const views = [
  ...WIDTHS.map((width) => ({ brand: FIRST_BRAND, width })),
  ...OTHER_BRANDS.map((brand) => ({ brand, width: 400 })),
];

say('Building the gallery');
const env = { ...environment, EXPO_PUBLIC_STORY_BOOK: 'true' };
const built = await run('expo', ['export', '-p', 'web', '--output-dir', build], { env });
// Ends here when the build failed, before any earlier picture is moved or removed.
if (built !== 0) process.exit(built);

const browser = await chromium.launch({ executablePath: await ensureBrowser() });

/** Opens an area at a standing clock, in a window as high as all of it. */
async function open({ area, brand, width }) {
  const page = await browser.newPage({ viewport: { width, height: 800 } });
  page.on('pageerror', (error) => console.error(`  ${area ?? 'Gallery'}: ${error.message}`));
  // Requests are answered from the build folder, so no server runs and the host name in the
  // address below needs no lookup. A path with a file ending gives that file; any other, such as
  // "/", gives index.html.
  await page.route('**/*', (route) => {
    const file = join(build, decodeURIComponent(new URL(route.request().url()).pathname));
    return route.fulfill({ path: /\.\w+$/.test(file) ? file : join(build, 'index.html') });
  });
  // Has to come before the page loads, so that the app's own scripts start with this date and not
  // with today's.
  await page.clock.install({ time: new Date('2026-03-02T09:30:00') });
  const query = new URLSearchParams({ brand, ...(area && { area }) });
  await page.goto(`http://gallery.test/?${query}`);
  await page.getByTestId('gallery').waitFor();
  // Timers get a second to fire, then the requests they may have started come to rest, then what
  // those brought gets a second of its own.
  await page.clock.runFor(1000);
  await page.waitForLoadState('networkidle');
  await page.clock.runFor(1000);
  // Measured only once the content has settled. Content 2300 high makes the window 2300, and
  // content 500 high leaves it at 800; the new size may set off timers again, hence one more
  // second.
  const height = await page.getByTestId('gallery').evaluate((element) => element.scrollHeight);
  await page.setViewportSize({ width, height: Math.max(height, 800) });
  await page.clock.runFor(1000);
  return page;
}

say('Taking pictures');
// Marks of an earlier run must go, or a picture that is the same again would keep its old
// difference. The folder of current pictures stays, because this run compares with it.
rmSync(changes, { recursive: true, force: true });
mkdirSync(changes, { recursive: true });
mkdirSync(now, { recursive: true });

/**
 * Opened without an area, the gallery itself names the areas there are, so a new one needs no
 * entry here.
 */
const start = await open({ brand: FIRST_BRAND, width: 400 });
const areas = await start.getByTestId('galleryArea').allTextContents();
await start.close();
const wanted = process.argv.slice(2);
const chosen = areas.filter((area) => wanted.length === 0 || wanted.includes(area));
const all = chosen.flatMap((area) => views.map((view) => ({ area, ...view })));

mkdirSync(before, { recursive: true });
const take = async (view) => {
  const name = `${view.area}-${view.brand}-${view.width}.png`;
  const page = await open(view);
  // Moved only after the page has opened: a page that fails to open leaves the last picture where
  // it was. Areas that aren't chosen keep both of theirs.
  if (existsSync(join(now, name))) renameSync(join(now, name), join(before, name));
  const content = page.getByTestId('galleryContent');
  await content.screenshot({ path: join(now, name), animations: 'disabled' });
  await page.close();
  return { name, ...compare(name) };
};
const results = [];
// Takes four views off the front at a time and waits for all four before the next: 21 views make
// five full rounds and one of a single view.
while (all.length > 0) results.push(...(await Promise.all(all.splice(0, AT_ONCE).map(take))));
await browser.close();

/** Says what has changed in a picture, and marks it in one of its own. */
function compare(name) {
  if (!existsSync(join(before, name))) return { state: 'new' };
  const [last, current] = [before, now].map((place) =>
    PNG.sync.read(readFileSync(join(place, name))),
  );
  // pixelmatch wants pictures of equal size, so both are copied to the top left of a sheet as
  // large as the larger. Heights of 900 and 1000 give two sheets of 1000, and the extra strip
  // counts as a difference where it isn't empty.
  const [width, height] = ['width', 'height'].map((side) => Math.max(last[side], current[side]));
  const [a, b] = [last, current].map((picture) => {
    const sheet = new PNG({ width, height });
    PNG.bitblt(picture, sheet, 0, 0, picture.width, picture.height, 0, 0);
    return sheet;
  });
  const marked = new PNG({ width, height });
  const pixels = pixelmatch(a.data, b.data, marked.data, width, height, { threshold: 0.1 });
  if (pixels === 0) return { state: 'same' };
  writeFileSync(join(changes, name), PNG.sync.write(marked));
  return { state: 'changed', pixels };
}

const changed = results.filter(({ state }) => state !== 'same');
const picture = (place, name) =>
  existsSync(join(folder, place, name))
    ? `<td><img src="${place}/${name}" alt=""></td>`
    : '<td></td>';
/**
 * New and changed pictures come first; within each group the order of taking stays, as the sort is
 * stable.
 */
const rows = results
  .toSorted((a, b) => Number(a.state === 'same') - Number(b.state === 'same'))
  .map(
    ({ name, state }) =>
      `<tr><th colspan="3">${name}: ${state}</th></tr><tr>${
        state === 'same'
          ? picture('now', name)
          : ['before', 'now', 'changes'].map((place) => picture(place, name)).join('')
      }</tr>`,
  );
writeFileSync(
  join(folder, 'index.html'),
  `<!doctype html><meta charset="utf-8"><title>Gallery</title>
<style>body{font:14px sans-serif}th{text-align:left;padding-top:24px}td{vertical-align:top}img{max-width:32vw;border:1px solid #ccc}</style>
<table><tr><td>Before</td><td>Now</td><td>Difference</td></tr>${rows.join('\n')}</table>`,
);

for (const { name, state, pixels } of changed) {
  console.log(`  ${state.padEnd(8)} ${name}${pixels ? `  (${pixels} pixels)` : ''}`);
}
console.log(`\n${changed.length} of ${results.length} pictures are new or changed.`);
console.log(`Look at them: ${join(folder, 'index.html')}`);
