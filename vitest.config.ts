import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { writeBreakpoints } from './scripts/writeBreakpoints.ts';
import { findBrowser } from './src/host/findBrowser.ts';

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'app',
          include: ['src/**/*.test.ts', 'sample/**/*.test.ts', 'tests/**/*.test.ts'],
          setupFiles: './tests/endWithRunner.ts',
          testTimeout: 60_000, // the whole app starts in some, also on a busy machine
        },
      },
      {
        // Views run in a real browser, which has sizes, focus and scrolling.
        test: {
          name: 'views',
          include: ['src/**/*.test.tsx'],
          testTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } }, // as above
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({
              launchOptions: { executablePath: findBrowser() },
              contextOptions: { permissions: ['clipboard-read', 'clipboard-write'] },
            }),
            instances: [{ browser: 'chromium' }],
          },
        },
        plugins: [writeBreakpoints],
        // Packages are looked for anew at each run: one that is found during a test would make its page load again.
        optimizeDeps: { force: true },
      },
    ],
  },
});
