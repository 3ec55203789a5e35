import { defineConfig } from 'vitest/config';

/** A busy machine takes seconds to bring in the code of a popup. */
export default defineConfig({
  test: {
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    browser: { screenshotFailures: false },
  },
});
