import { ask } from '../api/ask';
import type { UserItemDataDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, host, store } from '../core/host';
import type { Account } from '../session/Account';
import { accountAtom } from '../session/accountAtom';
import { onServerReachable } from '../session/onServerReachable';
import { serverStateAtom } from '../session/session';
import { onUserDataChanged } from '../session/userData';
import { findPlayingId } from './keepPlaces';
import { repairRecords } from './repairRecords';

/** So that the question for them stays short enough for an address. */
const MOST_IDS_AT_ONCE = 100;
const JUST_NOW_MS = 60_000;

/** A download goes on where the user has left it last, here or on another device. */
export function sharePlaces(): void {
  const compareAll = () => comparePlaces().catch(error => appLogger.warning('Places may be old', error));
  onServerReachable(compareAll);
  onUserDataChanged(changed => changed.forEach(keepFromServer));
  if (store.get(serverStateAtom) === 'reachable') void compareAll();
}

async function comparePlaces(): Promise<void> {
  const account = store.get(accountAtom);
  if (!account) return;
  const { server, userId } = account;
  await repairRecords();
  const itemIds = [...store.get(downloadNewsAtom).keys()];
  for (let start = 0; start < itemIds.length; start += MOST_IDS_AT_ONCE) {
    const ids = itemIds.slice(start, start + MOST_IDS_AT_ONCE);
    const { items = [] } = (await ask(server, operations.getItems, { userId, ids })) ?? {};
    for (const { id, userData } of items) await compare(account, { ...userData, itemId: id });
  }
}

async function compare(account: Account, onServer: UserItemDataDto): Promise<void> {
  const { itemId = '', lastPlayedDate } = onServer;
  const place = findOwn(account, itemId);
  const playedAtMs = lastPlayedDate ? Date.parse(lastPlayedDate) : 0;
  if (!place || place.isTold || place.leftAtMs < playedAtMs) {
    if (place || playedAtMs > 0) keepFromServer(onServer);
    return;
  }
  if (itemId === findPlayingId()) return; // the server hears of it while it plays
  // No start before it: were the connection lost in between, the server would take the film for seen.
  const body = { itemId, positionTicks: place.positionTicks };
  await ask(account.server, operations.reportPlaybackStopped, { body });
  await host.keepDownloadPlace(itemId, { ...place, isTold: true });
}

function keepFromServer({ itemId = '', playbackPositionTicks: positionTicks = 0, lastPlayedDate }: UserItemDataDto) {
  const account = store.get(accountAtom);
  if (!account || itemId === findPlayingId() || !store.get(downloadNewsAtom).has(itemId)) return;
  const known = findOwn(account, itemId);
  const leftAtMs = lastPlayedDate ? Date.parse(lastPlayedDate) : Date.now();
  if (known?.isTold && known.positionTicks === positionTicks) return;
  // A server dates by the start: what has ended here a moment ago is what it tells of.
  const isOlder = known && !known.isTold && leftAtMs < known.leftAtMs && Date.now() - known.leftAtMs > JUST_NOW_MS;
  if (isOlder) return;
  host
    .keepDownloadPlace(itemId, { userId: account.userId, positionTicks, leftAtMs, isTold: true })
    .catch(error => appLogger.warning('A place was not kept', error));
}

const findOwn = ({ userId }: Account, itemId: string) =>
  store
    .get(downloadNewsAtom)
    .get(itemId)
    ?.places?.find(place => place.userId === userId);
