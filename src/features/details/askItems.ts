import type { BaseItemDto } from '../../api/jellyfin/models';
import { ask, operations } from '../../api/jellyfin/operations';
import { store } from '../../core/host';
import { mediaServerAtom } from '../../session/accounts';
import { currentUserAtom } from '../../session/session';

type ItemsQuery = Parameters<NonNullable<typeof operations.getItems.values>>[0];

/** What the current server has for the current user. */
export async function askItems(query: ItemsQuery, signal: AbortSignal): Promise<readonly BaseItemDto[]> {
  const server = store.get(mediaServerAtom);
  if (!server) throw new Error('No server is chosen');
  const userId = store.get(currentUserAtom)?.id ?? '';
  return (await ask(server, operations.getItems, { ...query, userId }, signal))?.items ?? [];
}
