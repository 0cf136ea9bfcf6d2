import { fromStore } from '../../api/http/fromStore';
import type { BaseItemDto } from '../../api/jellyfin/models';
import type { Account } from '../../session/Account';
import { byPlace, listHeldHere } from './listHeldHere';
import { listTracks } from './listTracks';

/** What plays without the server when this item is chosen. Nothing where only the server can tell. */
export async function expandHere(account: Account, item: BaseItemDto): Promise<readonly BaseItemDto[]> {
  const { id = '', type, seriesId, album } = item;
  if (type === 'series' || type === 'season') return listItems(item);
  if (type === 'musicAlbum') {
    const listed = await listTracks({ ...account, server: fromStore(account.server) }, id);
    return listed.length > 0 ? listed : listItems(item); // as on its page, where any song can be chosen
  }
  if (type === 'audioBook' && album) {
    const files = await listItems(item);
    const index = files.findIndex(file => file.id === id);
    return index < 0 ? [] : files.slice(index);
  }
  if (type !== 'episode' || !seriesId || account.wantsNextEpisode === false) return [];
  const episodes = await listItems({ id: seriesId });
  return [item, ...episodes.filter(episode => byPlace({ item: episode }, { item }) > 0)];
}

const listItems = async (holder: BaseItemDto) => (await listHeldHere(holder)).map(({ item }) => item);
