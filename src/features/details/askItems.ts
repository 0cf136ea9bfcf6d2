import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import { requireAccount } from '../../session/accountAtom';

type ItemsQuery = Parameters<NonNullable<typeof operations.getItems.values>>[0];

/** What the current server has for the current user. */
export async function askItems(query: ItemsQuery, signal: AbortSignal): Promise<readonly BaseItemDto[]> {
  const { server, userId } = requireAccount();
  return (await ask(server, operations.getItems, { ...query, userId }, signal))?.items ?? [];
}
