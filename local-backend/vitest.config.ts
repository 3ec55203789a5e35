import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['local-backend/**/*.spec.ts', 'tools/**/*.spec.ts'],
    globals: true,
    // Password hashing and sockets are slow on a busy machine.
    testTimeout: 20_000,
  },
});
