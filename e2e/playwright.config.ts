import { defineConfig } from '@playwright/test';

import { PHONE } from './stage';

export default defineConfig({
  testDir: '.',
  globalSetup: './globalSetup.ts',
  reporter: 'list',
  outputDir: '../test-results',
  fullyParallel: true,
  // A machine that does much else answers late, but it answers.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    ...PHONE,
    screenshot: 'only-on-failure',
  },
});
