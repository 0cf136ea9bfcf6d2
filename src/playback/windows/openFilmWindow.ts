import { appLogger } from '../../core/appLogger';
import { answerWindows, host, store } from '../../core/host';
import { isFilmPlayingAtom } from '../isFilmPlayingAtom';
import { currentEntryOf } from '../PlaybackState';
import { playback } from '../playback';
import { createWindowPlayer } from '../targets/createWindowPlayer';
import { readWindowPlace } from './readWindowPlace';

const WINDOW = { width: 960, height: 540 };
const MARGIN = 24;

const DOUBLE_PRESS_MS = 1000;
/** Browsers take a covered window for hidden too. By then it is in sight, where the film's own has covered it. */
const IN_SIGHT_AFTER_MS = 1000;

/** The last one that was asked for. If it takes long, the user may ask again. */
let newest = 0;
let isMoving = false;

/** Gives what plays a window of its own. It goes on here until that is ready, and again when that has gone. */
export function openFilmWindow(): void {
  const number = Date.now();
  if (isMoving || number - newest < DOUBLE_PRESS_MS) return;
  newest = number;
  const call = (method: string, argument?: unknown) => host.callWindow(number, method, argument);
  const listen = (hear: Parameters<typeof answerWindows>[0]) => answerWindows(hear, number);
  listen({
    readPlace: readWindowPlace,
    takeBack: playback.takeBack,
    close: playback.close,
    onReady() {
      const hasClosed = !currentEntryOf(store.get(playback.stateAtom));
      if (hasClosed || isMoving || number !== newest) return call('shutdownNow');
      isMoving = true;
      playback
        .playOn(news => {
          const gone = () => {
            news.gone();
            setTimeout(restUnseen, IN_SIGHT_AFTER_MS);
          };
          return createWindowPlayer({ ...news, gone }, { call, listen });
        })
        .catch(error => appLogger.warning('The film stays here', error))
        .finally(() => {
          isMoving = false;
        });
    },
  });
  openSideWindow(number);
}

/** A film that comes back to a minimised window would be heard, and nobody would see where. */
function restUnseen(): void {
  if (document.hidden && store.get(isFilmPlayingAtom)) void playback.setPaused(true);
}

export function openSideWindow(number: number, more = ''): void {
  // Else both would share a process, and crash together.
  window.open(`?window=${number}${more}`, '', `noopener,popup,${describePlace()}`);
}

/** In the lower corner, where it covers least of the pages. */
function describePlace(): string {
  const { availLeft = 0, availTop = 0, availWidth, availHeight } = screen as Screen & Record<string, number>;
  const left = availLeft + Math.max(0, availWidth - WINDOW.width - MARGIN);
  const top = availTop + Math.max(0, availHeight - WINDOW.height - MARGIN);
  return `left=${left},top=${top},width=${WINDOW.width},height=${WINDOW.height}`;
}
