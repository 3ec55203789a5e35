import { defineConfig } from '@playwright/test';

// The catalogue's start dates follow today's date, and the tests name some of them.
process.env['CATALOGUE_DATE'] = '2026-09-01';

const port = Number(process.env['PORT'] ?? 8123);

/** The production build and the local backend, in a phone's size. `npm run e2e` builds `dist/local` first. */
export default defineConfig({
  testDir: '.',
  outputDir: '../test-results/e2e',
  fullyParallel: true,
  // Generous, so that a busy machine does not fail a test.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  workers: 4,
  // A second try for what a busy moment has broken; a real fault fails twice. `npm test` names such tests.
  retries: 1,
  forbidOnly: Boolean(process.env['CI']),
  reporter: [['list'], ['json', { outputFile: '../test-results/reports/e2e.json' }]],
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    // The carousel of the welcome screen would keep every core busy drawing.
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env['CHROME_BIN'] ?? '/usr/bin/chromium',
      args: ['--disable-gpu', '--disable-software-rasterizer', '--disable-dev-shm-usage'],
    },
  },
  webServer: {
    command: `npx tsx local-backend/main.ts --app dist/local --port ${port}`,
    cwd: '..',
    url: `http://localhost:${port}`,
    reuseExistingServer: false,
  },
});
