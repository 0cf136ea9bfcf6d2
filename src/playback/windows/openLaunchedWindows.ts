import { appLogger } from '../../core/appLogger';
import { answerWindows, host, launchedWindowsAtom, store } from '../../core/host';
import type { LaunchedWindow } from '../../platform/Windows';
import { accountAtom } from '../../session/accountAtom';
import { openSideWindow } from './openFilmWindow';

/** By number. A window that the launcher asks for again plays the new things. */
const open = new Set<number>();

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
  const tell = (method: string, argument?: string) =>
    host.callWindow(number, method, argument).catch(error => appLogger.warning('It plays nothing', error));
  const start = () => void (message && store.get(accountAtom) && tell('initialize', message));
  answerWindows(
    {
      onReady() {
        open.add(number);
        start();
      },
      onRanOut: () => tell('shutdownNow'),
      onExit: () => open.delete(number),
    },
    number,
  );
  if (open.has(number)) start();
  else openSideWindow(number, shows === 'controls' ? '&controls' : '');
}
