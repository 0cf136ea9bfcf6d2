import type { ApiClient } from '../../../api/http/createApiClient';
import { BaseItemDtoQueryResult } from '../../../api/jellyfin/models';
import type { Library } from '../../../app/session';

/** What the user sees of a server's libraries, in the user's own order. */
export async function listLibraries(server: ApiClient, userId: string, signal: AbortSignal): Promise<Library[]> {
  const { data } = await server.send({ method: 'GET', path: '/UserViews', query: { userId } }, signal);
  const { items = [] } = BaseItemDtoQueryResult.read(data);
  return items.flatMap(({ id, name = '', collectionType }) => (id ? { id, name, collectionType } : []));
}
