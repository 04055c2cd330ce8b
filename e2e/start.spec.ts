import { readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import type { Page } from '@playwright/test';
import { expect, signIn, test, visible } from './app';

/**
 * How many modules may run until the login screen stands there: some 650, a few more where the first answer comes
 * before it. New features add nothing to that.
 */
const LIMIT = 660;

const FEATURES = /^\/src\/(features|devices)\//;
/** The profile, which every start reads, keeps the shift that the user works in. */
const PART_OF_PROFILE = '/src/features/ShiftSelection/actions.ts';

/** The source files of the modules that have run. */
async function listModules(page: Page) {
  const scripts = await page.coverage.stopJSCoverage();
  return scripts.flatMap(({ url, source = '', functions }) => {
    const lineEnds = [...source.matchAll(/\n/g)].map(({ index }) => index);
    const map = new SourceMap(
      JSON.parse(readFileSync(`dist/web${new URL(url).pathname}.map`, 'utf8')),
    );
    return functions.flatMap(({ ranges: [range] }) => {
      if (!range?.count || !source.startsWith('__d(', range.startOffset - 4)) return [];
      // Of the places in a module the last one is its own: the first belongs to the bundler.
      const line = lineEnds.findIndex((end) => end > range.endOffset);
      const place = map.findEntry(line, range.endOffset - (lineEnds[line - 1] ?? -1));
      return 'originalSource' in place ? [place.originalSource] : [];
    });
  });
}

/** "/src/auth 21", "/node_modules/redux 1" … */
function count(modules: readonly string[]) {
  const folders = Map.groupBy(modules, (one) => /^\/\w+\/(@[^/]+\/)?[^/]+/.exec(one)?.[0] ?? one);
  return [...folders].map(([folder, files]) => `${folder} ${files.length}`).join(', ');
}

/** What is loaded ahead once the start is over isn't meant, however long the test takes. */
const loadNothingAhead = (page: Page) =>
  page.addInitScript(() => {
    const { setTimeout } = window;
    const neverLater = (act: () => void, time = 0) => (time < 1000 ? setTimeout(act, time) : 0);
    Object.assign(window, { setTimeout: neverLater });
  });

test('a start without a user does without the features', async ({ page }) => {
  await loadNothingAhead(page);
  await page.coverage.startJSCoverage();
  await page.goto('/');
  await expect(visible(page, 'Auth_LoginButton')).toBeVisible();
  const modules = await listModules(page);

  const ofFeatures = modules.filter((one) => FEATURES.test(one) && one !== PART_OF_PROFILE);
  expect(ofFeatures, 'Features join with the first user, in src/app/features.ts').toEqual([]);
  expect(modules.length, `So many have run: ${count(modules)}`).toBeLessThanOrEqual(LIMIT);
  expect(modules.length).toBeGreaterThan(100);
});

test('a home comes without what moves sheets and pages', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'Mia Hartley');
  const post = visible(page, 'PostContent_PostViewersButton');
  await expect(post).toBeVisible();
  await loadNothingAhead(page);
  await page.coverage.startJSCoverage();
  await page.reload();
  await expect(post).toBeVisible();
  const modules = await listModules(page);
  const moving =
    /^\/node_modules\/(@gorhom\/bottom-sheet|react-native-(gesture-handler|reanimated))/;
  expect(modules.filter((one) => moving.test(one))).toEqual([]);
});
