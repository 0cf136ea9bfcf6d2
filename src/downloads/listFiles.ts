import { ask } from '../api/ask';
import type { BaseItemDto } from '../api/jellyfin/models';
import { operations } from '../api/jellyfin/operations';
import { listAdditionalParts } from '../playback/queue/listAdditionalParts';
import type { Account } from '../session/Account';

/** Whether it comes along as all that it holds. */
export const isFetchedWhole = ({ type }: BaseItemDto) =>
  type === 'season' || type === 'series' || type === 'musicAlbum';

/** Whose files are fetched with an item: its own, or each that it holds and the user may have. */
export async function listFiles(account: Account, item: BaseItemDto): Promise<readonly BaseItemDto[]> {
  if (!isFetchedWhole(item)) return [item, ...(await listAdditionalParts(account, item))];
  const { server, userId } = account;
  const { id = '', type } = item;
  const fields = ['canDownload'] as const;
  const items =
    type === 'series'
      ? await listEpisodes(account, id, fields)
      : (await ask(server, operations.getItems, { parentId: id, userId, startIndex: 0, fields }))?.items;
  return items?.filter(({ canDownload }) => canDownload) ?? [];
}

/** A long series comes in parts, each of which begins with the last episode of the one before. */
async function listEpisodes({ server, userId }: Account, seriesId: string, fields: readonly ['canDownload']) {
  const episodes = new Map<string | undefined, BaseItemDto>();
  let startItemId: string | undefined;
  for (let known = -1; episodes.size > known; ) {
    known = episodes.size;
    const answer = await ask(server, operations.getEpisodes, { seriesId, userId, fields, startItemId });
    const { items = [], totalRecordCount = 0 } = answer ?? {};
    for (const episode of items) episodes.set(episode.id, episode);
    if (items.length >= totalRecordCount) break;
    startItemId = items.at(-1)?.id;
  }
  return [...episodes.values()];
}
