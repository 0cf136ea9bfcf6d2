import { appLogger } from '../core/appLogger';
import { answerWindows, host, store } from '../core/host';
import { currentEntryOf } from './PlaybackState';
import { playback } from './playback';
import { createWindowPlayer } from './targets/createWindowPlayer';

const WINDOW = 'popup,width=960,height=540';

/** Gives what plays a window of its own. It goes on here until that is ready, and again when that has gone. */
export function openFilmWindow(): void {
  const number = Date.now();
  const call = (method: string, argument?: unknown) => host.callWindow(number, method, argument);
  const listen = (hear: Parameters<typeof answerWindows>[0]) => answerWindows(hear, number);
  listen({
    onReady() {
      if (!currentEntryOf(store.get(playback.stateAtom))) return call('shutdownNow'); // closed meanwhile
      playback
        .playOn(news => createWindowPlayer(news, { call, listen }))
        .catch(error => appLogger.warning('The film stays here', error));
    },
  });
  window.open(`?window=${number}`, '', `noopener,${WINDOW}`); // else both would share a process, and crash together
}
