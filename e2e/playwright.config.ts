import path from 'node:path';
import { defineConfig } from '@playwright/test';

const cwd = path.join(__dirname, '..');

export default defineConfig({
  testDir: '.',
  reporter: 'list',
  outputDir: '../test-results',
  fullyParallel: true,
  use: {
    baseURL: 'http://localhost:4173',
    viewport: { width: 375, height: 812 },
    isMobile: true,
    hasTouch: true,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
      args: [
        '--disable-quic',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
      ],
    },
  },
  webServer: [
    {
      command: 'npx tsx backend/server.ts',
      url: 'http://localhost:4001/dev',
      cwd,
      reuseExistingServer: true,
    },
    { command: 'npx tsx e2e/static.ts', url: 'http://localhost:4173', cwd, reuseExistingServer: true },
  ],
});
