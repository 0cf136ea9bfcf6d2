import { ask } from '../api/ask';
import { operations } from '../api/jellyfin/operations';
import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, host, store } from '../core/host';
import { currentEntryOf } from '../playback/PlaybackState';
import { playback } from '../playback/playback';
import { accountAtom } from '../session/accountAtom';
import { onServerReachable } from '../session/onServerReachable';
import { serverStateAtom } from '../session/session';

const KEEP_EVERY_MS = 10_000;
const TICKS_PER_SECOND = 10_000_000;

/** The server hears later where films were left that played without it. */
export function sharePlaces(): void {
  let keptAtMs = 0;
  store.sub(playback.timesAtom, () => {
    const itemId = currentEntryOf(store.get(playback.stateAtom))?.item?.id;
    const userId = store.get(accountAtom)?.userId;
    const { seconds } = store.get(playback.timesAtom);
    const isDue = Date.now() - keptAtMs >= KEEP_EVERY_MS && seconds >= 1;
    if (!isDue || !itemId || !userId || store.get(serverStateAtom) === 'reachable') return;
    if (!store.get(downloadNewsAtom).has(itemId)) return;
    keptAtMs = Date.now();
    const place = { userId, positionTicks: Math.trunc(seconds * 1000) * (TICKS_PER_SECOND / 1000), leftAtMs: keptAtMs };
    host.keepDownloadPlace(itemId, place).catch(logFailure);
  });
  const tell = () => tellPlaces().catch(logFailure);
  onServerReachable(tell);
  if (store.get(serverStateAtom) === 'reachable') void tell();
}

async function tellPlaces(): Promise<void> {
  const account = store.get(accountAtom);
  if (!account) return;
  const { server, userId } = account;
  const kept = [...store.get(downloadNewsAtom).values()].filter(({ place }) => place && place.userId === userId);
  if (kept.length === 0) return;
  const ids = kept.map(({ itemId }) => itemId);
  const { items = [] } = (await ask(server, operations.getItems, { userId, ids })) ?? {};
  for (const { itemId, place } of kept) {
    const { lastPlayedDate } = items.find(({ id }) => id === itemId)?.userData ?? {};
    const isNewest = !lastPlayedDate || Date.parse(lastPlayedDate) < place!.leftAtMs; // else it went on elsewhere
    // No start before it: were the connection lost in between, the server would take the film for seen.
    const body = { itemId, positionTicks: place!.positionTicks };
    if (isNewest) await ask(server, operations.reportPlaybackStopped, { body });
    await host.keepDownloadPlace(itemId);
  }
}

const logFailure = (error: unknown) => appLogger.warning('A place was not kept or told', error);
