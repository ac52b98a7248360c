/*
 * The journeys run in a phone-sized Chinese browser after a build: the one named by CHROMIUM, else
 * Debian's if it is installed, else the one Playwright brings along.
 */
import { existsSync } from 'node:fs';
import { defineConfig } from '@playwright/test';

const DEBIANS = '/usr/bin/chromium';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/build.mjs',
  fullyParallel: true,
  workers: 4,
  retries: 0,
  // A busy machine is slow, not wrong.
  timeout: 300_000,
  expect: { timeout: 60_000 },
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    launchOptions: {
      executablePath: process.env.CHROMIUM || (existsSync(DEBIANS) ? DEBIANS : undefined),
    },
    screenshot: 'only-on-failure',
  },
});
