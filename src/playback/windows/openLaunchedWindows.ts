import { appLogger } from '../../core/appLogger';
import { answerWindows, host, launchedWindowsAtom, store } from '../../core/host';
import type { LaunchedWindow } from '../../platform/Windows';
import { accountAtom } from '../../session/accountAtom';
import { openSideWindow } from './openFilmWindow';

/** A window that isn't ready by then was closed before, or never came. */
const LONGEST_START_MS = 30_000;

/** Whether each is ready, by number. A window that the launcher asks for again plays the new things, once it is. */
const open = new Map<number, boolean>();

/** From now on launchers get the windows that they ask for. */
export function openLaunchedWindows(): void {
  const follow = () => {
    const launched = store.get(launchedWindowsAtom);
    if (launched.length === 0) return;
    store.set(launchedWindowsAtom, []);
    launched.forEach(openWindow);
  };
  store.sub(launchedWindowsAtom, follow);
  follow();
}

function openWindow({ shows, number = Date.now(), message }: LaunchedWindow): void {
  const isReady = open.get(number);
  if (isReady === false && !message) return; // it plays what it was opened for
  const tell = (method: string, argument?: string) =>
    host.callWindow(number, method, argument).catch(error => appLogger.warning('It plays nothing', error));
  const start = () => void (message && store.get(accountAtom) && tell('initialize', message));
  answerWindows(
    {
      onReady() {
        open.set(number, true);
        start();
      },
      onRanOut: () => tell('shutdownNow'),
      onExit: () => open.delete(number),
    },
    number,
  );
  if (isReady) start();
  if (isReady !== undefined) return;
  open.set(number, false);
  setTimeout(() => open.get(number) || open.delete(number), LONGEST_START_MS);
  openSideWindow(number, shows === 'controls' ? '&controls' : '');
}
