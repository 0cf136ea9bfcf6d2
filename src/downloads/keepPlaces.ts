import { secondsToTicks } from '../common/ticks';
import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, host, store } from '../core/host';
import { begunFrom } from '../playback/createReports';
import { currentEntryOf } from '../playback/PlaybackState';
import { playback } from '../playback/playback';
import { accountAtom } from '../session/accountAtom';

const KEEP_EVERY_MS = 10_000;
const JUST_NOW_MS = 60_000;

const closedAtMs = new Map<string, number>();
export const wasJustClosed = (itemId: string) => Date.now() - (closedAtMs.get(itemId) ?? 0) < JUST_NOW_MS;

/** Downloads go on where they were left, whether a server hears of it or not. */
export function keepPlaces(): void {
  /** Whoever it was: when another user signs in, the place is still that of the one before. */
  let playing: { itemId: string; userId: string; seconds: number; movedAtMs: number } | undefined;
  let keptAtMs = 0;

  const keep = () => {
    if (!playing) return;
    const { itemId, userId, seconds, movedAtMs } = playing;
    keptAtMs = Date.now();
    // What rests here until it is closed may have gone on elsewhere meanwhile.
    const isTold = playback.isPlaceKnown(itemId);
    const place = { userId, positionTicks: secondsToTicks(seconds), leftAtMs: movedAtMs, isTold };
    host.keepDownloadPlace(itemId, place).catch(error => appLogger.warning('A place was not kept', error));
  };
  store.sub(playback.stateAtom, () => {
    if (playing && findPlayingId() !== playing.itemId) {
      keep();
      closedAtMs.set(playing.itemId, Date.now());
      playing = undefined;
    }
  });
  store.sub(playback.timesAtom, () => {
    const item = currentEntryOf(store.get(playback.stateAtom))?.item;
    const itemId = item?.id;
    const { seconds } = store.get(playback.timesAtom);
    if (!itemId || seconds < begunFrom(item) || !store.get(downloadNewsAtom).has(itemId)) return;
    const isAtRest = playing?.itemId === itemId && playing.seconds === seconds;
    const movedAtMs = isAtRest ? playing!.movedAtMs : Date.now();
    playing = { itemId, userId: store.get(accountAtom)?.userId ?? '', seconds, movedAtMs };
    if (Date.now() - keptAtMs >= KEEP_EVERY_MS) keep();
  });
  window.addEventListener('pagehide', () => {
    keep();
    if (playing) playback.leave(); // has the last word: it knows what the server could not hear
  });
}

export const findPlayingId = () => currentEntryOf(store.get(playback.stateAtom))?.item?.id;
