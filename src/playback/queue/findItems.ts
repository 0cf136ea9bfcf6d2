import { ask } from '../../api/ask';
import type { BaseItemDto } from '../../api/jellyfin/models';
import { operations } from '../../api/jellyfin/operations';
import type { Account } from '../../session/Account';
import { findEach } from './findEach';

/** Servers refuse an address that is longer than that of some 200 items. */
const MOST_IDS = 150;

/** In the order of their ids, where servers sort them anew. Some may not be there for this user. */
export async function findItems(account: Account, itemIds: readonly string[]) {
  const { server, userId } = account;
  const found = new Map<string | undefined, BaseItemDto>();
  for (let start = 0; start < itemIds.length; start += MOST_IDS) {
    const answer = await ask(server, operations.getItems, {
      userId,
      ids: itemIds.slice(start, start + MOST_IDS),
      fields: ['chapters'],
      excludeLocationTypes: ['virtual'],
      collapseBoxSetItems: false,
      enableTotalRecordCount: false,
    });
    for (const item of answer?.items ?? []) found.set(item.id, item);
  }
  const unlisted = await findEach(
    account,
    itemIds.filter(id => !found.has(id)),
  );
  for (const item of unlisted) if (item.locationType !== 'virtual') found.set(item.id, item);
  return itemIds.map(id => found.get(id));
}
