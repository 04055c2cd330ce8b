import base from './playwright.config';

const barePort = Number(process.env.APP_PORT ?? 8081) + 1;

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
      command: `sirv dist/bare --single --quiet --port ${barePort}`,
      url: `http://localhost:${barePort}`,
    },
  ],
};
