// `npm run bench`: what the web build needs for what must be fast, and how many times the least that
// would do. Words behind it pick some of the benches.
import { buildWeb, ensureBrowser, environment, installPackages, run, say } from './setup.mjs';

await installPackages();
const env = { ...environment, BROWSER_PATH: await ensureBrowser() };
say('The web build, and the least that the toolchain can show');
const build = (folder, settings) => buildWeb({ ...env, ...settings }, folder);
const built =
  (await build('dist/bare', { EXPO_PUBLIC_BENCH: 'bare' })) ||
  (await build('dist/lists', { EXPO_PUBLIC_BENCH: 'lists' })) ||
  (await build('dist/least', { EXPO_PUBLIC_BENCH: 'start' })) ||
  (await build('dist/web'));
say('Benches (the best of several readings; other work on this machine makes them worse)');
const args = ['test', '-c', 'playwright.bench.config.ts', ...process.argv.slice(2)];
process.exitCode = built || (await run('playwright', args, { env }));
