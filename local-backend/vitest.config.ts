import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['local-backend/**/*.spec.ts', 'tools/**/*.spec.ts'], globals: true },
});
