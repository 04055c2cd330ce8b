import { defineConfig } from '@playwright/test';
import type { PhoneOptions } from './phones/phone';

/** `npm test phones` starts the app of both systems without a phone. */
export default defineConfig<object, PhoneOptions>({
  testDir: 'phones',
  outputDir: 'test-results/phones',
  fullyParallel: true,
  timeout: 180_000,
  expect: { timeout: 30_000, toPass: { timeout: 30_000 } },
  reporter: [['list'], ['json', { outputFile: 'test-results/phones.json' }]],
  projects: [
    { name: 'android', use: { platform: 'android' } },
    { name: 'ios', use: { platform: 'ios' } },
  ],
});
