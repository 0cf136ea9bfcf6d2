import { secondsToTicks } from '../common/ticks';
import { appLogger } from '../core/appLogger';
import { host, placedDownloadsAtom, store } from '../core/host';
import { begunFrom } from '../playback/createReports';
import { currentEntryOf } from '../playback/PlaybackState';
import { playback } from '../playback/playback';
import { accountAtom } from '../session/accountAtom';

const KEEP_EVERY_MS = 10_000;
/** Nothing more is heard of a film that is paused, and the machine may be shut down before it goes on. */
const REST_AFTER_MS = 1000;

/** Downloads go on where they were left, also after a power cut, and where nobody is signed in. */
export function keepPlaces(): void {
  /** Whoever it was: when another user signs in, the place is still that of the one before. */
  let playing: { itemId: string; userId: string; seconds: number; movedAtMs: number } | undefined;
  let keptAtMs = 0;
  let restTimer: ReturnType<typeof setTimeout> | undefined;

  /** Until the reports to the server, which have the last word, know whether that has heard of it. */
  const keep = () => {
    if (!playing) return;
    const { itemId, userId, seconds, movedAtMs: leftAtMs } = playing;
    keptAtMs = Date.now();
    const place = { userId, positionTicks: secondsToTicks(seconds), leftAtMs };
    host.keepDownloadPlace(itemId, place).catch(error => appLogger.warning('A place was not kept', error));
  };
  store.sub(playback.stateAtom, () => {
    if (playing && findPlayingId() !== playing.itemId) {
      keep();
      playing = undefined;
    }
  });
  store.sub(playback.timesAtom, () => {
    const item = currentEntryOf(store.get(playback.stateAtom))?.item;
    const itemId = item?.id;
    const { seconds } = store.get(playback.timesAtom);
    if (!itemId || seconds < begunFrom(item) || !store.get(placedDownloadsAtom).has(itemId)) return;
    const isAtRest = playing?.itemId === itemId && playing.seconds === seconds;
    const movedAtMs = isAtRest ? playing!.movedAtMs : Date.now();
    playing = { itemId, userId: store.get(accountAtom)?.userId ?? '', seconds, movedAtMs };
    clearTimeout(restTimer);
    if (Date.now() - keptAtMs >= KEEP_EVERY_MS) keep();
    else restTimer = setTimeout(keep, REST_AFTER_MS);
  });
  window.addEventListener('pagehide', () => {
    keep();
    playback.leave(); // once more: the reports have the last word, and listen since before this
  });
}

export const findPlayingId = () => currentEntryOf(store.get(playback.stateAtom))?.item?.id;
