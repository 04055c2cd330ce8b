import { defineConfig, devices } from '@playwright/test';

const appPort = process.env.APP_PORT ?? '8081';
const backendPort = process.env.BACKEND_PORT ?? '4000';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  workers: 4,
  // What passes only at the second try is told at the end: look for the cause.
  retries: 1,
  // A busy machine is slow, and a hanging walk is told all the same.
  timeout: 180_000,
  expect: { timeout: 20_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  use: {
    ...devices['Desktop Chrome'],
    viewport: { width: 400, height: 800 },
    locale: 'en-GB',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: process.env.BROWSER_PATH ?? '/usr/bin/chromium',
      args: [
        '--disable-background-networking',
        '--use-fake-ui-for-media-stream',
        '--use-fake-device-for-media-stream',
      ],
    },
  },
  webServer: [
    {
      command: `sirv dist/web --single --quiet --host 0.0.0.0 --port ${appPort}`,
      url: `http://localhost:${appPort}`,
    },
    {
      command: 'npm run --silent backend',
      url: `http://localhost:${backendPort}/ping`,
    },
  ],
});
