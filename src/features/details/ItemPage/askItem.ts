import { ask } from '../../../api/ask';
import type { BaseItemDto } from '../../../api/jellyfin/models';
import { operations } from '../../../api/jellyfin/operations';
import { appLogger } from '../../../core/appLogger';
import { findItemHere } from '../../../playback/queue/findItemHere';
import { orFromHere } from '../../../playback/queue/orFromHere';
import { requireAccount } from '../../../session/accountAtom';
import { countChanges } from '../../../session/events';
import { renewMarks } from '../../../session/userData';
import { findKnownItem, rememberItem } from '../../items';

/** All that the current server tells of an item, or the download of it where there is no server. */
export async function askItem(itemId: string, signal?: AbortSignal): Promise<BaseItemDto> {
  try {
    const { server, userId } = requireAccount();
    const toldAt = countChanges();
    const question = ask(server, operations.getItem, { itemId, userId }, signal);
    renewMarks(itemId).catch(() => {}); // after a scan servers tell with the item where it was left before that
    const item = await orFromHere(question, () => findHere(itemId));
    if (!item) throw new Error('The server has no such item');
    rememberItem(item, toldAt);
    return item;
  } catch (error) {
    if (!signal?.aborted) appLogger.error(`Error fetching item ${itemId}`, error);
    throw error;
  }
}

/** A download knows less of its album or season than their card does. */
async function findHere(itemId: string): Promise<BaseItemDto | undefined> {
  const item = await findItemHere(itemId);
  return item && { ...item, ...findKnownItem(itemId)?.item };
}
