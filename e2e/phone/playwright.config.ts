import { defineConfig } from '@playwright/test';
import base from '../playwright.config';

/** The production build as it is synced into `android/`, on Capacitor's own bridge. Each test has its own server. */
export default defineConfig({
  ...base,
  testDir: '.',
  testMatch: '*.phone.ts',
  outputDir: '../../test-results/phone',
  workers: 2,
  reporter: [['list'], ['json', { outputFile: '../../test-results/reports/phone.json' }]],
  use: { ...base.use, baseURL: 'https://localhost', ignoreHTTPSErrors: true },
  webServer: undefined,
});
