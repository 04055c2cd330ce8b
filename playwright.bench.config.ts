import base from './playwright.config';

/** `npm run bench` measures the web build, one thing at a time. */
export default {
  ...base,
  testDir: 'bench',
  testMatch: '*.bench.ts',
  workers: 1,
  timeout: 300_000,
  reporter: 'list',
  use: { ...base.use, trace: 'off' },
};
