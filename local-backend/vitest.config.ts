import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['local-backend/**/*.spec.ts', 'tools/**/*.spec.ts'],
    globals: true,
    // Passwords and sockets take their time on a busy machine.
    testTimeout: 20_000,
  },
});
