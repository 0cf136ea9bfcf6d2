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
  const answer =
    type === 'series'
      ? await ask(server, operations.getEpisodes, { seriesId: id, userId, fields })
      : await ask(server, operations.getItems, { parentId: id, userId, startIndex: 0, fields });
  return answer?.items?.filter(({ canDownload }) => canDownload) ?? [];
}
