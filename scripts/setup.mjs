// Everything a fresh machine lacks: packages, the project's own Node, a browser for the tests.
// Runs on whatever Node the machine has, so it uses nothing but Node's own modules.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const bin = join(root, 'node_modules', '.bin');

/** For whoever has just typed a command: says what to do, without a trace of this script. */
export function giveUp(message) {
  console.error(message);
  process.exit(1);
}

if (Number.parseInt(process.versions.node, 10) < 20) {
  giveUp(`This needs Node 20 or later, and here is Node ${process.versions.node}.`);
}

export const appPort = process.env.APP_PORT ?? '8081';
export const backendPort = process.env.BACKEND_PORT ?? '4000';
for (const port of [appPort, backendPort]) {
  if (!(Number(port) > 0 && Number(port) < 65536)) giveUp(`"${port}" is no port.`);
}

const isTaken = (port) =>
  new Promise((resolve) => {
    const visit = connect({ port: Number(port), host: 'localhost' }, () => {
      visit.end();
      resolve(true);
    });
    visit.on('error', () => resolve(false));
  });

/** Ends the command when something else runs on one of its ports. */
export async function requirePorts(ports) {
  for (const [setting, port] of Object.entries(ports)) {
    if (await isTaken(port)) {
      const other = `${setting}=${Number(port) + 10} npm ${process.env.npm_lifecycle_event}`;
      giveUp(`Something already runs on port ${port}. End it, or choose another: ${other}`);
    }
  }
}

export const findFreePort = () =>
  new Promise((resolve) => {
    const server = createServer().listen(0, () => {
      const { port } = server.address();
      server.close(() => resolve(String(port)));
    });
  });

/** The environment in which the project's commands run: its own Node first, no calls home. */
export const environment = {
  ...process.env,
  PATH: `${bin}${delimiter}${process.env.PATH}`,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  APP_PORT: appPort,
  BACKEND_PORT: backendPort,
  EXPO_PUBLIC_API_ENVIRONMENT: process.env.EXPO_PUBLIC_API_ENVIRONMENT ?? 'dev',
  EXPO_PUBLIC_BACKEND_PORT: backendPort,
};

export const say = (text) => console.log(`\n▸ ${text}`);

/** Runs a command to its end and gives its exit code. */
export function run(command, args, options = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, {
      cwd: root,
      env: environment,
      stdio: 'inherit',
      ...options,
    });
    child.on('error', reject);
    child.on('exit', (code) => resolve(code ?? 1));
  });
}

/** Installs the packages unless this very lock file is installed already. */
export async function installPackages() {
  const stamp = join(root, 'node_modules', '.installed-lock');
  const lock = createHash('sha256').update(readFileSync(join(root, 'package-lock.json')));
  const wanted = lock.digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  say('Installing packages (about a minute, once)');
  const code = await run('npm', ['ci'], { env: process.env });
  if (code !== 0) giveUp('Installing the packages failed: see above. It needs the network, once.');
  writeFileSync(stamp, wanted);
}

const found = (command) =>
  spawnSync('sh', ['-c', `command -v ${command}`], { encoding: 'utf8' }).stdout.trim();

const findBrowser = () =>
  process.env.BROWSER_PATH ||
  found('chromium') ||
  found('chromium-browser') ||
  found('google-chrome') ||
  ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'].find((path) => existsSync(path));

/** Gives the path of a Chromium-like browser, installing one where the system's packages can. */
export async function ensureBrowser() {
  const browser = findBrowser();
  if (browser) return browser;
  if (found('apt-get')) {
    say('Installing Chromium for the browser tests');
    const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
    const apt = (...args) => {
      const [command, ...rest] = [...sudo, 'apt-get', ...args];
      return run(command, rest, { env: process.env });
    };
    await apt('update', '-qq');
    await apt('install', '-y', '-qq', 'chromium');
  }
  const installed = findBrowser();
  if (!installed) {
    giveUp('No Chromium or Chrome found: install one, or name it in BROWSER_PATH.');
  }
  return installed;
}

/** The web build. Its source maps tell the browser tests which modules have run. */
export const buildWeb = (env = environment, folder = 'dist/web') =>
  run('expo', ['export', '-p', 'web', '--source-maps', '--output-dir', folder], { env });
