// `npm run prebuild`: makes android/ and ios/ for the app that .env describes. Gradle and Xcode finish
// the build later and read .env, too; what is set for this command alone they would never see.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseEnv } from 'node:util';
import { root, run } from './setup.mjs';

const file = join(root, '.env');
const written = existsSync(file) ? parseEnv(readFileSync(file, 'utf8')) : {};
const example = readFileSync(join(root, '.env.example'), 'utf8');
const settings = [...example.matchAll(/^(?:# )?([A-Z_]+)=/gm)].map(([, name]) => name);
const elsewhere = settings.filter(
  (name) => process.env[name] !== undefined && process.env[name] !== written[name],
);

if (elsewhere.length > 0) {
  console.error(
    `Write this into .env, or Gradle and Xcode build another app: ${elsewhere.join(', ')}`,
  );
  process.exitCode = 1;
} else {
  process.exitCode = await run('expo', ['prebuild', '--clean', '--no-install'], {
    env: process.env,
  });
}
