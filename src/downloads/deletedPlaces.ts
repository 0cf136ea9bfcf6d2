import { ask } from '../api/ask';
import type { BaseItemDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { takeTurns } from '../common/takeTurns';
import { appLogger } from '../core/appLogger';
import { downloadNewsAtom, store } from '../core/host';
import { preferencesAtom } from '../core/Preferences';
import type { DownloadPlace } from '../platform/Downloads';
import { findItems } from '../playback/queue/findItems';
import type { Account } from '../session/Account';
import { comparePlaces } from './comparePlaces';

const KEY = 'placesOfDeletedDownloads';

type DeletedPlace = DownloadPlace & { itemId: string };

const inOrder = takeTurns();

/** Who has watched a download without the server, and deleted it, has still watched it. */
export function keepDeletedPlaces(): void {
  let known = store.get(downloadNewsAtom);
  store.sub(downloadNewsAtom, () => {
    const news = store.get(downloadNewsAtom);
    const gone = [...known.values()].filter(({ itemId }) => !news.has(itemId));
    known = news;
    const untold = gone.flatMap(({ itemId, places = [] }) =>
      places.filter(({ userId, isTold }) => userId && !isTold).map(place => ({ ...place, itemId })),
    );
    if (untold.length === 0) return;
    change(all => [...all, ...untold]).catch(error => appLogger.warning('A place will not be told', error));
  });
}

/** Those of this user. Somebody else's wait until they are here again. */
export async function tellDeletedPlaces(account: Account): Promise<void> {
  const places = (await inOrder(read)).filter(({ userId }) => userId === account.userId);
  if (places.length === 0) return;
  const items = await findItems(
    account,
    places.map(({ itemId }) => itemId),
  );
  for (const [index, place] of places.entries())
    await tell(account, place, items[index]).catch(error => appLogger.warning('A place was not told', error));
}

async function tell({ server }: Account, place: DeletedPlace, item?: BaseItemDto): Promise<void> {
  const { itemId, positionTicks } = place;
  // The server may have it no more, or know of a later evening.
  if (item && comparePlaces(place, item.userData ?? {}) === 'here')
    await ask(server, operations.reportPlaybackStopped, { body: { itemId, positionTicks } });
  const told = JSON.stringify(place);
  await change(all => all.filter(each => JSON.stringify(each) !== told));
}

async function read(): Promise<DeletedPlace[]> {
  const preferences = await store.get(preferencesAtom);
  return JSON.parse(String(preferences.read(KEY) ?? '[]'));
}

const change = (edit: (places: DeletedPlace[]) => DeletedPlace[]) =>
  inOrder(async () => {
    const places = edit(await read());
    const preferences = await store.get(preferencesAtom);
    await preferences.store(KEY, places.length > 0 ? JSON.stringify(places) : undefined);
  });
