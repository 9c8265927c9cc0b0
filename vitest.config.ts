import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { chromiumPath } from './scripts/chromium.mjs';

const resolve = { tsconfigPaths: true } as const;
const provider = playwright({
  launchOptions: { executablePath: chromiumPath() },
  contextOptions: { timezoneId: 'Europe/Warsaw', locale: 'pl-PL' },
});
const browser = {
  enabled: true,
  headless: true,
  provider,
  screenshotFailures: false,
  instances: [{ browser: 'chromium' as const }],
};

/**
 * `unit` shares one page among all files, `page` gives each file a page of its own, `node` holds the local services,
 * `e2e` drives the built application.
 */
export default defineConfig({
  test: {
    projects: [
      {
        resolve,
        publicDir: 'public',
        test: {
          name: 'unit',
          include: ['src/**/*.test.{ts,tsx}'],
          exclude: ['**/*.page.test.*'],
          setupFiles: ['src/testing/setup.ts'],
          isolate: false,
          browser,
        },
      },
      {
        resolve,
        publicDir: 'public',
        test: { name: 'page', include: ['{src,host}/**/*.page.test.{ts,tsx}'], setupFiles: ['src/testing/setup.ts'], browser },
      },
      { resolve, test: { name: 'node', include: ['services/**/*.test.ts'], environment: 'node', env: { TZ: 'Europe/Warsaw' } } },
      {
        resolve,
        test: {
          name: 'e2e',
          include: ['e2e/**/*.test.ts'],
          environment: 'node',
          env: { TZ: 'Europe/Warsaw' },
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
});
