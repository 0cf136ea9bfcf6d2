import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { build, preview } from 'vite';
import { launchBrowser } from '../../tests/launchBrowser';

const INPUT = 'src/app/trial/index.html';

/** The app's frame with a user who is signed in, built as it is delivered. */
export async function openTrial(): Promise<{ page: Page; end(): Promise<void> }> {
  const outDir = mkdtempSync(join(tmpdir(), 'quorvin-'));
  const client = { build: { outDir, sourcemap: false, rolldownOptions: { input: INPUT } } }; // not into the app's own folder
  await build({ logLevel: 'silent', environments: { client } });
  const server = await preview({
    logLevel: 'error',
    environments: { client },
    preview: { host: '127.0.0.1', port: 0 },
  });
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 1440, height: 900 } });
  await page.addInitScript({ path: fileURLToPath(new URL('watchPages.js', import.meta.url)) });
  await page.goto(new URL(INPUT, server.resolvedUrls!.local[0]).href);
  return {
    page,
    async end() {
      await browser.close();
      await server.close();
      rmSync(outDir, { recursive: true });
    },
  };
}
