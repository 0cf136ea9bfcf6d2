import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { requireAccount } from '../../../session/accountAtom';
import { countChanges } from '../../../session/events';
import { rememberItem } from '../../items';

/** All that the current server tells of an item. */
export async function askItem(itemId: string, signal?: AbortSignal): Promise<BaseItemDto> {
  try {
    const { server, userId } = requireAccount();
    const toldAt = countChanges();
    const item = await ask(server, operations.getItem, { itemId, userId }, signal);
    if (!item) throw new Error('The server has no such item');
    rememberItem(item, toldAt);
    return item;
  } catch (error) {
    if (!signal?.aborted) appLogger.error(`Error fetching item ${itemId}`, error);
    throw error;
  }
}
