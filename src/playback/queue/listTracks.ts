import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';

/**
 * What an album holds, for its page and for whoever plays it: where both ask the same, any song of the page can be chosen,
 * and an album whose page was seen plays from this device without the server too.
 */
export async function listTracks(
  { server, userId }: Account,
  albumId: string,
  signal?: AbortSignal,
): Promise<readonly BaseItemDto[]> {
  const answer = await ask(
    server,
    operations.getItems,
    {
      userId,
      parentId: albumId,
      sortBy: ['sortName'],
      sortOrder: ['ascending'],
      fields: ['canDownload', 'canDelete'],
    },
    signal,
  );
  return answer?.items ?? [];
}
