import { fromServer } from '../../api/http/fromServer';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { takeTurns } from '../../common/takeTurns';
import { appLogger } from '../../core/appLogger';
import { host, placedDownloadsAtom, store } from '../../core/host';
import { preferencesAtom } from '../../core/Preferences';
import type { DownloadPlace } from '../../platform/Downloads';
import type { Account } from '../../session/Account';
import { findItems } from '../queue/findItems';
import { comparePlaces } from './comparePlaces';
import { tellPlace } from './tellPlace';

type UntoldPlace = Omit<DownloadPlace, 'userId'> & { itemId: string };

const inOrder = takeTurns();

/** In place of the one before: with the download, if there is one, else until the server has heard of it. */
export function keepPlace(itemId: string, place: DownloadPlace): void {
  const { userId, isTold, ...others } = place;
  const keeping = store.get(placedDownloadsAtom).has(itemId)
    ? host.keepDownloadPlace(itemId, place)
    : change(userId, places => {
        const untold = isTold || !userId ? [] : [{ itemId, ...others }]; // else no server would know whose it is
        return [...places.filter(each => each.itemId !== itemId), ...untold];
      });
  keeping.catch(error => appLogger.warning('A place was not kept', error));
}

export async function tellUntoldPlaces(account: Account): Promise<void> {
  const places = await inOrder(() => read(account.userId));
  if (places.length === 0) return;
  const items = await findItems(
    { ...account, server: fromServer(account.server) },
    places.map(({ itemId }) => itemId),
  );
  for (const [index, place] of places.entries())
    await tell(account, place, items[index]).catch(error => appLogger.warning('A place was not told', error));
}

async function tell(account: Account, place: UntoldPlace, item?: BaseItemDto): Promise<void> {
  // The server may have it no more, or know of a later evening.
  if (item && comparePlaces(place, item.userData ?? {}) === 'here') await tellPlace(account, place.itemId, place);
  const told = JSON.stringify(place);
  await change(account.userId, places => places.filter(each => JSON.stringify(each) !== told));
}

/** Named by the first that were kept so: what is stored there waits for its server. */
const keyOf = (userId: string) => `placesOfDeletedDownloads_${userId}`;

async function read(userId: string): Promise<UntoldPlace[]> {
  const preferences = await store.get(preferencesAtom);
  return (preferences.readJson(keyOf(userId)) ?? []) as UntoldPlace[];
}

const change = (userId: string, edit: (places: UntoldPlace[]) => UntoldPlace[]) =>
  inOrder(async () => {
    const before = await read(userId);
    const places = edit(before);
    if (before.length + places.length === 0) return;
    const preferences = await store.get(preferencesAtom);
    await preferences.store(keyOf(userId), places.length > 0 ? JSON.stringify(places) : undefined);
  });
