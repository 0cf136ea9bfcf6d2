import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { finishStyles } from './scripts/finishStyles.ts';
import { findBrowser } from './src/host/window/findBrowser.ts';

// The whole app starts in most journeys, each with a browser of its own, and a machine may have two cores only.
const PATIENCE_MS = 300_000;
/** A view is there in a moment, and a browser that gives no answer gives none later. */
const VIEW_PATIENCE_MS = 90_000;
// On a machine that others use too, a journey may come too late. A fault fails again.
const retry = process.env.CI ? 2 : 0;

// Tests wait with `expect.poll`: `vi.waitFor` gives up after a second, which a busy machine may need.
const expect = { poll: { timeout: 60_000 } };

const inNode = {
  sequence: { groupOrder: 1 },
  setupFiles: './tests/endWithRunner.ts',
  server: { deps: { inline: ['@material/material-color-utilities'] } }, // Node can't read its files
  testTimeout: PATIENCE_MS,
  retry,
  hookTimeout: PATIENCE_MS,
  expect,
};

export default defineConfig({
  test: {
    maxWorkers: '50%',
    silent: 'passed-only', // what was printed matters where something fails
    projects: [
      {
        test: { ...inNode, name: 'app', include: ['src/**/*.test.ts', 'sample/**/*.test.ts'] },
      },
      {
        test: {
          ...inNode,
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          isolate: false, // what they share is read once: each starts an app of its own
        },
      },
      {
        // Views run in a real browser, which has sizes, focus and scrolling. Beside the journeys, with all their windows, it
        // may not get ready in time, so it comes first.
        test: {
          name: 'views',
          sequence: { groupOrder: 0 },
          include: ['src/**/*.test.tsx'],
          testTimeout: VIEW_PATIENCE_MS,
          retry,
          hookTimeout: PATIENCE_MS,
          expect,
          browser: {
            connectTimeout: PATIENCE_MS,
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
        css: finishStyles,
        // Packages are looked for anew at each run: one that is found during a test would make its page load again.
        optimizeDeps: { force: true },
      },
    ],
  },
});
