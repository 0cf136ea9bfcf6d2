import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { ListPart } from '../../core/LongList';
import { requireAccount } from '../../session/accountAtom';

export type ItemsQuery = Parameters<NonNullable<typeof operations.getItems.values>>[0];

/** A part of what the current server has for the current user. */
export async function askPart(query: ItemsQuery, signal: AbortSignal): Promise<ListPart<BaseItemDto>> {
  const { server, userId } = requireAccount();
  const answer = await ask(server, operations.getItems, { ...query, userId }, signal);
  const { items = [], totalRecordCount: total = items.length } = answer ?? {};
  return { items, total };
}
