import { ask } from '../api/ask';
import { fromServer } from '../api/http/fromServer';
import type { UserItemDataDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { appLogger } from '../core/appLogger';
import { host, placedDownloadsAtom, store } from '../core/host';
import type { DownloadPlace } from '../platform/Downloads';
import { comparePlaces } from '../playback/places/comparePlaces';
import { tellPlace } from '../playback/places/tellPlace';
import { tellUntoldPlaces } from '../playback/places/untoldPlaces';
import { findEach } from '../playback/queue/findEach';
import type { Account } from '../session/Account';
import { accountAtom } from '../session/accountAtom';
import { onServerReachable } from '../session/onServerReachable';
import { serverStateAtom } from '../session/session';
import { onUserDataChanged } from '../session/userData';
import { keepDeletedPlaces } from './keepDeletedPlaces';
import { findPlayingId } from './keepPlaces';
import { repairRecords } from './repairRecords';

/** So that the question for them stays short enough for an address. */
const MOST_IDS_AT_ONCE = 100;

/** A download goes on where the user has left it last, here or on another device. */
export function sharePlaces(): void {
  const meetServer = () => compareAll().catch(error => appLogger.warning('Places may be old', error));
  keepDeletedPlaces();
  onServerReachable(meetServer);
  onUserDataChanged(changed => changed.forEach(learn));
  if (store.get(serverStateAtom) === 'reachable') void meetServer();
}

async function compareAll(): Promise<void> {
  const account = store.get(accountAtom);
  if (!account) return;
  await tellUntoldPlaces(account).catch(error => appLogger.warning('Places were not told', error));
  await repairRecords();
  const { userId } = account;
  const server = fromServer(account.server);
  const itemIds = [...store.get(placedDownloadsAtom).keys()];
  for (let start = 0; start < itemIds.length; start += MOST_IDS_AT_ONCE) {
    const ids = itemIds.slice(start, start + MOST_IDS_AT_ONCE);
    const { items = [] } = (await ask(server, operations.getItems, { userId, ids })) ?? {};
    const unlisted = ids.filter(id => findPlaceHere(id, userId) && !items.some(item => item.id === id));
    for (const { id = '', userData = {} } of [...items, ...(await findEach({ ...account, server }, unlisted))]) {
      if (id === findPlayingId()) continue; // the server hears of it while it plays
      const place = findPlaceHere(id, userId); // another one may have signed in meanwhile
      const whose = compare(place, userData);
      if (whose === 'server') await keep(id, userId, userData);
      if (whose === 'here') await tell(account, id, place!);
    }
  }
}

async function tell(account: Account, itemId: string, place: DownloadPlace): Promise<void> {
  await tellPlace(account, itemId, place);
  await host.keepDownloadPlace(itemId, { ...place, isTold: true });
}

/** The server has told of a change by itself. */
function learn(onServer: UserItemDataDto): void {
  const { itemId = '' } = onServer;
  if (!store.get(placedDownloadsAtom).has(itemId) || itemId === findPlayingId()) return;
  const userId = store.get(accountAtom)?.userId ?? '';
  if (compare(findPlaceHere(itemId, userId), onServer) !== 'server') return;
  keep(itemId, userId, onServer).catch(error => appLogger.warning('A place was not kept', error));
}

/** What was seen to its end has no place on the server, as if it had never been begun. */
function compare(here: DownloadPlace | undefined, onServer: UserItemDataDto) {
  const isOtherwiseSeen = here?.isTold && Boolean(here.isSeen) !== Boolean(onServer.played);
  return isOtherwiseSeen ? 'server' : comparePlaces(here, onServer);
}

function keep(
  itemId: string,
  userId: string,
  { playbackPositionTicks: positionTicks = 0, lastPlayedDate, played: isSeen }: UserItemDataDto,
): Promise<void> {
  const leftAtMs = lastPlayedDate ? Date.parse(lastPlayedDate) : Date.now();
  return host.keepDownloadPlace(itemId, { userId, positionTicks, leftAtMs, isTold: true, isSeen });
}

const findPlaceHere = (itemId: string, userId: string): DownloadPlace | undefined =>
  store
    .get(placedDownloadsAtom)
    .get(itemId)
    ?.places?.find(place => place.userId === userId);
