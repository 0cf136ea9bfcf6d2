import type { ApiClient } from '../../api/http/createApiClient';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { ask, operations } from '../../api/jellyfin/operations';
import type { PlayItemsIntent } from '../items';

const MOST_ENTRIES = 150;

/** The queue behind what was chosen: an episode is followed by the next ones, and a folder plays what it holds. */
export async function listPlayable(
  server: ApiClient,
  userId: string,
  { items, startIndex, shuffle }: PlayItemsIntent,
): Promise<{ items: readonly BaseItemDto[]; startIndex: number }> {
  const [only] = items;
  if (items.length !== 1 || !only) return { items, startIndex };
  const held = await listHeld(server, userId, only, shuffle);
  // An album is chosen with the place of its track.
  return held ? { items: held, startIndex: Math.min(startIndex, held.length - 1) } : { items, startIndex: 0 };
}

async function listHeld(server: ApiClient, userId: string, item: BaseItemDto, shuffle?: boolean) {
  const { id = '', type, seriesId } = item;
  if (type === 'episode' && seriesId) {
    const following = await listEpisodes(server, userId, seriesId, id);
    return following.length > 0 ? [item, ...following.filter(episode => episode.id !== id)] : undefined;
  }
  if (type === 'series' && !shuffle) return listEpisodes(server, userId, id);
  if (type !== 'musicArtist' && !item.isFolder) return undefined;
  const isOrdered = type === 'playlist' || type === 'boxSet';
  const answer = await ask(server, operations.getItems, {
    userId,
    ...(type === 'musicArtist' ? { artistIds: [id], includeItemTypes: ['audio'] } : { parentId: id }),
    recursive: true,
    filters: ['isNotFolder'],
    sortBy: shuffle ? ['random'] : isOrdered ? undefined : ['sortName'],
    limit: MOST_ENTRIES,
  });
  return answer?.items ?? [];
}

async function listEpisodes(server: ApiClient, userId: string, seriesId: string, startItemId?: string) {
  const answer = await ask(server, operations.getEpisodes, { seriesId, userId, fields: ['overview'], startItemId });
  return answer?.items ?? [];
}
