import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import { findMembersHere } from './findItemHere';
import { orFromHere } from './orFromHere';

/**
 * What an album holds, for its page and for whoever plays it: where both ask the same, any song of the page can be chosen,
 * also where the server is away and only the songs on this device are known.
 */
export async function listTracks(
  { server, userId }: Account,
  albumId: string,
  signal?: AbortSignal,
): Promise<readonly BaseItemDto[]> {
  const answer = ask(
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
  return orFromHere(
    answer.then(found => found?.items ?? []),
    () => findMembersHere(albumId),
  );
}
