import base from './playwright.config';

/** The port after the app's own is that of `bench/start.bench.ts`. */
const listsPort = Number(process.env.APP_PORT ?? 8081) + 2;

/** `npm run bench` measures the web build, one thing at a time. */
export default {
  ...base,
  testDir: 'bench',
  testMatch: '*.bench.ts',
  workers: 1,
  timeout: 300_000,
  reporter: 'list',
  use: { ...base.use, trace: 'off' },
  webServer: [
    ...[base.webServer ?? []].flat(),
    {
      command: `sirv dist/lists --single --quiet --port ${listsPort}`,
      url: `http://localhost:${listsPort}`,
    },
  ],
};
