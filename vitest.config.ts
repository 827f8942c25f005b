import { readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import { inlineScriptsForTests } from './scripts/inlineScript';
import { developmentSettings } from './scripts/settings';
import { storyDefines } from './scripts/storySite';

const addresses = {
  apiUrl: 'http://127.0.0.1:4010',
  filesUrl: 'http://127.0.0.1:4011',
  verificationUrl: 'https://127.0.0.1:4012/verify/',
  websiteUrl: 'http://127.0.0.1:4010',
};

const define = {
  __BRISQUEL_SETTINGS__: JSON.stringify(developmentSettings(addresses, '0123456789abcdef'.repeat(4))),
  __BRISQUEL_VERSION__: JSON.stringify(JSON.parse(readFileSync('package.json', 'utf8')).version),
  ...storyDefines(),
};

const ignored = ['**/node_modules/**', '**/build/**'];

export default defineConfig({
  plugins: [inlineScriptsForTests()],
  define,
  test: {
    setupFiles: 'scripts/patience.ts',
    expect: { poll: { timeout: 60_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['**/*.test.{ts,tsx}'],
          exclude: [...ignored, '**/*.browser.test.ts', 'e2e/**'],
          // Tests talk to real servers and load whole pages, on machines that may be busy with other things.
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
      {
        // Real browsers and whole applications. Their name puts them before the unit tests, which fill up what they leave.
        extends: true,
        test: {
          name: 'browser',
          include: ['**/*.browser.test.ts', 'e2e/**/*.test.ts'],
          exclude: ignored,
          globalSetup: 'e2e/shareBuild.ts',
          testTimeout: 300_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
