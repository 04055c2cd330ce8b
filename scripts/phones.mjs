// The check of the phone apps: what a phone's build would bundle is compiled for its engine, and run
// without a phone (see phones/README.md).
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { environment, root, run } from './setup.mjs';

const PLATFORMS = ['android', 'ios'];
const COMPILERS = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};
const folder = join(root, 'dist/phones');

/** Not shortened: a phone's build leaves that to the compiler, too. */
const bundle = () =>
  run(
    'expo',
    [
      'export',
      ...PLATFORMS.flatMap((platform) => ['-p', platform]),
      ...['--no-minify', '--no-bytecode', '--output-dir', folder],
    ],
    // With an address for crash reports, the walks see what the app reports.
    { env: { ...environment, EXPO_PUBLIC_SENTRY_DNS_TOKEN: 'http://key@localhost/1' } },
  );

/** Not optimised: that takes five times as long. */
function compile(platform) {
  const scripts = join(folder, '_expo/static/js', platform);
  const [script] = readdirSync(scripts).filter((name) => name.endsWith('.js'));
  const compiler = join(root, 'node_modules/hermes-compiler/hermesc', COMPILERS[process.platform]);
  const output = join(folder, `${platform}.hbc`);
  return run(compiler, ['-w', '-O0', '-emit-binary', '-out', output, join(scripts, script)]);
}

export async function checkPhones() {
  const bundled = await bundle();
  if (bundled !== 0) return bundled;
  const codes = await Promise.all([
    ...PLATFORMS.map(compile),
    run('playwright', ['test', '-c', 'playwright.phones.config.ts']),
  ]);
  return Math.max(...codes);
}
