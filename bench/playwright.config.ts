import { defineConfig } from '@playwright/test';
import e2e from '../e2e/playwright.config';

/** The setup of the browser tests, but one check at a time: each would slow the others. */
export default defineConfig({
  ...e2e,
  testMatch: '*.bench.ts',
  outputDir: '../test-results/bench',
  timeout: 300_000,
  expect: { timeout: 30_000 },
  workers: 1,
  retries: 0,
  reporter: [['list'], ['./figures-reporter.ts']],
});
