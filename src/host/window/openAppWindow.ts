import type { HostTrouble } from '../../platform/HostTrouble';
import type { Door } from '../openDoor';
import { findBrowser } from './findBrowser';
import { type Browser, openBrowser } from './openBrowser';
import { placeProfile } from './placeProfile';

const SHORT_LIFE_MS = 10_000;
/** A browser may find its profile in use by one that is just ending. One that fails again and again does not work. */
const MOST_SHORT_LIVES = 3;

export interface AppWindow {
  /** Brings the window to the front, and tells the user where the app is. */
  show(): string;
  close(): Promise<void>;
}

interface WindowOptions {
  isFullscreen: boolean;
  onClosedByUser(): void;
  report(trouble: HostTrouble): void;
}

/** Keeps the app's window open until the user closes it. Where there can be none, the app's address is told. */
export function openAppWindow(
  door: Door,
  profileFolder: string,
  { isFullscreen, onClosedByUser, report }: WindowOptions,
): AppWindow {
  let browser: Browser | undefined;
  let shortLives = 0;
  let hasWorked = false;
  let isEnding = false;
  open();
  return {
    show() {
      if (!browser) open();
      browser?.show();
      const canOpen = browser && shortLives < MOST_SHORT_LIVES;
      return canOpen ? 'Quorvin is already running. Its window is open.' : tellAddress();
    },
    async close() {
      isEnding = true;
      await browser?.close();
    },
  };

  async function open(): Promise<void> {
    const hasScreen = process.platform !== 'linux' || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
    const file = findBrowser();
    if (hasScreen && !file) report({ kind: 'noBrowser' });
    if (!hasScreen || !file) return console.log(tellAddress());

    const openedAt = Date.now();
    browser = openBrowser(file, door, {
      profileFolder: placeProfile(file, profileFolder),
      isFullscreen,
      onPageCrashed: tellCrash,
    });
    const end = await browser.end;
    browser = undefined;
    if (isEnding) return;
    if (end === 'closedByUser') return onClosedByUser();
    if (end === 'crashed') tellCrash();

    const isShort = Date.now() - openedAt < SHORT_LIFE_MS;
    shortLives = isShort ? shortLives + 1 : 0;
    hasWorked ||= !isShort && end === 'crashed'; // a slow machine may take as long to open none
    if (shortLives < MOST_SHORT_LIVES) return open();
    if (hasWorked && end === 'neverOpened') return onClosedByUser(); // the screen has gone: the user has logged out
    report({ kind: 'browserWithoutWindow', about: file });
    console.log(tellAddress());
  }

  function tellCrash(): void {
    report({ kind: 'browserFailed' });
  }

  function tellAddress(): string {
    return `Quorvin is open at ${door.address}`;
  }
}
