import { findBrowser } from './findBrowser';
import { type Browser, openBrowser } from './openBrowser';
import type { Door } from './openDoor';

/** A browser that fails sooner may never open a window. */
const MIN_LIFE_MS = 10_000;
const MOST_EARLY_FAILURES = 3;

export interface AppWindow {
  /** Brings the window to the front, and tells the user where the app is. */
  show(): string;
  close(): Promise<void>;
}

type WindowEvents = { onClosedByUser(): void; report(trouble: string): void };

/** Keeps the app's window open until the user closes it. Where there can be none, the address is told. */
export function openAppWindow(door: Door, profileFolder: string, { onClosedByUser, report }: WindowEvents): AppWindow {
  let browser: Browser | undefined;
  let earlyFailures = 0;
  open();
  return {
    show() {
      if (!browser) open();
      browser?.show();
      return browser ? 'Quorvin is already running. Its window is in front now.' : tellAddress();
    },
    close: async () => browser?.close(),
  };

  async function open(): Promise<void> {
    const hasScreen = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
    const file = findBrowser();
    if (hasScreen && !file) {
      report('Quorvin found no browser for its window: install Chromium, or name one in QUORVIN_BROWSER.');
    }
    if (!hasScreen || !file) return console.log(tellAddress());

    const openedAt = Date.now();
    browser = openBrowser(file, door, profileFolder);
    const isClosedByUser = await browser.isClosedByUser;
    browser = undefined;
    if (isClosedByUser) return onClosedByUser();

    const wasInUse = Date.now() - openedAt > MIN_LIFE_MS;
    if (wasInUse) report('The browser behind the window has failed, so Quorvin has opened a new one.');
    earlyFailures = wasInUse ? 0 : earlyFailures + 1;
    if (earlyFailures < MOST_EARLY_FAILURES) return open();
    report(`The browser ${file} can't open a window here.`);
    console.log(tellAddress());
  }

  function tellAddress(): string {
    return `Quorvin is open at ${door.address}`;
  }
}
