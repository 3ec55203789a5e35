import { defineConfig } from 'vitest/config';

/** A busy machine takes seconds to load a popup's code. */
export default defineConfig({
  test: {
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    browser: { screenshotFailures: false },
  },
});
