import base from './playwright.config';

const appPort = Number(process.env.APP_PORT ?? 8081);
/** What the app is held against, on the ports after its own. */
const least = ['bare', 'lists'];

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
    ...least.map((name, index) => {
      const port = appPort + 1 + index;
      return {
        command: `sirv dist/${name} --single --quiet --port ${port}`,
        url: `http://localhost:${port}`,
      };
    }),
  ],
};
