// `npm test`: every check of the project, from a fresh checkout. Names on the command line pick
// some of them: `npm test types unit`.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { checkPhones } from './phones.mjs';
import { checkProjects } from './projects.mjs';
import {
  buildWeb,
  ensureBrowser,
  environment,
  findFreePort,
  installPackages,
  requirePorts,
  root,
  run,
  say,
} from './setup.mjs';

// What a developer's own .env says about builds is not what is checked here.
environment.EXPO_NO_DOTENV = '1';

/**
 * The three report paths are shared: the steps below write to them, and the totals at the end read
 * them back.
 */
const results = join(root, 'test-results');
const unitReport = join(results, 'unit.json');
const browserReport = join(results, 'browser.json');
const phonesReport = join(results, 'phones.json');

/**
 * Each entry holds a title and a check that gives an exit code, with 0 for passed. The keys are
 * the names taken on the command line, and their order here is the order in which the steps run.
 */
const steps = {
  types: ['Types', () => run('tsc', ['--noEmit'])],
  lint: [
    'Lint, format and import circles',
    () => run('biome', ['check', '--error-on-warnings', '.']),
  ],
  unit: ['Unit tests', () => run('jest', ['--silent', '--json', `--outputFile=${unitReport}`])],
  browser: [
    'Web build and browser tests',
    async () => {
      const env = { ...environment, BROWSER_PATH: await ensureBrowser() };
      // A failed build gives a code other than 0, which `||` returns at once, so Playwright
      // doesn't run against a broken build. A 0 lets the browser tests decide the result.
      return (await buildWeb(env)) || run('playwright', ['test'], { env });
    },
  ],
  phones: ['Android and iOS: bundles, bytecode, and walks through the app', checkPhones],
  projects: ['Native projects, with the optional settings and without', checkProjects],
};

/**
 * Gives undefined for a report that is absent or isn't valid JSON, so a step that was left out or
 * broke off adds nothing to the totals.
 */
const read = (file) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return undefined;
  }
};

const chosen = process.argv.slice(2);
const unknown = chosen.filter((name) => !(name in steps));
if (unknown.length > 0) {
  console.error(`Unknown: ${unknown.join(', ')}. There are: ${Object.keys(steps).join(', ')}.`);
  process.exit(2);
}

// The app may run beside it.
const { APP_PORT, BACKEND_PORT } = process.env;
await requirePorts({ ...(APP_PORT && { APP_PORT }), ...(BACKEND_PORT && { BACKEND_PORT }) });
environment.APP_PORT = APP_PORT ?? (await findFreePort());
environment.BACKEND_PORT = BACKEND_PORT ?? (await findFreePort());
environment.EXPO_PUBLIC_BACKEND_PORT = environment.BACKEND_PORT;

await installPackages();
// Reports of an earlier run must go first: with `npm test types`, an old unit.json would otherwise
// be counted as if the unit tests had run now.
rmSync(results, { recursive: true, force: true });
mkdirSync(results, { recursive: true });

const failed = [];
for (const [name, [title, check]] of Object.entries(steps)) {
  if (chosen.length > 0 && !chosen.includes(name)) continue;
  say(title);
  const started = Date.now();
  // A failed step is noted and the loop goes on, so one run shows all the failures.
  if ((await check()) !== 0) failed.push(title);
  console.log(`  ${Math.round((Date.now() - started) / 1000)} s`);
}

const unit = read(unitReport);
const walks = [browserReport, phonesReport].map((file) => read(file)?.stats);
const sum = (...counts) => counts.reduce((total, count) => total + (count ?? 0), 0);
const shaky = sum(...walks.map((one) => one?.flaky));
/**
 * Flaky tests count as passed: 100 unit tests, 40 expected and 2 flaky walks make 142.
 */
const passed = sum(unit?.numPassedTests, ...walks.map((one) => one?.expected), shaky);
const broken = sum(unit?.numFailedTests, ...walks.map((one) => one?.unexpected));

console.log(failed.length > 0 ? `\nFailed: ${failed.join('; ')}` : '\nEverything passed.');
console.log(`${passed} passed, ${broken} failed`);
if (shaky > 0) console.log(`${shaky} of them passed only at the second try: see "flaky" above`);
process.exitCode = failed.length > 0 ? 1 : 0;
