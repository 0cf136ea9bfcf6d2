import { spawn } from 'node:child_process';
import { once } from 'node:events';
import type { Readable, Writable } from 'node:stream';
import { setTimeout } from 'node:timers/promises';
import type { Door } from '../openDoor';
import { dropForeignLock } from './dropForeignLock';
import { prepareProfile } from './prepareProfile';
import { steerBrowser } from './steerBrowser';

const CLOSE_WITHIN_MS = 3000;
/** After the user has closed the window, nobody waits for it. */
const END_WITHIN_MS = 10_000;

type BrowserEnd = 'closedByUser' | 'crashed' | 'neverOpened';

export interface Browser {
  show(): void;
  close(): Promise<void>;
  end: Promise<BrowserEnd>;
}

interface BrowserOptions {
  profileFolder: string;
  isFullscreen: boolean;
  onPageCrashed(): void;
}

/** Opens the app in a window without tabs. */
export function openBrowser(file: string, door: Door, options: BrowserOptions): Browser {
  const { profileFolder, isFullscreen, onPageCrashed } = options;
  const isRoot = process.getuid?.() === 0;
  const flags = [
    `--app=${door.lobby}`,
    `--user-data-dir=${profileFolder}`, // a browser of its own, which ends with its last window
    '--class=Quorvin',
    '--no-first-run',
    '--disable-popup-blocking', // a launcher's window opens without a press in this one
    '--no-default-browser-check',
    '--enable-features=OverlayScrollbar', // lies over the pages, whose pictures run to the edge
    '--disable-features=OverscrollHistoryNavigation', // a finger that turns a page back would leave the book
    '--noerrdialogs', // such as about a full disk: that is told in the window
    '--password-store=basic', // asks for no key ring
    ...(isFullscreen ? ['--kiosk'] : []),
    ...(isRoot ? ['--no-sandbox', '--test-type'] : []), // root gets no window otherwise; the second hides a warning
  ];
  dropForeignLock(profileFolder);
  prepareProfile(profileFolder);
  const steered = [...flags, '--remote-debugging-pipe']; // orders from here, and the browser ends when this process does
  const browser = spawn(file, steered, { stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] });
  const pipes = browser.stdio.slice(3) as [Writable, Readable];
  let isClosed = false;
  const steering = steerBrowser(pipes, door.address, {
    onPageCrashed,
    onClosed() {
      isClosed = true; // also when the browser then fails
      void endWithin(END_WITHIN_MS); // a web site that was opened from here would keep the app alive, without a window
    },
  });
  const end = once(browser, 'exit').then(
    ([exitCode]): BrowserEnd => {
      if (isClosed) return 'closedByUser';
      return steering.hasOpened() ? (exitCode === 0 ? 'closedByUser' : 'crashed') : 'neverOpened';
    },
    (): BrowserEnd => 'neverOpened', // the file can't be run
  );
  const endWithin = async (ms: number) => {
    steering.close();
    await Promise.race([end, setTimeout(ms)]);
    browser.kill('SIGKILL');
  };
  const show = () => {
    const isGone = steering.hasOpened() && !steering.hasMainWindow(); // else it may still be on its way
    if (!isGone) return void steering.show();
    spawn(file, flags, { stdio: 'ignore' }).on('error', () => {}); // has the running browser open one
  };
  return { show, end, close: () => endWithin(CLOSE_WITHIN_MS) };
}
