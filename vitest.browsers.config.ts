import { defineConfig } from 'vitest/config';

/** The application in browsers other than Chromium: they need programs of their own, so `npm run test:browsers` runs it. */
export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: {
    include: ['e2e/browsers/*.test.ts'],
    environment: 'node',
    env: { TZ: 'Europe/Warsaw' },
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
});
