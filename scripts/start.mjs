// `npm start`: the local back end and the app in the browser, from a fresh checkout.
import { spawn } from 'node:child_process';
import {
  appPort,
  backendPort,
  environment,
  installPackages,
  requirePorts,
  root,
  say,
} from './setup.mjs';

await requirePorts({ APP_PORT: appPort, BACKEND_PORT: backendPort });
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
