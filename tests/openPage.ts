import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { onTestFinished } from 'vitest';
import { launchBrowser } from './launchBrowser';

/** One for all tests of this process: to start it costs more than many a test. */
let browser: Promise<Browser> | undefined;

/** An empty page that shares nothing with any other, until the test ends. */
export async function openPage(options?: BrowserContextOptions): Promise<Page> {
  browser ??= startBrowser();
  const context = await (await browser).newContext(options);
  onTestFinished(() => context.close());
  const page = await context.newPage();
  page.setDefaultTimeout(60_000);
  return page;
}

async function startBrowser(): Promise<Browser> {
  const forget = () => {
    browser = undefined; // the next test tries anew
  };
  try {
    return (await launchBrowser()).once('disconnected', forget);
  } catch (error) {
    forget();
    throw error;
  }
}
