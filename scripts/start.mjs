// `npm start`: the local back end and the app in the browser, from a fresh checkout.
import { spawn } from 'node:child_process';
import { connect } from 'node:net';
import { appPort, backendPort, environment, installPackages, root, say } from './setup.mjs';

const isTaken = (port) =>
  new Promise((resolve) => {
    const visit = connect({ port: Number(port), host: 'localhost' }, () => {
      visit.end();
      resolve(true);
    });
    visit.on('error', () => resolve(false));
  });

for (const [setting, port] of Object.entries({ APP_PORT: appPort, BACKEND_PORT: backendPort })) {
  if (!(await isTaken(port))) continue;
  console.error(`Something already runs on port ${port}. End it, or choose another in ${setting}.`);
  process.exit(1);
}

await installPackages();

const children = [
  spawn('node', ['--disable-warning=MODULE_TYPELESS_PACKAGE_JSON', 'backend/main.ts'], {
    cwd: root,
    env: environment,
    stdio: 'inherit',
  }),
  spawn('expo', ['start', '--web', '--port', appPort], {
    cwd: root,
    // A browser brings its own developer tools: no others are fetched.
    env: { ...environment, EXPO_UNSTABLE_HEADLESS: '1' },
    stdio: 'inherit',
  }),
];

say(`The app:  http://localhost:${appPort}`);
console.log(`  The local back end:  http://localhost:${backendPort}`);
console.log('  Press "Log In" and pick one of the people on the login page, such as Mia Hartley.');
console.log('  Ctrl+C ends both.');

const stop = () => {
  for (const child of children) child.kill();
};
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
for (const child of children) {
  child.on('exit', (code) => {
    stop();
    process.exitCode ||= code ?? 0;
  });
}
