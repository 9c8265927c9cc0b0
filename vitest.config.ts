import { availableParallelism } from 'node:os';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { launchOptions } from './scripts/chromium.mjs';

const resolve = { tsconfigPaths: true } as const;
const provider = playwright({
  launchOptions,
  contextOptions: { timezoneId: 'Europe/Warsaw', locale: 'pl-PL' },
});
const browser = {
  enabled: true,
  headless: true,
  provider,
  screenshotFailures: false,
  // Each page fetches the runner first: where many start at a time, that takes a slow machine more than a minute.
  connectTimeout: 300_000,
  instances: [{ browser: 'chromium' as const }],
};

/** What a machine with a tenth of the usual speed may take. A test that works waits no longer for it. */
const patience = { expect: { poll: { timeout: 20_000 } }, testTimeout: 300_000, hookTimeout: 300_000 };

/**
 * Long files go first, as the others would wait for them at the end. The runner knows them by their last run, in a fresh checkout
 * only by their size: there the play of several windows, a short file, would begin late.
 */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isPlay = ({ moduleId }: TestSpecification) => moduleId.endsWith('/e2e/windows.test.ts');
    const sorted = await super.sort(files);
    return [...sorted.filter(isPlay), ...sorted.filter((file) => !isPlay(file))];
  }
}

/** Packages made ready before the tests begin: met in the middle of a run, one would reload the page. */
const optimizeDeps = {
  include: [
    '@noble/ciphers/aes.js',
    '@noble/hashes/legacy.js',
    '@noble/hashes/pbkdf2.js',
    '@noble/hashes/sha2.js',
    '@noble/hashes/utils.js',
    'entities',
    'fflate',
    'idb',
    'papaparse',
    'pdfjs-dist/legacy/build/pdf.mjs',
    'react',
    'react/jsx-dev-runtime',
    'react-dom',
    'react-dom/client',
    'saxes',
  ],
};

/**
 * `unit` shares one page among all files, `page` gives each file a page of its own, `node` holds the local services,
 * `e2e` drives the built application.
 */
export default defineConfig({
  test: {
    silent: 'passed-only',
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        resolve,
        optimizeDeps,
        publicDir: 'public',
        test: {
          name: 'unit',
          include: ['src/**/*.test.{ts,tsx}'],
          exclude: ['**/*.page.test.*'],
          setupFiles: ['src/testing/setup.ts'],
          isolate: false,
          ...patience,
          browser,
        },
      },
      {
        resolve,
        optimizeDeps,
        publicDir: 'public',
        test: {
          name: 'page',
          include: ['{src,host}/**/*.page.test.{ts,tsx}'],
          setupFiles: ['src/testing/setup.ts'],
          ...patience,
          // The runner writes a name into each instance: no two projects may share one.
          browser: { ...browser, instances: [{ browser: 'chromium' }] },
        },
      },
      {
        resolve,
        test: {
          name: 'node',
          include: ['services/**/*.test.ts'],
          environment: 'node',
          env: { TZ: 'Europe/Warsaw' },
          ...patience,
        },
      },
      {
        resolve,
        test: {
          name: 'e2e',
          include: ['e2e/*.test.ts'],
          setupFiles: ['e2e/setup.ts'],
          // The browser stays for the next journeys.
          isolate: false,
          environment: 'node',
          env: { TZ: 'Europe/Warsaw' },
          ...patience,
          // Each has a browser and services of its own, which keep a core at work: more would only wait for each other.
          maxWorkers: availableParallelism(),
          // After all others: journeys take the whole machine.
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
