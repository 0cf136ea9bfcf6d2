import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from '../src/host/window/findBrowser';

/** The browser that the app's window uses, without a window. It ends with this process. */
export function launchBrowser(): Promise<Browser> {
  const executablePath = findBrowser();
  if (!executablePath) throw new Error('There is no browser. To install one: apt-get install chromium');
  return chromium.launch({ executablePath, chromiumSandbox: process.getuid?.() !== 0 });
}
